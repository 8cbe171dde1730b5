/*
 * Turns event calls into log lines and keeps the started and opted-out state of one service;
 * LogEvent hands nothing on to a service. The base class calls Start from Initialize, and LogEvent
 * stays silent until that has succeeded. OptOut stores the choice on the device and reports the
 * result through one of the two events of ILocalOptOutable.
 */
#include "analytics/adapters/FirebaseAnalyticsManager.h"

#include "analytics/privacy/ZMAnalyticsPlayerPrefs.h"
#include "framework/platform/ZMBaseRuntimePlatformHelper.h"

namespace Inkleaf {
namespace {

/// Returns the time in units of 100 ns since the beginning of the year 1.
std::int64_t Ticks(engine::WallClock::Moment moment) {
  using namespace std::chrono;
  using Tick = duration<std::int64_t, std::ratio<1, 10'000'000>>;
  // The midnight that begins 1970 gives 621355968000000000, which is 719162 days of 864000000000
  // units each.
  return (time_point_cast<Tick>(moment) - sys_days(year(1) / January / 1)).count();
}

}  // namespace

FirebaseAnalyticsManager::FirebaseAnalyticsManager()
    : ILocalOptOutable("FirebaseAnalyticsManager", ZMAnalyticsPlayerPrefs::FirebaseOptOutKey) {}

bool FirebaseAnalyticsManager::Start(const ZM::Base::AnalyticsInformationData&) {
  const std::string platform = ZM::Base::ZMBaseRuntimePlatformHelper::GetTargetPlatformString();
  return IsEditorRun() || platform == "IOS" || platform == "Google";
}

void FirebaseAnalyticsManager::LogEvent(const std::string& eventName, const AnalyticsParameters& parameters) {
  if (!IsStarted()) return;
  if (parameters.empty()) return Log("Logging Event " + eventName);
  AnalyticsParameters plain;
  for (const auto& [key, value] : parameters) {
    if (const auto* moment = value.As<engine::WallClock::Moment>()) {
      plain.emplace_back(key, Ticks(*moment));
    } else if (value.As<std::string>() || value.As<std::int64_t>() || value.As<double>() || value.As<bool>()) {
      plain.emplace_back(key, value);
    } else {
      // Only this parameter is dropped: the loop goes on, and the event is still logged with the
      // others.
      ZMAnalyticsLogger::LogError(Label(), "Expected a text, a number, a truth or a date for parameter: " + key);
    }
  }
  Log("Logging Event " + eventName + " with parameters: " + ZMAnalyticsRuntimeUtils::DictionaryToJSONString(plain));
}

void FirebaseAnalyticsManager::OptOut() {
  // The condition groups as (IsOptedOut() || StoreOptOut()), so an adapter that has already opted
  // out reports success without storing it again.
  const auto& outcome = IsOptedOut() || StoreOptOut() ? OnOptOutSucceed : OnOptOutFailed;
  outcome(*this);
}

}  // namespace Inkleaf
