#pragma once

#include "engine/routine/Routine.h"

namespace engine {

struct Afterimage {
  /// Lets the last frame fade out over the next ones, so that a change of pages isn't a cut. It is only a picture: what
  /// it shows may be destroyed at once, and what follows can be touched. Nothing fades if that frame wasn't drawn.
  ///
  ///     Start(engine::Afterimage::FadeOut());
  static Routine FadeOut();
};

}  // namespace engine
