#include "engine/sound/WorldMixer.h"

#include "engine/scene/World.h"

namespace engine {

WorldMixer::WorldMixer() : seen(Time::Real()) {
  World& world = World::Get();
  // Sounds follow real time, independent of the game's time scale and of the limit for long frames.
  world.AddToPhase(Phase::Input, this, [this] { Step(Passed()); });
  world.AddToPhase(Phase::Draw, this, [this] { Present(Passed()); });
  world.onPause.Add(this, [this](bool paused) {
    if (const double passed = Passed(); paused) Step(passed);
    SetSuspended(paused);
  });
}

double WorldMixer::Passed() {
  const double before = std::exchange(seen, Time::Real());
  return seen - before;
}

}  // namespace engine
