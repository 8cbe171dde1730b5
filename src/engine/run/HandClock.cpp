#include "engine/run/HandClock.h"

#include "engine/scene/World.h"

#include <fmt/ranges.h>

#include <chrono>
#include <thread>

namespace engine {

void HandClock::Frame() {
  using Clock = std::chrono::steady_clock;
  World& world = World::Get();
  const auto end = Clock::now() + std::chrono::duration<double>(patience);
  for (auto pending = World::PendingWork(); !pending.empty(); pending = World::PendingWork()) {
    if (Clock::now() > end) throw StalledRun(fmt::format("waited {} s for: {}", patience, fmt::join(pending, ", ")));
    world.DeliverAnswers();
    std::this_thread::sleep_for(std::chrono::microseconds(100));
  }
  world.Frame(1.0 / Time::TargetRate());
}

}  // namespace engine
