#include "framework/backend/ZMBaseDataFetcher.h"

#include "engine/scene/World.h"

namespace ZM::Base {

ZMBaseDataFetcher& ZMBaseDataFetcher::Instance() {
  return engine::World::Get().Persistent<ZMBaseDataFetcher>("ZMBaseDataFetcher");
}

void ZMBaseDataFetcher::FetchData(bool isForced) {
  if (state == ZMBaseDataFetcherState::Fetching && !isForced) return;
  state = ZMBaseDataFetcherState::Fetching;
  CallAfter(0, Bind(this, [this] {
              state = ZMBaseDataFetcherState::Failed;
              OnDataFetchFailure(NoData);
            }));
}

}  // namespace ZM::Base
