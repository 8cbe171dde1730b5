/*
 * Keeps events in a queue that belongs to the world and later replays them to SensorsData, oldest
 * first and with a pause after each. Adding and replaying share this one queue, so an event that
 * is added during a replay is sent by the same loop.
 */
#include "analytics/ZMAnalyticsEventsCacher.h"

#include "analytics/ZMAnalytics.h"
#include "engine/scene/World.h"
#include "framework/tasks/ZMBaseTask.h"

namespace Inkleaf::ZMAnalyticsEventsCacher {
namespace {

std::deque<CachedEvent>& Cache() { return engine::World::Get().Part<std::deque<CachedEvent>>(); }

engine::Routine Replay() {
  while (!Cache().empty()) {
    // The event is taken out before it is sent and before the wait, since the queue can change
    // while the routine sleeps. At 0.1 seconds each, a full queue of 1000 events needs about 100
    // seconds.
    const CachedEvent event = std::move(Cache().front());
    Cache().pop_front();
    ZMAnalytics::Instance().SensorsData.LogCachedEvent(event.EventName, event.EventParameters);
    co_await engine::RealSeconds(SendingEventInterval);
  }
}

}  // namespace

const std::deque<CachedEvent>& CachedEvents() { return Cache(); }

void AddEventToCache(CachedEvent event) {
  // Dropping one is enough, because this function is the only one that adds and it adds one at a
  // time.
  if (Cache().size() == kCapacity) Cache().pop_front();
  Cache().push_back(std::move(event));
}

void SendCachedEvents() { ZM::Base::ZMBaseTask replay(Replay()); }

}  // namespace Inkleaf::ZMAnalyticsEventsCacher
