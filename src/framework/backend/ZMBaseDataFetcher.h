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

/// Asks the backend for the user's country and the configuration of the modules. At first both regions are asked at
/// the same time and the first answer counts; that region is remembered, and later asked alone. It never repeats a
/// request by itself.
class ZMBaseDataFetcher : public engine::Component {
 public:
  static constexpr int NoData = -1;
  static ZMBaseDataFetcher& Instance();

  // A handler of these events may start the next fetch at once.
  engine::Event<const ZMBaseDataFetcherResponse&> OnDataFetchComplete;
  engine::Event<int> OnDataFetchFailure;  // the backend's code, or NoData

  /// Does nothing while a fetch is running, unless it is forced: then it starts again.
  void FetchData(bool isForced);

  ZMBaseDataFetcherState State() const { return state; }
  bool IsFetching() const {
    return state == ZMBaseDataFetcherState::Fetching || state == ZMBaseDataFetcherState::Retrying;
  }
  bool IsCompleted() const { return state == ZMBaseDataFetcherState::Completed; }
  /// The address of the last successful answer, after redirects.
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
  std::vector<std::string> pendingRegions;  // those that haven't answered yet
  int fetches = 0;                          // distinguishes the answers of this fetch from those of an abandoned one
};

}  // namespace ZM::Base
