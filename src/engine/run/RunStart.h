#pragma once

#include "engine/base/Owner.h"
#include "engine/fields/Describe.h"

namespace engine {

/// Where the folders above the engine begin their work: each registers a class for it.
class RunStart : public Owner {
 public:
  /// Once in a run, right after its first scene has loaded.
  virtual void OnFirstSceneLoaded() = 0;
};
ENGINE_DESCRIBE(RunStart, (Owner), ())

}  // namespace engine
