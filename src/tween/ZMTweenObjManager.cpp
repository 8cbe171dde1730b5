#include "tween/ZMTweenObjManager.h"

#include "engine/base/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Rectangle.h"

#include <algorithm>
#include <utility>

using engine::Rectangle;
using engine::SceneObject;
using engine::Transform;

namespace ZM::Base {
namespace {

/// The property that a motion changes.
struct Property {
  glm::vec3 (*get)(SceneObject&);
  void (*set)(SceneObject&, glm::vec3);
};

template <auto get, auto set>
constexpr Property kOfTransform = {[](SceneObject& of) { return (of.transform.*get)(); },
                                   [](SceneObject& of, glm::vec3 value) { (of.transform.*set)(value); }};
constexpr Property kOffset = {[](SceneObject& of) { return glm::vec3(Rectangle::Of(of).Offset(), 0); },
                              [](SceneObject& of, glm::vec3 value) { Rectangle::Of(of).SetOffset(value); }};
constexpr Property kSize = {[](SceneObject& of) {
                              const Rectangle& place = Rectangle::Of(of);
                              const glm::vec2 actual = place.Size();
                              return glm::vec3(place.size.width.value_or(actual.x),
                                               place.size.height.value_or(actual.y), 0);
                            },
                            [](SceneObject& of, glm::vec3 value) { Rectangle::Of(of).SetSize(glm::vec2(value)); }};

const Property& PropertyOf(const ZMTweenMotionParams& params) {
  const bool rect = params.transformType == ZMTweenMotionTransformType::RECT;
  if (params.motionType == ZMTweenMotionType::ROTATE)
    return kOfTransform<&Transform::LocalAngles, &Transform::SetLocalAngles>;
  if (params.motionType == ZMTweenMotionType::SCALE)
    return rect ? kSize : kOfTransform<&Transform::LocalScale, &Transform::SetLocalScale>;
  if (params.motionSpace == ZMTweenMotionSpace::GLOBAL)
    return kOfTransform<&Transform::Position, &Transform::SetPosition>;
  return rect ? kOffset : kOfTransform<&Transform::LocalPosition, &Transform::SetLocalPosition>;
}

float Factor(const ZMTweenMotionParams& params, float progress) {
  return ZMTweenEasing::GetEasingFactor(params.easeType, progress, 0, 1, 1);
}

/// The distance of a shaking object from its position. It increases, and fades at the end if the shake takes no more
/// than a second.
glm::vec3 ShakeBy(const ZMTweenMotionParams& params, float before, float progress) {
  const float damper = std::clamp(4 * progress / params.duration - 3, 0.f, 1.f);
  glm::vec3 by{0};
  by[static_cast<int>(params.axis)] =
      engine::Random::Float(-1, 1) * Factor(params, before) * (1 - damper) * params.magnitude;
  return by;
}

}  // namespace

void ZMTweenObjManager::RunMotion(ZMTweenMotionParams params) {
  tweenMotionStack.push_back(std::move(params));
  RunStack();
}

void ZMTweenObjManager::RunStack() {
  if (IsMoving() || tweenMotionStack.empty()) return;
  constexpr float kRounding = 1e-5f;
  const float duration = tweenMotionStack.front().duration;
  // The first step is made immediately, so the object arrives one frame before the callback.
  const bool shown = Object().IsActiveInScene();
  const float lead = !shown ? 0 : duration > 0 ? engine::Time::Delta() / duration : 1;
  start.reset();
  progress = 0;
  motion = engine::Tween::Value(this, lead, lead + 1, duration * (1 - kRounding), &ZMTweenObjManager::Show)
               .Ease(engine::Ease::Linear)
               .OnlyWhileActive()
               .OnDone(engine::Bind(this, [this] { StopCurrent(true); }))
               .OnKill(engine::Bind(this, [this] { tweenMotionStack.clear(); }));
  if (shown) Show(lead);
}

void ZMTweenObjManager::Show(float part) {
  const ZMTweenMotionParams& params = tweenMotionStack.front();
  const Property& property = PropertyOf(params);
  if (!start) start = property.get(Object());
  const float before = std::exchange(progress, std::min(part, 1.f));
  glm::vec3 by = Factor(params, progress) * (params.targetVector - *start);
  if (params.motionType == ZMTweenMotionType::SHAKE)
    by = progress < 1 ? ShakeBy(params, before, progress) : glm::vec3(0);
  property.set(Object(), *start + by);
}

// A callback may start or stop motions, so the queue is updated before it is called.

engine::Callback<> ZMTweenObjManager::Halt(bool tell) {
  motion.OnKill({}).Kill();
  return tell && !tweenMotionStack.empty() ? tweenMotionStack.front().onMotionFinished : nullptr;
}

void ZMTweenObjManager::Stop(bool fireOnFinishedEvent) { Halt(fireOnFinishedEvent)(); }

void ZMTweenObjManager::StopCurrent(bool fireOnFinishedEvent) {
  const engine::Callback<> finished = Halt(fireOnFinishedEvent);
  if (!tweenMotionStack.empty()) tweenMotionStack.pop_front();
  const engine::Ref self(this);
  finished();
  if (self) RunStack();
}

void ZMTweenObjManager::StopAll(bool fireOnFinishedEvent) {
  const engine::Callback<> finished = Halt(fireOnFinishedEvent);
  tweenMotionStack.clear();
  finished();
}

}  // namespace ZM::Base
