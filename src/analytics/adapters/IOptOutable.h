#pragma once

#include "analytics/ZMAnalyticsRuntimeUtils.h"
#include "engine/base/Event.h"

namespace ZM::Base {
struct AnalyticsInformationData;
}

namespace Inkleaf {

/// The base class of the adapters for outside services. An adapter sends events only while it is started. Opting out is
/// permanent.
class IOptOutable : public engine::Owner {
 public:
  /// Starts it, unless it has opted out or its settings are missing.
  void Initialize(const ZM::Base::AnalyticsInformationData& settings);
  bool IsStarted() const { return isStarted; }
  bool IsOptedOut() const { return isOptedOut; }
  std::string Label() const override { return tag; }

 protected:
  IOptOutable(const char* tag, const char* optOutKey) : tag(tag), optOutKey(optOutKey) {}

  /// Returns false if the service can't be started, for instance without its settings.
  virtual bool Start(const ZM::Base::AnalyticsInformationData& settings) = 0;
  /// Stops the adapter and stores the opt-out. Returns false if it couldn't be stored: then the service isn't opted
  /// out, because the next start would start it again.
  [[nodiscard]] bool StoreOptOut();
  void Log(std::string_view message) const { ZMAnalyticsLogger::Log(tag, message); }
  static bool IsEditorRun();

 private:
  const char *tag, *optOutKey;
  bool isStarted = false, isOptedOut = false;
};

/// A service that can be opted out on the device. It reports the result.
class ILocalOptOutable : public IOptOutable {
 public:
  engine::Event<IOptOutable&> OnOptOutSucceed, OnOptOutFailed;
  virtual void OptOut() = 0;

 protected:
  using IOptOutable::IOptOutable;
};

/// The data that the backend needs for opting a device out of the remote services.
struct OptOutRequestData {
  struct AppsFlyerOptOutData {
    std::string identityValue, propertyId, apiToken;
  } appsflyer;
  struct MixpanelOptOutData {
    std::string distinctId, projectToken;
  } mixpanel;
  struct SensorsDataOptOutData {
    std::string distinctId;
    bool isLoginId = false;
    std::string bundleId;
  } sensorsdata;
};

/// A service that the backend opts out. One request covers all such services.
class IRemoteOptOutable : public IOptOutable {
 public:
  /// Adds this service's data to the request.
  virtual void OptOut(OptOutRequestData& request) = 0;
  /// Handles the backend's result. Returns whether the service is now opted out.
  [[nodiscard]] bool CompleteOptingOut(bool success);

 protected:
  using IOptOutable::IOptOutable;
  virtual void Stop() = 0;
};

}  // namespace Inkleaf
