/*
 * Reports the application's start once the backend's data is complete. The tracker itself only
 * subscribes a handler when the first scene has loaded; the handler does the reporting.
 */
#include "analytics/LKAnalyticsAppStartTracker.h"

#include "analytics/LKAnalytics.h"
#include "analytics/ZMAnalytics.h"
#include "common/log/LKLogger.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

namespace Inkleaf {
namespace {

auto& AllDataEvent() { return ZM::Base::ZMBaseEventAggregator::GetEvent<ZM::Base::OnAllDataReceivedEvent>(); }

void HandleAllDataReceived() {
  LKLogger::Log("LKAnalyticsAppStartTracker All backend data received");
  // Leaving the event first makes this a one-time report: a further arrival of data would
  // otherwise log another start.
  AllDataEvent().Unsubscribe(HandleAllDataReceived);
  LKAnalytics::ActionAppStart();
  ZMAnalytics::Instance().SensorsData.SetDynamicSuperProperties({{"TestGroup", "Group_S1"}});
}

}  // namespace

void LKAnalyticsAppStartTracker::OnFirstSceneLoaded() {
  LKLogger::Log("LKAnalyticsAppStartTracker Initializing");
  AllDataEvent().Subscribe(HandleAllDataReceived);
}

}  // namespace Inkleaf
