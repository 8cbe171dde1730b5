/*
 * Passes events, timers and super properties to an AnalyticsSdk object, with parameters turned
 * into compact JSON. Start keeps the token, starts the object and ties its debugging flag to the
 * test mode; in an editor run it succeeds without any of this. Logging, starting or stopping a
 * timer and changing super properties need a started adapter, whereas clearing timers doesn't.
 */
#include "analytics/adapters/MixpanelAnalyticsManager.h"

#include "analytics/privacy/ZMAnalyticsPlayerPrefs.h"
#include "engine/fields/JsonWriter.h"
#include "framework/data/ModuleInformationData.h"
#include "framework/testmode/ZMBaseTestMode.h"

#include <fmt/format.h>

using namespace ZM::Base;

namespace Inkleaf {
namespace {

/// Unlike the other services, this one gets numbers in lists as numbers, dates with their time, and null as an empty
/// text.
void Write(engine::JsonWriter& writer, const AnalyticsValue& value) {
  if (const auto* integer = value.As<std::int64_t>()) return writer.Integer(*integer);
  if (const auto* number = value.As<double>()) return writer.Number(*number);
  if (const auto* truth = value.As<bool>()) return writer.Bool(*truth);
  const auto* list = value.As<AnalyticsList>();
  // Whatever is neither a number, a truth nor a list ends here as text.
  if (!list) return writer.Text(value.Text());
  writer.Begin('[');
  // Lists may be nested, since each element takes the same path: a list of 1 and true becomes
  // [1,true].
  for (const AnalyticsValue& one : *list) Write(writer, one);
  writer.End(']');
}

std::string Json(const AnalyticsParameters& parameters) {
  engine::JsonWriter writer(engine::JsonLayout::Compact);
  writer.Begin('{');
  // Keys are written in the order of the list, and a repeated key isn't merged here.
  for (const auto& [key, value] : parameters) {
    writer.Key(key);
    Write(writer, value);
  }
  writer.End('}');
  return writer.Take();
}

}  // namespace

MixpanelAnalyticsManager::MixpanelAnalyticsManager()
    : IRemoteOptOutable("MixpanelAnalyticsManager", ZMAnalyticsPlayerPrefs::MixpanelOptOutKey) {}

bool MixpanelAnalyticsManager::Start(const AnalyticsInformationData& settings) {
  if (IsEditorRun()) {
    ZMAnalyticsLogger::LogWarning(Label(), "Disabled sending actual events to Mixpanel in editor.");
    // Counts as started, so that events are still logged and handed to the object, although its
    // Start hasn't been called.
    return true;
  }
  // This class needs the token only for the check below and for OptOut, which puts it into the
  // request.
  appToken = settings.mixpanelToken;
  if (appToken.empty()) {
    Log("Mixpanel's TOKEN is empty.");
    return false;
  }
  sdk.Start();
  // The present mode is applied by hand, because the handler added next runs only when the event
  // fires.
  SetDebugging(ZMBaseTestMode::Instance().IsEnabled());
  ZMBaseTestMode::Instance().OnTestModeToggled.Add(this, &MixpanelAnalyticsManager::SetDebugging);
  return true;
}

void MixpanelAnalyticsManager::SetDebugging(bool on) {
  sdk.debugging = on;
  // The interval is 30 while debugging and 60 otherwise, and changes whenever the test mode is
  // toggled.
  sdk.flushInterval = on ? 30 : 60;
  Log("Toggling Mixpanel debugging to: " + AnalyticsValue(on).Text());
  Log(fmt::format("Mixpanel Flush Interval set to: {}", sdk.flushInterval));
}

void MixpanelAnalyticsManager::LogEvent(const std::string& eventName, const AnalyticsParameters& parameters) {
  if (!IsStarted()) return;
  // Without parameters the text is empty rather than "{}", which also keeps the log line short.
  const std::string json = parameters.empty() ? "" : Json(parameters);
  Log("Logging Event: " + eventName + (json.empty() ? "" : " with parameters: " + json));
  sdk.Track(eventName, json);
}

void MixpanelAnalyticsManager::StartTimedEvent(const std::string& eventName) {
  if (!IsStarted()) return;
  Log("Starting Timed Event: " + eventName);
  sdk.StartTimer(eventName);
}

void MixpanelAnalyticsManager::StopTimedEvent(const std::string& eventName) {
  if (!IsStarted()) return;
  Log("Stopping Time Tracking Event: " + eventName);
  // Stopping tracks an event of the same name; the timer itself isn't touched here.
  sdk.Track(eventName);
}

void MixpanelAnalyticsManager::ClearTimedEvent(const std::string& eventName) {
  Log("Clear Time Tracking Event: " + eventName);
  sdk.ClearTimer(eventName);
}

void MixpanelAnalyticsManager::ClearAllCurrentTimeEvents() {
  Log("Clear All Current Time Tracking Events");
  sdk.ClearTimers();
}

void MixpanelAnalyticsManager::RegisterSuperProperty(const std::string& name, const AnalyticsValue& value) {
  if (!IsStarted()) return;
  Log("Registering Super Property: " + name + " : " + value.Text());
  // The value is stored as a whole JSON object under its name: "level" with 5 is kept as
  // {"level":5}. A later call with the same name replaces it.
  sdk.superProperties[name] = Json({{name, value}});
}

void MixpanelAnalyticsManager::RegisterSuperPropertyOnce(const std::string& name, const AnalyticsValue& value) {
  if (!IsStarted()) return;
  Log("Registering Super Property Once " + name + " : " + value.Text());
  // An entry that is already there stays as it is, although the log line above is written in
  // either case.
  sdk.superProperties.try_emplace(name, Json({{name, value}}));
}

void MixpanelAnalyticsManager::UnregisterSuperProperty(const std::string& name) {
  if (!IsStarted()) return;
  Log("Unregistering Super Property: " + name);
  sdk.superProperties.erase(name);
}

}  // namespace Inkleaf
