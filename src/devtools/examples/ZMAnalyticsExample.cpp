/*
 * Sends one test event to six analytics services, and starts and stops a timed event at three of
 * them. OnStarted launches the framework's modules first. The services are reached through the
 * shared ZMAnalytics instance.
 */
#include "devtools/examples/ZMAnalyticsExample.h"

#include "analytics/ZMAnalytics.h"
#include "framework/ZMBase.h"

namespace Inkleaf {
namespace {

// Starting and stopping share one constant for the timed event, so that both name the same event.
constexpr auto kEvent = "TestEvent", kTimedEvent = "TestTimedEvent";

}  // namespace

void ZMAnalyticsExample::OnStarted() { ZM::Base::ZMBase::Instance().LaunchUtilitiesAndModules(); }

void ZMAnalyticsExample::Send(const std::string& word) {
  AnalyticsParameters parameters;
  // An empty word sends the event without parameters. Otherwise there is a text, a number and a
  // time, to test different types of values.
  if (!word.empty()) parameters = {{"Word", word}, {"Number", 3.5}, {"Day", engine::WallClock::Now()}};
  // AppsFlyer and Flurry get this text version, made from the same parameters that the other four
  // get directly.
  const AnalyticsTexts texts = ZMAnalyticsRuntimeUtils::GetStringObjectDictAsStringString(parameters);
  ZMAnalytics& analytics = ZMAnalytics::Instance();
  analytics.SensorsData.LogEvent(kEvent, parameters);
  analytics.EngineAnalytics.LogEvent(kEvent, parameters);
  analytics.Mixpanel.LogEvent(kEvent, parameters);
  analytics.Firebase.LogEvent(kEvent, parameters);
  analytics.AppsFlyer.LogEvent(kEvent, texts);
  analytics.Flurry.LogEvent(kEvent, texts);
}

void ZMAnalyticsExample::StartTimedEvent() {
  ZMAnalytics& analytics = ZMAnalytics::Instance();
  analytics.SensorsData.StartTimedEvent(kTimedEvent);
  analytics.Mixpanel.StartTimedEvent(kTimedEvent);
  analytics.Flurry.StartTimedEvent(kTimedEvent);
}

void ZMAnalyticsExample::StopTimedEvent() {
  ZMAnalytics& analytics = ZMAnalytics::Instance();
  // The same three services as in StartTimedEvent; a service added there has to be added here too.
  analytics.SensorsData.StopTimedEvent(kTimedEvent);
  analytics.Mixpanel.StopTimedEvent(kTimedEvent);
  analytics.Flurry.StopTimedEvent(kTimedEvent);
}

}  // namespace Inkleaf
