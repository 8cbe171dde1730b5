#pragma once

#include "engine/base/Log.h"

#include <limits>

namespace ZMCommon::SoundInternal {

/// Returns 1, 2, 3… and, after the highest number, starts again from 0.
struct SoundEventIDGenerator {
  int curInUseNumber = 0;

  int GetID() {
    if (++curInUseNumber == std::numeric_limits<int>::max()) {
      curInUseNumber = 0;
      engine::log::Error("Current in use id is out of range, force to start at 0!");
    }
    return curInUseNumber;
  }
};

}  // namespace ZMCommon::SoundInternal
