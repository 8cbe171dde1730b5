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
/// Sends them one after another, from the next frame on.
void SendCachedEvents();

}  // namespace Inkleaf::ZMAnalyticsEventsCacher
