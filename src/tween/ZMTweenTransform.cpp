#include "tween/ZMTweenTransform.h"

#include "engine/scene/SceneObject.h"

namespace ZM::Base {
namespace {

using Type = ZMTweenMotionType;
using Space = ZMTweenMotionSpace;
using Of = ZMTweenMotionTransformType;

void Run(engine::SceneObject& object, ZMTweenMotionParams params) {
  object.GetOrAdd<ZMTweenObjManager>().RunMotion(std::move(params));
}

}  // namespace

void ZMTweenTransform::ZMMove(Object& object, glm::vec3 to, float duration, Ease ease, Finished finished) {
  Run(object, {Type::MOVE, Space::GLOBAL, Of::GENERAL, to, duration, ease, std::move(finished)});
}
void ZMTweenTransform::ZMMoveLocal(Object& object, glm::vec3 to, float duration, Ease ease, Finished finished) {
  Run(object, {Type::MOVE, Space::LOCAL, Of::GENERAL, to, duration, ease, std::move(finished)});
}
void ZMTweenTransform::ZMScale(Object& object, glm::vec3 to, float duration, Ease ease, Finished finished) {
  Run(object, {Type::SCALE, {}, Of::GENERAL, to, duration, ease, std::move(finished)});
}
void ZMTweenTransform::ZMRotate(Object& object, glm::vec3 to, float duration, Ease ease, Finished finished) {
  Run(object, {Type::ROTATE, {}, Of::GENERAL, to, duration, ease, std::move(finished)});
}
void ZMTweenTransform::ZMShake(Object& object, engine::Axis axis, float duration, float magnitude, Finished finished) {
  Run(object,
      {Type::SHAKE, Space::LOCAL, Of::GENERAL, {}, duration, Ease::LinearNone, std::move(finished), axis, magnitude});
}

void ZMTweenTransform::ZMMoveLocal(Rectangle& rectangle, glm::vec2 to, float duration, Ease ease, Finished finished) {
  Run(rectangle.Object(), {Type::MOVE, Space::LOCAL, Of::RECT, glm::vec3(to, 0), duration, ease, std::move(finished)});
}
void ZMTweenTransform::ZMScale(Rectangle& rectangle, glm::vec2 to, float duration, Ease ease, Finished finished) {
  Run(rectangle.Object(), {Type::SCALE, {}, Of::RECT, glm::vec3(to, 0), duration, ease, std::move(finished)});
}
void ZMTweenTransform::ZMShake(Rectangle& rectangle, engine::Axis axis, float duration, float magnitude,
                               Finished finished) {
  Run(rectangle.Object(),
      {Type::SHAKE, Space::LOCAL, Of::RECT, {}, duration, Ease::LinearNone, std::move(finished), axis, magnitude});
}

void ZMTweenTransform::StopCurrent(Object& object) {
  if (auto* manager = object.Get<ZMTweenObjManager>()) manager->StopCurrent(false);
}
void ZMTweenTransform::StopAll(Object& object) {
  if (auto* manager = object.Get<ZMTweenObjManager>()) manager->StopAll(false);
}

}  // namespace ZM::Base
