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

/// What a motion changes.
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

/// How far a shake is from home. It swells, and dies away at the end if it is no longer than a second.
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
  if (isRunning || tweenMotionStack.empty()) return;
  isRunning = true;
  progress = 0;
  if (IsRunning()) motion = Start(Run(tweenMotionStack.front()));
}

/// Goes on with what stood still.
void ZMTweenObjManager::OnEnabled() {
  if (isRunning) motion = Start(Run(tweenMotionStack.front()));
}

engine::Routine ZMTweenObjManager::Run(ZMTweenMotionParams params) {
  const Property& property = PropertyOf(params);
  const bool shakes = params.motionType == ZMTweenMotionType::SHAKE;
  if (progress == 0) start = property.get(Object());
  while (progress < 1) {
    const float before = progress;
    progress = params.duration > 0 ? std::min(progress + engine::Time::Delta() / params.duration, 1.f) : 1;
    property.set(Object(), start + (shakes ? ShakeBy(params, before, progress)
                                           : Factor(params, progress) * (params.targetVector - start)));
    co_await engine::NextFrame();
  }
  if (shakes) property.set(Object(), start);
  OnMotionFinished();
}

void ZMTweenObjManager::OnMotionFinished() {
  isRunning = false;
  const engine::Callback<> finished = std::move(tweenMotionStack.front().onMotionFinished);
  tweenMotionStack.pop_front();
  finished();
  RunStack();
}

void ZMTweenObjManager::Stop(bool fireOnFinishedEvent) {
  if (tweenMotionStack.empty()) return;
  motion.Stop();
  if (fireOnFinishedEvent) engine::Callback<>(tweenMotionStack.front().onMotionFinished)();
  isRunning = false;
}

void ZMTweenObjManager::StopCurrent(bool fireOnFinishedEvent) {
  Stop(fireOnFinishedEvent);
  if (!tweenMotionStack.empty()) tweenMotionStack.pop_front();
  RunStack();
}

void ZMTweenObjManager::StopAll(bool fireOnFinishedEvent) {
  Stop(fireOnFinishedEvent);
  tweenMotionStack.clear();
}

}  // namespace ZM::Base
