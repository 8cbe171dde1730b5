#include "engine/sound/WorldMixer.h"

#include "engine/scene/World.h"

namespace engine {

WorldMixer::WorldMixer() : seen(Time::Real()) {
  World& world = World::Get();
  // Sounds go on by real time, whatever the scale of game time, and through a frame that the game cuts short.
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
