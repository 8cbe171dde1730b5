#include "lesson/behaviours/BounceBehaviour.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/Sequence.h"

namespace ZM::LK::Lesson {

using engine::Tween;

void BounceBehaviour::DoInitialize() {
  InteractBehaviourTrigger::DoInitialize();
  if (std::exchange(recorded, true)) return;
  if (!controlledTransform) controlledTransform = &Object();
  const engine::Transform& place = controlledTransform->transform;
  originalInfo = {place.LocalPosition(), place.LocalAngles(), place.LocalScale()};
}

void BounceBehaviour::DoMyInteractLogic() {
  mySequence.Kill();
  engine::SceneObject& object = Required(controlledTransform, "controlledTransform");
  engine::Sequence moves = Tween::Sequence();

  if (bounceType == Type::Pulse) {
    const glm::vec3 s = originalInfo.scale;
    object.transform.SetLocalScale(s);
    const float step = duration / static_cast<float>(2 * bounceCount + 1);
    float strength = 1;
    for (int i = 0; i < 2 * bounceCount; ++i, strength *= damping) {
      const float b = 1 + strength * bounce;
      moves.Append(Tween::Scale(object, i % 2 == 0 ? glm::vec3(s.x / b, s.y * b, s.z) : s, step));
    }
    moves.Append(Tween::Scale(object, s, step));
  } else {
    const bool turns = bounceType == Type::Wave;
    const glm::vec3 rest = turns ? originalInfo.angles : originalInfo.position;
    const glm::vec3 offset = turns                                  ? glm::vec3(0, 0, bounce * 90)
                             : bounceType == Type::Shake_Horizontal ? glm::vec3(bounce, 0, 0)
                                                                    : glm::vec3(0, bounce, 0);
    const auto move = [&](glm::vec3 to, float seconds) {
      return turns ? Tween::TurnLocal(object, to, seconds) : Tween::MoveLocal(object, to, seconds);
    };
    if (turns) {
      object.transform.SetLocalAngles(rest);
    } else {
      object.transform.SetLocalPosition(rest);
    }
    const float quarter = duration / static_cast<float>(4 * bounceCount);
    moves.Append(move(rest + offset, quarter));
    float strength = 1;
    for (int i = 1; i < 2 * bounceCount; ++i, strength *= damping) {
      moves.Append(move(rest + offset * (i % 2 ? -strength : strength), 2 * quarter));
    }
    moves.Append(move(rest, quarter));
  }
  mySequence = moves.BoundTo(*this);
  FinishAfter(mySequence);
}

}  // namespace ZM::LK::Lesson
