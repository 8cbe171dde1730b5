#pragma once

#include "engine/base/Owner.h"
#include "engine/fields/Describe.h"

#include <cstdint>
#include <string>
#include <utility>
#include <variant>
#include <vector>

namespace ZM::Base {

using AnalyticsValue = std::variant<std::string, std::int64_t, double, bool>;
using AnalyticsParameters = std::vector<std::pair<std::string, AnalyticsValue>>;

/// The services to which the framework itself sends events.
enum class AnalyticsService { EngineAnalytics, SensorsData };

/// How the framework's events reach the analytics module, which registers a class for it.
class IZMBaseAnalytics : public engine::Owner {
 public:
  virtual void LogEvent(AnalyticsService service, const std::string& name, const AnalyticsParameters& parameters) = 0;
};
ENGINE_DESCRIBE(IZMBaseAnalytics, (engine::Owner), ())

/// Without an analytics module the event is dropped.
void LogAnalyticsEvent(AnalyticsService service, const std::string& name, const AnalyticsParameters& parameters = {});

}  // namespace ZM::Base
