#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/stage/service/LessonUtils.h"

namespace ZM::LK::LessonModulize {

inline void ToggleStarSpot(bool on) {
  if (auto* stage = Core::LessonUtils::Instance()) stage->ToggleStarSpot(on);
}

/// The sound of so many stars; then the game shrinks away, and the scroll with the answer unrolls among sparkles.
inline engine::Routine UnrollEndScroll(engine::Ref<engine::SceneObject> game, engine::Ref<engine::SceneObject> scroll,
                                       int stars) {
  co_await engine::Seconds(Inkleaf::RewardSystem::Instance().PlayRewardSound(stars));
  if (!scroll) co_return;
  engine::Tween::Scale(*game, 0, 0.3);
  engine::Tween::Scale(*scroll, 1, 0.7).Ease(engine::Ease::OutBack);
  co_await engine::Seconds(0.8);
  ToggleStarSpot(true);
}

}  // namespace ZM::LK::LessonModulize
