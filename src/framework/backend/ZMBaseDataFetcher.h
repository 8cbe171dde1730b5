#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

#include <string>

namespace ZM::Base {

enum class ZMBaseDataFetcherState { None, Fetching, Retrying, Failed, Completed };

/// Asks the backend how this application is configured. It knows no address yet, so every fetch fails.
class ZMBaseDataFetcher : public engine::Component {
 public:
  static constexpr int NoData = -1;
  static ZMBaseDataFetcher& Instance();

  engine::Event<const std::string&> OnDataFetchComplete;  // the answer as it came
  engine::Event<int> OnDataFetchFailure;                  // the backend's code, or NoData

  void FetchData(bool isForced);
  ZMBaseDataFetcherState State() const { return state; }

 private:
  ZMBaseDataFetcherState state = ZMBaseDataFetcherState::None;
};

}  // namespace ZM::Base
