/*
 * Runs one fetch at a time, from the requests to the parsed answer. FetchData asks one or two
 * regions through Ask, HandleRequestDone picks the first answer without an error and has it parsed
 * in the background, and HandleAnswer or Fail ends the fetch with an event. The list of pending
 * regions tells whether an answer is still wanted, and the fetch counter does the same for a
 * parsed one.
 */
#include "framework/backend/ZMBaseDataFetcher.h"

#include "common/log/ZMLogger.h"
#include "engine/routine/Background.h"
#include "engine/scene/World.h"
#include "framework/backend/ZMBaseDataFetcherResponse.h"
#include "framework/backend/ZMBaseDataFetcherUrlManager.h"
#include "framework/web/ZMWebRequest.h"

namespace ZM::Base {
namespace {

using UrlManager = ZMBaseDataFetcherUrlManager;

void Log(const std::string& message) { ZMLogger::Log("<color=red>ZMBaseDataFetcher</color>", message); }

}  // namespace

ZMBaseDataFetcher& ZMBaseDataFetcher::Instance() {
  return engine::World::Get().Persistent<ZMBaseDataFetcher>("ZMBaseDataFetcher");
}

void ZMBaseDataFetcher::FetchData(bool isForced) {
  if (state == ZMBaseDataFetcherState::Fetching && !isForced) return;
  if (IsFetching()) StopRequests();
  state = ZMBaseDataFetcherState::Fetching;
  ++fetches;
  requests.clear();
  pendingRegions.clear();

  // Empty if no region is remembered, or if the servers have no address for it; both regions are
  // asked then.
  if (const std::string cached = UrlManager::GetCachedFirstSucceedRequestUrl(); !cached.empty()) {
    Log("Starting data fetching from <color=yellow>Cached</color> url: " + engine::AddressForLog(cached));
    Ask(UrlManager::GetCachedRegionCode(), cached);
    return;
  }
  const std::string china = UrlManager::GetCNUrl(), global = UrlManager::GetUSUrl();
  Log("Starting data fetching from <color=red>CN</color> url: " + engine::AddressForLog(china));
  Ask("CN", china);
  Log("Starting data fetching from <color=cyan>US</color> url:" + engine::AddressForLog(global));
  Ask("US", global);
}

void ZMBaseDataFetcher::Ask(const std::string& region, const std::string& url) {
  pendingRegions.push_back(region);
  ZMWebRequest::GetRequestConfiguration configuration(url);
  configuration.customData = region;
  configuration.isAwaited = true;
  requests.push_back(ZMWebRequest::Make(std::move(configuration)));
  requests.back()->OnRequestDone.Add(this, &ZMBaseDataFetcher::HandleRequestDone);
}

void ZMBaseDataFetcher::StopRequests() {
  for (const auto& request : requests) {
    // The handler is removed first, so nothing that StopRequest might raise reaches
    // HandleRequestDone.
    request->OnRequestDone.RemoveAllOf(this);
    request->StopRequest();
  }
}

// With both regions pending, a failed CN leaves US in the list and the fetch goes on; if US fails
// too, the list is empty and the fetch fails with NoData. A success empties the list at once.
void ZMBaseDataFetcher::HandleRequestDone(const ZMWebRequestResponseData& response) {
  if (pendingRegions.empty()) return;  // the other region was faster
  const std::string& region = response.customData;
  if (response.hasError) {
    Log("Unable to fetch the " + region + " data, no more retrying.");
    std::erase(pendingRegions, region);
    if (pendingRegions.empty()) Fail(NoData);
    return;
  }
  Log("Data fetched!");
  pendingRegions.clear();
  engine::RunInBackground(
      [text = std::string(response.TextData())] { return ZMBaseDataFetcherResponse::Read(text); },
      engine::Callback<ZMBaseDataFetcherResponse>(
          this, [this, fetch = fetches, region, url = response.webRequest->Address()](const auto& answer) {
            // A forced fetch may have begun during parsing. If this was fetch 3 and the counter is
            // now 4, the answer is dropped.
            if (fetch == fetches) HandleAnswer(answer, region, url);
          }));
}

void ZMBaseDataFetcher::HandleAnswer(const ZMBaseDataFetcherResponse& answer, const std::string& region,
                                     const std::string& url) {
  if (!answer.document) Log("Error trying to parse response from backend: " + answer.fault);
  // An answer that isn't JSON still has the code -1 and so fails here, with the same number as
  // NoData.
  if (answer.code != 0) {
    Log(fmt::format("Error received from backend data: {} - {} - {}", answer.code, answer.msg, answer.message));
    return Fail(answer.code);
  }
  fetchedDataUrl = url;
  Log("Valid response received from: " + engine::AddressForLog(fetchedDataUrl));
  state = ZMBaseDataFetcherState::Completed;
  UrlManager::CacheFirstSucceedRequestUrl(region);
  OnDataFetchComplete(answer);
}

void ZMBaseDataFetcher::Fail(int code) {
  // The state is set before the event, because a handler may start the next fetch, whose state
  // must not be overwritten. The region is forgotten as well, so that the next fetch asks both
  // again.
  state = ZMBaseDataFetcherState::Failed;
  UrlManager::ClearCachedFirstSucceedRequestUrl();
  OnDataFetchFailure(code);
}

}  // namespace ZM::Base
