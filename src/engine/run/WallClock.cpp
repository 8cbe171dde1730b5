/*
 * Tells the date and time either from the system's clock or as a starting moment plus the run's
 * own time. Only the starting moment is stored, so nothing has to be updated from frame to frame.
 */
#include "engine/run/WallClock.h"

#include "engine/scene/World.h"

namespace engine {
namespace {

using System = std::chrono::system_clock;

System::duration RunTime() {
  return std::chrono::duration_cast<System::duration>(std::chrono::duration<double>(Time::Real()));
}

struct Start {
  // The date at which the run's time was zero. Until Set is called, it is worked out from the
  // system's clock at the first use.
  WallClock::Moment moment = System::now() - RunTime();
  bool followsSystem = false;
};
Start& TheStart() { return World::Get().Part<Start>(); }

}  // namespace

WallClock::Moment WallClock::Now() { return TheStart().followsSystem ? System::now() : TheStart().moment + RunTime(); }
std::tm WallClock::Local() {
  const std::time_t now = System::to_time_t(Now());
  std::tm local{};
  localtime_r(&now, &local);
  return local;
}
// Set to 12:00:00 after 30 seconds, it stores 11:59:30, so Now gives 12:01:00 after 90 seconds.
// Replacing the whole struct also ends FollowSystem.
void WallClock::Set(Moment now) { TheStart() = {.moment = now - RunTime()}; }
void WallClock::FollowSystem() { TheStart().followsSystem = true; }

}  // namespace engine
