#include "lesson/stage/tweens/InteractTweener.h"

#include "engine/scene/SceneObject.h"
#include "engine/stage/Camera.h"
#include "lesson/stage/tweens/TweenerDestroyHelper.h"

namespace ZM::LK::Utils::InteractTweener {

using engine::Axis;
using engine::Ease;
using engine::Loop;
using engine::SceneObject;
using engine::Tween;
using TweenerDestroyHelper::KillTween;
using TweenerDestroyHelper::Record;

void Bounce(SceneObject& target, engine::Callback<> callback) {
  KillTween(target, true);
  Record(target, Tween::PunchScale(target, glm::vec3(0.2f), 0.25, 10, 0), std::move(callback));
}

void Jump(SceneObject& target, double delay, engine::Callback<> callback) {
  const float y = target.transform.LocalPosition().y;
  Record(target, Tween::MoveLocal(target, Axis::Y, y + 0.3f, 0.2).Delay(delay).Loops(2, Loop::BackAndForth),
         std::move(callback));
}

void Breathe(SceneObject& target, double delay, float sizeFactor) {
  const glm::vec3 to = target.transform.LocalScale() * sizeFactor;
  Record(target, Tween::Scale(target, to, 0.2).Delay(delay).Loops(2, Loop::BackAndForth));
}

void Shake(SceneObject& target, engine::Callback<> callback, double delay) {
  KillTween(target, true);
  const float x = target.transform.LocalPosition().x;
  engine::Sequence moves = Tween::Sequence();
  float side = -shakeDegree;
  for (int i = 0; i < 5; ++i, side = -side) moves.Append(Tween::MoveLocal(target, Axis::X, x + side, shakeDuration));
  moves.Append(Tween::MoveLocal(target, Axis::X, x, shakeDuration));
  Record(target, moves.Delay(delay), std::move(callback));
}

void Breathing(SceneObject& target, bool keepSize, float sizeFactor, float frequency) {
  KillTween(target, true);
  if (!keepSize) target.transform.SetLocalScale(glm::vec3(1));
  const glm::vec3 to = target.transform.LocalScale() * sizeFactor;
  Record(target, Tween::Scale(target, to, 1 / frequency).Loops(Tween::Endless, Loop::BackAndForth));
}

void ScaleUp(SceneObject& target) { Record(target, Tween::Scale(target, 1.1f, 0.1)); }
void ScaleDown(SceneObject& target) { Record(target, Tween::Scale(target, 0.91f, 0.1)); }
void ScaleToOne(SceneObject& target) { Record(target, Tween::Scale(target, 1, 0.1)); }
void ShrinkDisappear(SceneObject& target) { Record(target, Tween::Scale(target, 0, 0.7).Ease(Ease::InBack)); }

void Fall(SceneObject& target, engine::Callback<> callback) {
  const glm::vec3 start = target.transform.Position();
  const engine::Camera* camera = engine::Camera::Main();
  const float side = camera && camera->GetTransform().Position().x < start.x ? -1.f : 1.f;
  const std::vector<glm::vec3> way{start + glm::vec3(side, -1, 0), {start.x + 2 * side, -10, start.z}};
  Record(target, Tween::Path(target, way, 0.7, {.straight = true}).Ease(Ease::InQuad), std::move(callback));
}

void FallToTargetPos(SceneObject& target, glm::vec3 targetPos, double duration, engine::Callback<> callback) {
  const glm::vec3 start = target.transform.Position();
  const float side = targetPos.x < start.x ? -1.f : 1.f;
  Record(
      target,
      Tween::Path(target, {start + glm::vec3(side, 1, 0), targetPos}, duration, {.straight = true}).Ease(Ease::InQuad),
      std::move(callback));
}

}  // namespace ZM::LK::Utils::InteractTweener
