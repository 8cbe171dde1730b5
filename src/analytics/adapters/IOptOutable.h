#pragma once

#include "analytics/ZMAnalyticsRuntimeUtils.h"
#include "engine/base/Event.h"

namespace ZM::Base {
struct AnalyticsInformationData;
}

namespace Inkleaf {

/// The base of the adapters to outside services. One is unstarted, started, or opted out for good, and counts only
/// while it is started.
class IOptOutable : public engine::Owner {
 public:
  /// Starts it, unless it has opted out or its settings are missing.
  void Initialize(const ZM::Base::AnalyticsInformationData& settings);
  bool IsStarted() const { return isStarted; }
  bool IsOptedOut() const { return isOptedOut; }
  std::string Label() const override { return tag; }

 protected:
  IOptOutable(const char* tag, const char* optOutKey) : tag(tag), optOutKey(optOutKey) {}

  /// Returns whether that was possible.
  virtual bool Start(const ZM::Base::AnalyticsInformationData& settings) = 0;
  /// From now on nothing is counted. False if the next start won't know: then it hasn't opted out yet.
  [[nodiscard]] bool StoreOptOut();
  void Log(std::string_view message) const { ZMAnalyticsLogger::Log(tag, message); }
  static bool IsEditorRun();

 private:
  const char *tag, *optOutKey;
  bool isStarted = false, isOptedOut = false;
};

/// A service that opts out by itself, and reports the result.
class ILocalOptOutable : public IOptOutable {
 public:
  engine::Event<IOptOutable&> OnOptOutSucceed, OnOptOutFailed;
  virtual void OptOut() = 0;

 protected:
  using IOptOutable::IOptOutable;
};

/// The data with which the backend lets the remote services forget a device.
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

/// One for which the backend opts out, in one request for all of its kind.
class IRemoteOptOutable : public IOptOutable {
 public:
  /// Fills its part of the request.
  virtual void OptOut(OptOutRequestData& request) = 0;
  /// Whether it has opted out for good.
  [[nodiscard]] bool CompleteOptingOut(bool success);

 protected:
  using IOptOutable::IOptOutable;
  virtual void Stop() = 0;
};

}  // namespace Inkleaf
