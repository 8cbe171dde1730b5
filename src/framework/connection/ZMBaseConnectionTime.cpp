/*
 * Adds up real time over the runs of a clock that can be stopped and resumed.
 */
#include "framework/connection/ZMBaseConnectionTime.h"

#include "engine/scene/World.h"

namespace ZM::Base {

ZMBaseConnectionTime& ZMBaseConnectionTime::Instance() { return engine::World::Get().Part<ZMBaseConnectionTime>(); }

// With 5 seconds from earlier runs and a start at 100, the time 103.8 gives 8.8, reported as 8.
double ZMBaseConnectionTime::Elapsed() const { return before + (isRunning ? engine::Time::Real() - startedAt : 0); }
int ZMBaseConnectionTime::ConnectionDuration() const { return static_cast<int>(Elapsed()); }

void ZMBaseConnectionTime::StartTrackingConnection() {
  if (isRunning) return;
  startedAt = engine::Time::Real();
  isRunning = true;
}

void ZMBaseConnectionTime::StopTrackingConnection() {
  // Must precede clearing isRunning, or the current run is lost.
  before = Elapsed();
  isRunning = false;
}

}  // namespace ZM::Base
