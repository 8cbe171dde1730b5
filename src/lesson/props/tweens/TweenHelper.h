#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

// These accept tweens that are empty or have ended, and objects that were destroyed.

namespace Inkleaf::TweenHelper {

inline void TryToKillTween(const engine::Tween& tween) { tween.Kill(); }
inline void TryToKillTween(const engine::Ref<engine::SceneObject>& moved) {
  if (moved) engine::Tween::KillAll(*moved);
}
inline bool IsTweenPlaying(const engine::Tween& tween) { return tween.IsPlaying(); }

}  // namespace Inkleaf::TweenHelper

namespace Inkleaf::TweenAndSequenceExtensions {

/// With `complete`, the tween jumps to its end first.
inline void SafeKill(const engine::Tween& tween, bool complete) {
  if (complete) tween.Complete();
  tween.Kill();
}

}  // namespace Inkleaf::TweenAndSequenceExtensions
