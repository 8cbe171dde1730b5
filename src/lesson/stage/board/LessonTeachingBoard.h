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
  // Relative to this object.
  static constexpr glm::vec3 ZUMO_PULL_START_POSITION{5.1f, 3.3f, -10};
  static constexpr glm::vec3 ZUMO_PULL_DOWN_POSITION{5.1f, -12, -10};

  engine::Ref<engine::SceneObject> board;
  engine::Ref<Inkleaf::EffectPlayer> zumoDisappearSmoke;  // hides a Zumo of the scene, since there is only one Zumo

  /// Raised with the board's new height while the pages have to move with it.
  engine::Event<float> OnBoardMove;

  // Both call back when the board has arrived, or at once if it is already there or on its way.
  /// Without `withAssets` the pages don't move with the board.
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
  engine::Callback<> whenDown;  // the callback of Show, while Zumo is on the way to the board
  engine::Tween moveTween;
  engine::Ref<LessonAnimal> zumoInScene;
};
ENGINE_DESCRIBE(LessonTeachingBoard, (engine::Component), (board, zumoDisappearSmoke))

}  // namespace ZM::LK::Core
