#include "engine/sound/WorldMixer.h"

#include "engine/scene/World.h"

namespace engine {

WorldMixer::WorldMixer() {
  World& world = World::Get();
  // Sounds don't care for the scale of game time.
  world.AddToPhase(Phase::Input, this, [this] { Step(Time::UnscaledDelta()); });
  world.AddToPhase(Phase::Draw, this, [this] { Present(); });
  world.onPause.Add(this, &WorldMixer::SetSuspended);
}

}  // namespace engine
