#pragma once

#include "analytics/adapters/IOptOutable.h"
#include "analytics/adapters/SensorsDataBackendDataChannel.h"
#include "engine/native/NativeObject.h"

#include <optional>

namespace Inkleaf {

/// The service that gets all events. Before its start, events are cached in ZMAnalyticsEventsCacher, and other calls
/// are dropped. Its plug-in exists only on Android; on other platforms this class only logs.
class SensorsDataManager : public IRemoteOptOutable {
 public:
  using MaybeParameters = std::optional<AnalyticsParameters>;

  SensorsDataManager();

  SensorsDataBackendDataChannel BackendData;

  void LogEvent(const std::string& eventName, const MaybeParameters& parameters = {});
  /// Sends an event at once. Only for ZMAnalyticsEventsCacher.
  void LogCachedEvent(const std::string& eventName, const MaybeParameters& parameters);
  void StartTimedEvent(const std::string& eventName);
  void StopTimedEvent(const std::string& eventName, const MaybeParameters& parameters = {});

  void Login(const std::string& userId, const MaybeParameters& parameters = {});
  void Logout();
  void SetUserPropertiesOnce(const AnalyticsParameters& parameters);
  void SetUserProperties(const AnalyticsParameters& parameters);
  void SetDynamicSuperProperties(const AnalyticsParameters& parameters);
  std::string GetDistinctId() const;
  std::string GetAnonymousId() const;

  void HandleOnBackendDataReceived();
  void OptOut(OptOutRequestData& request) override;

 private:
  bool Start(const ZM::Base::AnalyticsInformationData& settings) override;
  void Stop() override;
  bool MustWait() const;
  void Call(const std::string& method, const std::string& argument, const MaybeParameters& parameters = {}) const;

  std::optional<engine::NativeObject> plugin;  // set while the service is started on Android
};

}  // namespace Inkleaf
