#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <vector>

namespace ZM::Base {

class ZMWebRequest;
struct ZMBaseDataFetcherResponse;
struct ZMWebRequestResponseData;

enum class ZMBaseDataFetcherState { None, Fetching, Retrying, Failed, Completed };

/// Asks the backend who the application is for and how its modules are configured. The region that answered first is
/// remembered and asked alone from then on; before that both are asked at once, and the first answer decides. It never
/// tries again by itself.
class ZMBaseDataFetcher : public engine::Component {
 public:
  static constexpr int NoData = -1;
  static ZMBaseDataFetcher& Instance();

  // Whoever hears them may start the next fetch at once.
  engine::Event<const ZMBaseDataFetcherResponse&> OnDataFetchComplete;
  engine::Event<int> OnDataFetchFailure;  // the backend's code, or NoData

  /// Leaves a fetch that is under way alone, unless it is forced: then it begins anew.
  void FetchData(bool isForced);

  ZMBaseDataFetcherState State() const { return state; }
  bool IsFetching() const {
    return state == ZMBaseDataFetcherState::Fetching || state == ZMBaseDataFetcherState::Retrying;
  }
  bool IsCompleted() const { return state == ZMBaseDataFetcherState::Completed; }
  /// Where the last good answer came from, after redirects.
  const std::string& FetchedDataUrl() const { return fetchedDataUrl; }

 private:
  void Ask(const std::string& region, const std::string& url);
  void StopRequests();
  void HandleRequestDone(const ZMWebRequestResponseData& response);
  void HandleAnswer(const ZMBaseDataFetcherResponse& answer, const std::string& region, const std::string& url);
  void Fail(int code);

  ZMBaseDataFetcherState state = ZMBaseDataFetcherState::None;
  std::string fetchedDataUrl;
  std::vector<std::shared_ptr<ZMWebRequest>> requests;
  std::vector<std::string> pendingRegions;  // those that may still answer
  int fetches = 0;                          // tells the answer of this fetch from that of one which was given up
};

}  // namespace ZM::Base
