#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

namespace Inkleaf {
class EffectPlayer;
}

namespace ZM::LK::Core {

class LessonAnimal;

/// The board on which something is taught. Zumo jumps up and pulls it down from above.
class LessonTeachingBoard : public engine::Component {
 public:
  static constexpr float HIDE_HEIGHT = 11;
  static constexpr float SHOW_HEIGHT = 0;
  // Seen from this object.
  static constexpr glm::vec3 ZUMO_PULL_START_POSITION{5.1f, 3.3f, -10};
  static constexpr glm::vec3 ZUMO_PULL_DOWN_POSITION{5.1f, -12, -10};

  engine::Ref<engine::SceneObject> board;
  engine::Ref<Inkleaf::EffectPlayer> zumoDisappearSmoke;  // in which a Zumo of the scene goes, since there is only one

  /// With its height, at each step.
  engine::Event<float> OnBoardMove;

  // They call back when it is there, and at once where it is there or on its way already.
  /// Without `withAssets` the pages stay where they are.
  void Show(engine::Callback<> callback = {}, bool withAssets = false);
  void Hide(engine::Callback<> callback = {});
  float GetCurrentHeight() const { return board->transform.LocalPosition().y; }
  void KillTween(bool withCallback);

 private:
  engine::Routine PullDown(bool withAssets);
  LessonAnimal* FindZumoInScene() const;
  engine::Tween MoveTo(float height, float speed, bool sendEvent);

  bool shown = false;
  engine::RoutineHandle pulling;
  engine::Callback<> whenDown;  // while Zumo is on the way to it
  engine::Tween moveTween;
  engine::Ref<LessonAnimal> zumoInScene;
};
ENGINE_DESCRIBE(LessonTeachingBoard, (engine::Component), (board, zumoDisappearSmoke))

}  // namespace ZM::LK::Core
