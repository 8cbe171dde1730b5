#pragma once

#include "engine/scene/World.h"

namespace Inkleaf {

/// What all who record have in common.
struct VoiceActivityStaticVariables {
  static constexpr int KeyWordPassScore = 50;  // a keyword counts above it

  static VoiceActivityStaticVariables& Get() { return engine::World::Get().Part<VoiceActivityStaticVariables>(); }

  bool countDownFinished = true;  // false only while a record view counts down: keywords don't count then
};

}  // namespace Inkleaf
