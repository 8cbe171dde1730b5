/*
 * Colours the tag and, for warnings and errors, the message too, then passes both to the
 * framework's logger. Event lines are built here from a message, the event's name and its
 * parameters, and take the same path as plain ones.
 */
#include "analytics/ZMAnalyticsLogger.h"

#include "analytics/ZMAnalyticsRuntimeUtils.h"
#include "common/log/ZMLogger.h"

#include <fmt/format.h>

namespace Inkleaf {
namespace {

std::string In(std::string_view color, std::string_view text) {
  return fmt::format("<color={}>{}</color>", color, text);
}

}  // namespace

void ZMAnalyticsLogger::Log(std::string_view tag, std::string_view message) {
  // The test spares the formatting of the tag when logging is off. Warnings and errors are passed
  // on without it.
  if (ZMLogger::IsEnabled()) ZMLogger::Log(In("lightblue", tag), message);
}
void ZMAnalyticsLogger::LogWarning(std::string_view tag, std::string_view message) {
  ZMLogger::LogWarning(In("lightblue", tag), In("yellow", message));
}
void ZMAnalyticsLogger::LogError(std::string_view tag, std::string_view message) {
  ZMLogger::LogError(In("lightblue", tag), In("red", message));
}
void ZMAnalyticsLogger::LogEventMessage(std::string_view tag, std::string_view message, std::string_view eventName,
                                        const AnalyticsTexts& parameters) {
  // The texts are converted to AnalyticsParameters so that DictionaryToString, which masks profile
  // entries, writes them.
  Log(tag, fmt::format("{}: {} {}", message, eventName,
                       ZMAnalyticsRuntimeUtils::DictionaryToString({parameters.begin(), parameters.end()})));
}

}  // namespace Inkleaf
