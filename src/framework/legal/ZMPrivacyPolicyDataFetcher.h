#pragma once

#include "engine/base/Event.h"
#include "framework/legal/ZMPrivacyPolicy.h"

namespace ZM::Base {

struct ZMWebRequestResponseData;

/// Completed means that any answer arrived, even one with an error.
enum class ZMBasePrivacyPolicyDataFetcherState { None, Fetching, Retrying, Failed, Completed };

struct ZMPrivacyPolicyAPI {
  static constexpr int APIVersion = 1;
  static std::string GetFetchPrivacyPolicyDataRequestUrl();
};

/// Asks the backend for the valid policy, only once, because the start waits for it. The request contains no data
/// about the user.
class ZMPrivacyPolicyDataFetcher : public engine::Owner {
 public:
  using State = ZMBasePrivacyPolicyDataFetcherState;
  static ZMPrivacyPolicyDataFetcher& Instance();

  engine::Event<const ZMPrivacyPolicyData&> OnFetchPrivacyPolicyDataCompleted;
  engine::Event<int> OnFetchPrivacyPolicyDataFailed;  // the backend's code, or -1

  void FetchData();
  bool IsFetching() const { return state == State::Fetching; }
  bool IsCompleted() const { return state == State::Completed; }
  bool AssertState(State expected) const { return state == expected; }
  const std::string& FetchedDataUrl() const { return fetchedDataUrl; }

 private:
  void HandleRequestDone(const ZMWebRequestResponseData& response);

  State state = State::None;
  std::string fetchedDataUrl;
};

}  // namespace ZM::Base
