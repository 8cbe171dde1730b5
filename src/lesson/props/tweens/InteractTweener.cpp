#include "lesson/props/tweens/InteractTweener.h"

#include "engine/scene/SceneObject.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Groups.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"

#include <optional>

namespace ZM::LK::Utils::InteractTweener {

using engine::Axis;
using engine::Ease;
using engine::Loop;
using engine::SceneObject;
using engine::Tween;
using TweenerDestroyHelper::KillTween;
using TweenerDestroyHelper::Record;

namespace {

constexpr double kFade = 0.3;

/// Overlapping animations of an object return to the value that it had before the first of them.
template <class T>
struct Home : engine::Component {
  std::vector<Tween> away;
  std::optional<T> value;

  static Home& Of(SceneObject& object) {
    Home& home = object.GetOrAdd<Home>();
    std::erase_if(home.away, [](const Tween& tween) { return !tween.IsActive(); });
    if (home.away.empty()) home.value.reset();
    return home;
  }
  /// Animates away from the value and back. `get(object)` reads it; `show(object, home, part)` shows a part of the way.
  template <class Get, class Show>
  Tween Leave(double seconds, int rounds, Get get, Show show) {
    const auto take = [this, get](SceneObject& object) { return *(value = value.value_or(get(object))); };
    return away.emplace_back(Tween::Run(Object(), seconds, take, show).Loops(rounds, Loop::BackAndForth));
  }
};
using HomeHeight = Home<float>;
using HomeSize = Home<glm::vec3>;

Tween Swell(SceneObject& target, float sizeFactor, double seconds, int rounds) {
  return HomeSize::Of(target).Leave(
      seconds, rounds, [](SceneObject& of) { return of.transform.LocalScale(); },
      [sizeFactor](SceneObject& of, glm::vec3 home, float part) {
        of.transform.SetLocalScale(home * (1 + (sizeFactor - 1) * part));
      });
}

}  // namespace

void Bounce(SceneObject& target, engine::Callback<> callback) {
  KillTween(target, true);
  Record(target, Tween::PunchScale(target, glm::vec3(0.2f), 0.25, 10, 0), std::move(callback));
}

void Jump(SceneObject& target, double delay, engine::Callback<> callback) {
  const Tween jump = HomeHeight::Of(target).Leave(
      0.2, 2, [](SceneObject& of) { return of.transform.LocalPosition().y; },
      [](SceneObject& of, float home, float part) {
        const glm::vec3 at = of.transform.LocalPosition();
        of.transform.SetLocalPosition({at.x, home + 0.3f * part, at.z});
      });
  Record(target, jump.Delay(delay), std::move(callback));
}

void Breathe(SceneObject& target, double delay, float sizeFactor) {
  Record(target, Swell(target, sizeFactor, 0.2, 2).Delay(delay));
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
  const std::optional<glm::vec3> size = keepSize ? HomeSize::Of(target).value : glm::vec3(1);
  KillTween(target, true);
  if (size) target.transform.SetLocalScale(*size);
  Record(target, Swell(target, sizeFactor, 1 / frequency, Tween::Endless));
}

void ScaleUp(SceneObject& target) { Record(target, Tween::Scale(target, 1.1f, 0.1)); }
void ScaleDown(SceneObject& target) { Record(target, Tween::Scale(target, 0.91f, 0.1)); }
void ScaleToOne(SceneObject& target) { Record(target, Tween::Scale(target, 1, 0.1)); }
void ShrinkDisappear(SceneObject& target) { Record(target, Tween::Scale(target, 0, 0.7).Ease(Ease::InBack)); }

void FadeIn(SceneObject& target) {
  KillTween(target, true);
  auto& group = target.GetOrAdd<engine::Fade>();
  group.alpha = 0;
  target.SetActive(true);
  Record(target, Tween::Fade(group, 1, kFade));
}

void FadeOut(SceneObject& target, engine::Callback<> callback) {
  KillTween(target, true);
  auto& group = target.GetOrAdd<engine::Fade>();
  Record(target, Tween::Fade(group, 0, kFade), Bind(&group, [&group, callback = std::move(callback)] {
           group.Object().SetActive(false);
           group.alpha = 1;
           callback();
         }));
}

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
