#pragma once

#include "engine/scene/World.h"

namespace Inkleaf {

/// Values that all recorders share.
struct VoiceActivityStaticVariables {
  static constexpr int KeyWordPassScore = 50;  // a keyword with a higher score counts as said

  static VoiceActivityStaticVariables& Get() { return engine::World::Get().Part<VoiceActivityStaticVariables>(); }

  bool countDownFinished = true;  // false only while a record view counts down: keywords don't count then
};

}  // namespace Inkleaf
