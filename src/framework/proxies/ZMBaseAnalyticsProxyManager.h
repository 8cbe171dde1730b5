/*
 * Declares the interface through which events reach the analytics services, and the manager for
 * its proxy. The caller picks the service for each event and passes parameters as ordered name and
 * value pairs; the default methods do nothing.
 */
#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"

#include <cstdint>
#include <variant>
#include <vector>

namespace ZM::Base {

/// The analytics services. Without the analytics module, events are dropped.
class IZMBaseAnalyticsProxy : public engine::Owner {
 public:
  enum class Service { EngineAnalytics, SensorsData, Mixpanel };
  using Value = std::variant<std::string, std::int64_t, double, bool>;
  using Parameters = std::vector<std::pair<std::string, Value>>;

  virtual void Initialize() {}
  virtual void LogEvent(Service, const std::string& /*name*/, const Parameters& = {}) {}
};
ENGINE_DESCRIBE(IZMBaseAnalyticsProxy, (engine::Owner), ())

struct ZMBaseAnalyticsProxyManager : ZMBaseProxyManager<ZMBaseAnalyticsProxyManager, IZMBaseAnalyticsProxy> {};

}  // namespace ZM::Base
