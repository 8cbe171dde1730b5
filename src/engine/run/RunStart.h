#pragma once

#include "engine/base/Owner.h"
#include "engine/fields/Describe.h"

namespace engine {

/// Base class for code that runs when the application starts. The folders above the engine register subclasses of it.
class RunStart : public Owner {
 public:
  /// Once in a run, right after its first scene has loaded.
  virtual void OnFirstSceneLoaded() = 0;
};
ENGINE_DESCRIBE(RunStart, (Owner), ())

}  // namespace engine
