/*
 * Measures how long the child plays without a pause and reports it together with milestones of the
 * start. The tracker notes the time when it is created and at each resume; a pause takes the
 * difference. The handlers for the intro and the launched modules remove themselves when called,
 * so each milestone is sent once per tracker. ZMAnalytics creates the tracker during its own
 * initialisation, after it has published its instance.
 */
#include "analytics/ZMAnalyticsSessionTracker.h"

#include "analytics/ZMAnalytics.h"
#include "framework/ZMBase.h"
#include "framework/proxies/ZMBaseStarterProxyManager.h"
#include "framework/utilities/ZMBaseDeviceInformationHelper.h"
#include "framework/web/ZMReachability.h"

#include <cmath>

using namespace ZM::Base;

namespace Inkleaf {
namespace {

SensorsDataManager& SensorsData() { return ZMAnalytics::Instance().SensorsData; }
void Log(const std::string& message) { ZMAnalyticsLogger::Log("ZMAnalyticsSessionTracker", message); }
// Gives "1 second" but "2 seconds".
std::string GetDurationString(std::int64_t seconds) {
  return fmt::format("{} second{}", seconds, seconds > 1 ? "s" : "");
}

}  // namespace

void ZMAnalyticsSessionTracker::OnCreated() {
  playingSince = engine::Time::Real();
  // Started this early so that it precedes HandleModulesLaunched, which reads the state of the
  // cellular data.
  ZMReachability::Initialize();
  ZMBaseStarterProxyManager::Instance().OnIntroComplete.Add(this, &ZMAnalyticsSessionTracker::HandleIntroComplete);
  ZMBase::Instance().OnUtilitiesAndModulesLaunched.Add(this, &ZMAnalyticsSessionTracker::HandleModulesLaunched);
  SensorsData().LogEvent("ZMAppStart");
}

void ZMAnalyticsSessionTracker::HandleIntroComplete() {
  ZMBaseStarterProxyManager::Instance().OnIntroComplete.RemoveAllOf(this);
  SensorsData().LogEvent("ZMIntroVideoFinished");
}

void ZMAnalyticsSessionTracker::HandleModulesLaunched() {
  ZMBase::Instance().OnUtilitiesAndModulesLaunched.RemoveAllOf(this);
  SensorsData().LogEvent("ZMFrameworkLaunched");
  AnalyticsParameters status{
      {"ZMMobileData_IsUnRestricted",
       ZMReachability::GetCellularDataState() == ZMReachability::ZMCellularDataState::Unrestricted},
      {"ZMMobileData_DeviceInformation", ZMBaseDeviceInformationHelper::IsTablet() ? "Tablet" : "Phone"}};
  SensorsData().LogEvent("ZMMobileDataRestrictionStatus", status);
  ZMAnalytics::Instance().EngineAnalytics.LogEvent("ZMMobileDataRestrictionStatus", status);
}

void ZMAnalyticsSessionTracker::OnPause(bool paused) {
  if (!paused) {
    // The clock restarts at every resume, so time spent in the background never counts as play.
    playingSince = engine::Time::Real();
    hasResumed = true;
    return SensorsData().LogEvent("ZMSessionResumed");
  }
  SensorsData().LogEvent("ZMSessionPaused");
  const double played = engine::Time::Real() - playingSince;
  // Rounded up, so 12.2 seconds are reported as 13 and any started second counts.
  const auto seconds = static_cast<std::int64_t>(std::ceil(played));
  // The unrounded time is compared. After a resume, 29.5 seconds are too short, although the log
  // line then says 30 seconds. Without an earlier resume even 5 seconds are recorded.
  // ZMSessionPaused has been sent by now in either case.
  if (hasResumed && played < MinTimeDifferenceFromLastSessionTime) {
    return Log("Won't record session since time between the last session is too short (" + GetDurationString(seconds) +
               ")");
  }
  Log("Session Ended. Uninterrupted play time: " + GetDurationString(seconds));
  SensorsData().LogEvent("SessionEnd", AnalyticsParameters{{"Duration", seconds}});
}

}  // namespace Inkleaf
