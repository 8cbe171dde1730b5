/*
 * Turns event parameters into the text forms that logs and services need. AnalyticsValue::Text is
 * the common base: it gives one plain text for each type, and the JSON functions build on it,
 * adding quotes where JSON demands them. The functions for logs pass through ForLog first, so
 * profile data is masked there but not in what is sent.
 */
#include "analytics/ZMAnalyticsRuntimeUtils.h"

#include "engine/base/Utf8.h"
#include "engine/fields/JsonWriter.h"

#include <fmt/chrono.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <cmath>

using engine::WallClock;

namespace Inkleaf {

// Lists are written recursively in braces, so a list of 1 and true gives {1, True}. A moment is
// given in local time without a zone. Null falls through to the end and gives an empty text.
std::string AnalyticsValue::Text() const {
  if (const auto* text = As<std::string>()) return *text;
  if (const auto* integer = As<std::int64_t>()) return std::to_string(*integer);
  if (const auto* number = As<double>()) return fmt::to_string(*number);
  if (const auto* truth = As<bool>()) return *truth ? "True" : "False";
  if (const auto* moment = As<WallClock::Moment>()) {
    return fmt::format("{:%Y-%m-%dT%H:%M:%S}", fmt::localtime(std::chrono::system_clock::to_time_t(*moment)));
  }
  if (const auto* color = As<engine::Color>()) {
    return fmt::format("RGBA({}, {}, {}, {})", color->r, color->g, color->b, color->a);
  }
  if (const auto* list = As<AnalyticsList>()) {
    std::vector<std::string> texts;
    for (const AnalyticsValue& one : *list) texts.push_back(one.Text());
    return fmt::format("{{{}}}", fmt::join(texts, ", "));
  }
  const auto* json = As<ZMAnalyticsJsonStringObject>();
  return json ? json->StringValue : "";
}

namespace ZMAnalyticsRuntimeUtils {
namespace {

constexpr auto kTag = "ZMAnalyticsRuntimeUtils";

std::string Quoted(std::string_view text) {
  engine::JsonWriter writer(engine::JsonLayout::Compact);
  writer.Text(text);
  return writer.Take();
}

// Lists come first, as their elements have rules of their own. Text that is already JSON is
// returned before any quoting, since quotes would turn it into a string.
std::string Json(const AnalyticsValue& value) {
  if (const auto* list = value.As<AnalyticsList>()) return ConvertCollectionToJSONArrayString(*list);
  const std::string text = value.Text();
  if (value.As<ZMAnalyticsJsonStringObject>()) return text;
  // Keeps what stands before the T: 2024-03-05T10:00:00 becomes "2024-03-05".
  if (value.As<WallClock::Moment>()) return Quoted(text.substr(0, text.find('T')));
  const auto* number = value.As<double>();
  // JSON has no notation for infinity or NaN, so such numbers are quoted like texts.
  const bool isPlain = value.As<bool>() || value.As<std::int64_t>() || (number && std::isfinite(*number));
  // Lowering is needed for truth values, which Text writes as True and False but JSON spells in
  // lower case.
  return isPlain ? engine::utf8::Lowered(text) : Quoted(text);
}

}  // namespace

std::string DictionaryToJSONString(const AnalyticsParameters& parameters) {
  std::vector<std::string> pairs;
  for (const auto& [key, value] : parameters) {
    if (value.IsNull()) {
      ZMAnalyticsLogger::LogError(kTag, "Null value for parameter: " + key);
    } else {
      pairs.push_back(Quoted(key) + ":" + Json(value));
    }
  }
  return fmt::format("{{{}}}", fmt::join(pairs, ","));
}

std::string ConvertCollectionToJSONArrayString(const AnalyticsList& collection) {
  std::vector<std::string> texts;
  // Elements go through Text and not through Json, so 1 and true become ["1","True"], a null
  // becomes an empty string, and a moment keeps its time of day.
  for (const AnalyticsValue& one : collection) texts.push_back(Quoted(one.Text()));
  return fmt::format("[{}]", fmt::join(texts, ","));
}

// Takes its parameters by value, so masking changes a copy and the caller can still send the real
// values. Only the key's prefix decides, and a masked entry keeps its key.
AnalyticsParameters ForLog(AnalyticsParameters parameters) {
  for (auto& [key, value] : parameters) {
    if (key.starts_with("Account_Profile_")) value = std::string("…");
  }
  return parameters;
}

std::string DictionaryToString(const AnalyticsParameters& source) {
  std::string text;
  for (const auto& [key, value] : ForLog(source)) text += " - " + key + " = " + value.Text() + " ";
  return text;
}

void AppendParametersToDictionary(AnalyticsParameters& destination, const AnalyticsParameters& source) {
  for (const auto& pair : source) {
    // The destination is searched anew for every pair, so a key that occurs twice in the source is
    // also caught: the first one is added and the second reported.
    if (std::ranges::count(destination, pair.first, &AnalyticsParameters::value_type::first)) {
      ZMAnalyticsLogger::LogError(kTag, "Can't add parameter: " + pair.first + " since it already exists.");
    } else {
      destination.push_back(pair);
    }
  }
}

AnalyticsTexts GetStringObjectDictAsStringString(const AnalyticsParameters& referenceDictionary) {
  AnalyticsTexts texts;
  for (const auto& [key, value] : referenceDictionary) texts.emplace_back(key, value.Text());
  return texts;
}

}  // namespace ZMAnalyticsRuntimeUtils
}  // namespace Inkleaf
