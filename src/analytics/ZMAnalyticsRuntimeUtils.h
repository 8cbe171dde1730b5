#pragma once

#include "analytics/ZMAnalyticsLogger.h"
#include "engine/base/Color.h"
#include "engine/run/WallClock.h"

#include <cstdint>
#include <variant>

namespace Inkleaf {

/// A parameter whose value is already JSON text. It is sent unchanged.
struct ZMAnalyticsJsonStringObject {
  std::string StringValue;
};

struct AnalyticsValue;
using AnalyticsList = std::vector<AnalyticsValue>;

/// The value of one event parameter; null by default.
struct AnalyticsValue : std::variant<std::monostate, std::string, std::int64_t, double, bool, engine::WallClock::Moment,
                                     engine::Color, AnalyticsList, ZMAnalyticsJsonStringObject> {
  using variant::variant;

  template <class T>
  const T* As() const {
    return std::get_if<T>(static_cast<const variant*>(this));
  }
  bool IsNull() const { return index() == 0; }
  /// Empty for null.
  std::string Text() const;
};
using AnalyticsParameters = std::vector<std::pair<std::string, AnalyticsValue>>;

namespace ZMAnalyticsRuntimeUtils {

/// Dates lose their time of day, and null values are left out with an error.
std::string DictionaryToJSONString(const AnalyticsParameters& parameters);
/// Every element becomes a text.
std::string ConvertCollectionToJSONArrayString(const AnalyticsList& collection);
/// Returns the parameters that may be logged, without children's names and birthdays.
AnalyticsParameters ForLog(AnalyticsParameters parameters);
std::string DictionaryToString(const AnalyticsParameters& source);
/// If both have a key, the destination's value is kept.
void AppendParametersToDictionary(AnalyticsParameters& destination, const AnalyticsParameters& source);
AnalyticsTexts GetStringObjectDictAsStringString(const AnalyticsParameters& referenceDictionary);

}  // namespace ZMAnalyticsRuntimeUtils
}  // namespace Inkleaf
