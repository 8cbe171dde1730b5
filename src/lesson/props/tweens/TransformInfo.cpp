#include "lesson/props/tweens/TransformInfo.h"

#include "common/objects/CommonObjects.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"

namespace Inkleaf {

using engine::Axis;
using engine::Callback;
using engine::Ease;
using engine::SceneObject;
using engine::Tween;
using ZM::LK::Utils::TweenerDestroyHelper::Record;

TransformInfo::TransformInfo(AnyObject of, Space space, SceneObject* under)
    : position(space == Space::World ? of->transform.Position() : of->transform.LocalPosition()),
      eulerAngle(space == Space::World ? of->transform.Angles() : of->transform.LocalAngles()),
      scale(of->transform.LocalScale()),
      coordinateSpace(space),
      parent(under) {}

namespace CommonUtils {

namespace {
/// Returns a callback that calls `then` at its last call of `calls`. Its copies count together.
Callback<> AfterAll(SceneObject& owner, int calls, Callback<> then) {
  return Callback<>(&owner, [left = calls, then = std::move(then)]() mutable {
    if (--left == 0) then();
  });
}
}  // namespace

void DOTransformInfo(AnyObject go, const TransformInfo& info, Callback<> onFinish, double duration, Ease ease) {
  SceneObject& object = go.object;
  const bool local = info.coordinateSpace == Space::Self;
  const Callback<> done = AfterAll(object, 3, std::move(onFinish));
  for (const Tween& tween :
       {local ? Tween::MoveLocal(object, info.position, duration) : Tween::Move(object, info.position, duration),
        local ? Tween::TurnLocal(object, info.eulerAngle, duration) : Tween::Turn(object, info.eulerAngle, duration),
        Tween::Scale(object, info.scale, duration)}) {
    tween.Ease(ease).OnDone(done);
  }
}

SceneObject& DoCopyAndJumpTo(AnyObject original, SceneObject& target, double duration, double delay,
                             glm::vec3 deltaPos) {
  SceneObject& copy = CopyGameObjec(original);
  copy.SetParent(target.Parent());
  const Callback<> done = AfterAll(copy, 5, engine::Bind(&copy, [&copy, deltaPos, on = engine::Ref(&target)] {
                                     copy.SetParent(&*on);
                                     Normalize(copy).transform.SetLocalPosition(deltaPos);
                                   }));
  const glm::vec3 to = target.transform.LocalPosition() + deltaPos;
  for (const Tween& tween :
       {Tween::MoveLocal(copy, Axis::X, to.x, duration),
        Tween::MoveLocal(copy, Axis::Y, to.y, duration).Ease(Ease::OutBack),  // this is the jump
        Tween::MoveLocal(copy, Axis::Z, to.z, duration), Tween::Turn(copy, target.transform.Angles(), duration),
        Tween::Scale(copy, target.transform.LocalScale(), duration)}) {
    Record(copy, tween.Delay(delay), done);
  }
  return copy;
}

Tween TweenColor(engine::Graphic& svg, engine::Color color, double duration, bool autoRecord, Callback<> callback) {
  const Tween tween = DOColor(svg, color, duration);
  if (autoRecord) Record(svg.Object(), tween, std::move(callback));
  return tween;
}

}  // namespace CommonUtils
}  // namespace Inkleaf
