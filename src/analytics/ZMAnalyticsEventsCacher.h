#pragma once

#include "analytics/ZMAnalyticsRuntimeUtils.h"

#include <deque>
#include <optional>

/// Events for SensorsData that were logged before it has started. They are only kept in memory, because it never starts
/// without a parent's consent.
namespace Inkleaf::ZMAnalyticsEventsCacher {

constexpr double SendingEventInterval = 0.1;
constexpr std::size_t kCapacity = 1000;  // if there are more, the oldest are dropped

struct CachedEvent {
  std::string EventName;
  std::optional<AnalyticsParameters> EventParameters;
};

const std::deque<CachedEvent>& CachedEvents();
void AddEventToCache(CachedEvent event);
/// Sends them one after another, from the next frame on.
void SendCachedEvents();

}  // namespace Inkleaf::ZMAnalyticsEventsCacher
