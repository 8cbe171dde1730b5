/*
 * Turns each call for an event or a timed event into one log message by way of Refuse, and keeps
 * no state.
 */
#pragma once

#include "analytics/ZMAnalyticsLogger.h"

namespace Inkleaf {

/// A retired service: its calls only log.
class FlurryManager {
 public:
  void LogEvent(std::string_view name, const AnalyticsTexts& texts = {}) { Refuse("Log Event", name, texts); }
  void StartTimedEvent(std::string_view name, const AnalyticsTexts& texts = {}) {
    Refuse("Start Timed Event", name, texts);
  }
  void StopTimedEvent(std::string_view name, const AnalyticsTexts& texts = {}) {
    Refuse("Stop Timed Event", name, texts);
  }

 private:
  static void Refuse(const std::string& what, std::string_view name, const AnalyticsTexts& texts) {
    // The action is appended to the fixed text, so that "Log Event" ends it as "Won't Log Event".
    ZMAnalyticsLogger::LogEventMessage("FlurryManager", "FLURRY IS OBSOLETE, Won't " + what, name, texts);
  }
};

}  // namespace Inkleaf
