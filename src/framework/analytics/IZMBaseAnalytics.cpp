/*
 * Passes an event to the implementations of the interface one after another; they are owned by a
 * struct that is held as a part of the world.
 */
#include "framework/analytics/IZMBaseAnalytics.h"

#include "engine/fields/Classes.h"
#include "engine/scene/World.h"

namespace ZM::Base {
namespace {
struct Implementations {
  std::vector<std::unique_ptr<IZMBaseAnalytics>> all = engine::Classes::MakeAll<IZMBaseAnalytics>();
};
}  // namespace

void LogAnalyticsEvent(AnalyticsService service, const std::string& name, const AnalyticsParameters& parameters) {
  for (const auto& one : engine::World::Get().Part<Implementations>().all) one->LogEvent(service, name, parameters);
}

}  // namespace ZM::Base
