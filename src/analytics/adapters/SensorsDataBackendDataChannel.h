#pragma once

#include "analytics/AnalyticsRequests.h"
#include "engine/base/Event.h"

namespace Inkleaf {

enum class SensorsDataBackendDataChannelsState { None, Fetching, Failed = 3, Completed };

/// Asks the backend through which channel, such as a store, the user got the application.
class SensorsDataBackendDataChannel : public engine::Owner {
 public:
  engine::Event<const std::string&> OnFetchChannelDataCompleted;
  engine::Event<int> OnFetchChannelDataFailed;  // the backend's code, or -1

  /// Does nothing while a request is running.
  void FetchData(const std::string& distinctId);
  SensorsDataBackendDataChannelsState State() const { return state; }
  const std::string& GetChannelData() const { return channel; }

 private:
  void HandleOnDataRequestDone(engine::WebTransfer& transfer);

  SensorsDataBackendDataChannelsState state = SensorsDataBackendDataChannelsState::None;
  std::string channel;
};

}  // namespace Inkleaf
