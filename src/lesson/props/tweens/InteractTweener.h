#pragma once

#include "engine/base/Callback.h"

#include <glm/vec3.hpp>

namespace engine {
class SceneObject;
}

/// Ready-made animations of objects that a child touches. Their tweens are recorded on the object
/// (TweenerDestroyHelper).
namespace ZM::LK::Utils::InteractTweener {

inline constexpr float shakeDegree = 0.5f;     // how far to the side
inline constexpr double shakeDuration = 0.05;  // of one movement

void Bounce(engine::SceneObject& target, engine::Callback<> callback = {});
void Jump(engine::SceneObject& target, double delay = 0, engine::Callback<> callback = {});
void Breathe(engine::SceneObject& target, double delay = 0, float sizeFactor = 1.07f);
void Shake(engine::SceneObject& target, engine::Callback<> callback = {}, double delay = 0);
/// Continues until the tween is killed.
void Breathing(engine::SceneObject& target, bool keepSize = false, float sizeFactor = 1.05f, float frequency = 1);
void ScaleUp(engine::SceneObject& target);
void ScaleDown(engine::SceneObject& target);
void ScaleToOne(engine::SceneObject& target);
void ShrinkDisappear(engine::SceneObject& target);
/// Fades in with everything below it.
void FadeIn(engine::SceneObject& target);
/// Fades out with everything below it, and is inactive then.
void FadeOut(engine::SceneObject& target, engine::Callback<> callback = {});
/// Falls off the screen, away from its middle.
void Fall(engine::SceneObject& target, engine::Callback<> callback = {});
void FallToTargetPos(engine::SceneObject& target, glm::vec3 targetPos, double duration = 0.7,
                     engine::Callback<> callback = {});

}  // namespace ZM::LK::Utils::InteractTweener
