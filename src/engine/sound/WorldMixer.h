#pragma once

#include "engine/base/Owner.h"
#include "engine/sound/Mixer.h"

namespace engine {

/// The mixer of this run, in step with its frames: World::Get().Part<WorldMixer>().
class WorldMixer : public Mixer, public Owner {
 public:
  WorldMixer();

 private:
  double Passed();  // seconds since the last call

  double seen;
};

}  // namespace engine
