#pragma once

#include "common/math/DataStatistics.h"
#include "engine/scene/SceneObject.h"
#include "input/ZMRaycastHit.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/stage/hints/NextMove.h"

#include <optional>

namespace ZM::LK::Lesson {

/// A dial, a wheel or a handle that a finger turns by circling it, and that spins on a little when it is let go. It
/// needs a collider and a ZMRaycastReceiver beside it. Degrees count clockwise.
class GeneralRotateObject : public engine::Component {
 public:
  /// The settings of the rotation.
  struct Drag {
    static constexpr float CHECK_FINISH_RANGE = 1;  // it counts as finished within so many degrees of a limit

    engine::Ref<engine::SceneObject> rotateTransform;  // the part that turns
    float moveFactor = 1;                              // degrees that it turns for each degree of the finger
    float acceleration = 20;                           // decrease of a free spin's degrees per frame, each second
    bool clockwise = true, anticlockwise = false;
    float clockwiseDegree = 0, anticlockwiseDegree = 0;  // its limits, both positive
  };

  Drag drag;
  bool isCorrect = true;  // the activity waits for it
  bool clockwiseTriggerFinish = true, anticlockwiseTriggerFinish = false;
  engine::Ref<Core::InteractBehaviourTrigger> finishTrigger;  // plays when it has reached its limit

  void Initialize();
  /// Lets it be turned. Calls back after the finishTrigger.
  void Setup(engine::Callback<GeneralRotateObject&> finishCallback);
  void ToggleFunction(bool on) { enableFunction = on; }
  float CurrentDegree() const { return currentDegree; }
  bool IsFinished() const;
  /// A part of a turn towards its goal. Null if it can't be touched.
  std::optional<Core::NextMove> NextTurn(int done) const;
  void DoFinishLogic();

  // Both hints are hidden while a finger turns it.
  void ToggleHint(bool on);
  void ToggleUIHint(bool on);
  /// Lets it hop once.
  void PlayInteractHint();

  void OnFrame() override;
  void OnDestroyed() override { ToggleUIHint(false); }

 private:
  void HandleOnTouch(const Inkleaf::ZMRaycastHit& hit);
  void HandleOnTouchUp(Inkleaf::ZMTouch& touch);
  void SetWorking(bool on);
  /// Returns how many degrees the finger has turned since the last frame.
  float FingerAngle();
  void ShowHints();

  engine::Callback<GeneralRotateObject&> OnRotateFinish;
  engine::Ref<Inkleaf::ZMTouch> finger;
  glm::vec2 previousPosition{0};  // of the finger, in pixels
  Inkleaf::DataStatistics<float> angleSpeed{5};
  float deltaAngle = 0;  // this frame's turn
  float currentDegree = 0;
  bool isInitialized = false, working = false, enableFunction = false;

  bool inHint = false, shouldShowUIHint = false;
  std::optional<glm::vec3> hintVisualOriginalScale;  // set while it pulsates
  int uiHintID = -1;
};
ENGINE_DESCRIBE(GeneralRotateObject::Drag, (),
                (rotateTransform, moveFactor, acceleration, clockwise, anticlockwise, clockwiseDegree,
                 anticlockwiseDegree))
ENGINE_DESCRIBE(GeneralRotateObject, (engine::Component),
                (drag, isCorrect, clockwiseTriggerFinish, anticlockwiseTriggerFinish, finishTrigger))

}  // namespace ZM::LK::Lesson
