#pragma once

#include "analytics/ZMAnalyticsRuntimeUtils.h"

#include <deque>
#include <optional>

/// Events for SensorsData that came before its start. They stay in memory: without a parent's agreement it never
/// starts, and they end with the run.
namespace Inkleaf::ZMAnalyticsEventsCacher {

constexpr double SendingEventInterval = 0.1;
constexpr std::size_t kCapacity = 1000;  // the newest stay

struct CachedEvent {
  std::string EventName;
  std::optional<AnalyticsParameters> EventParameters;
};

const std::deque<CachedEvent>& CachedEvents();
void AddEventToCache(CachedEvent event);
/// One after the other, from the next frame on, until none is left.
void SendCachedEvents();

}  // namespace Inkleaf::ZMAnalyticsEventsCacher
