#pragma once

#include "activities/general/hints/DashedLine.h"
#include "engine/stage/Collider.h"
#include "engine/tween/Tween.h"

namespace ZM::LK::Lesson {

/// One thing that a HintSystem can show.
class HintEntry : public engine::Component {
 public:
  virtual void PlayHint() {}
  virtual void HideHint() {}
  /// The system removes a hint that isn't valid.
  virtual bool IsValid() const { return true; }
};
ENGINE_DESCRIBE(HintEntry, (engine::Component), ())

/// The hint finger and the dashed line that shows its way: parts/HintFinger.
class HintDragVisual : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> finger;
  engine::Ref<DashedLine> dashedLine;
  bool turnsFinger = true;  // it points in the direction in which it moves

  void Show(bool shown);
};
ENGINE_DESCRIBE(HintDragVisual, (engine::Component), (finger, dashedLine, turnsFinger))

/// Moves the finger three times from a thing to its place. It is valid while the thing can be dragged.
class HintDrag : public HintEntry {
 public:
  /// If zOffset is 0, the finger is drawn at the depth of the nearer one of the two objects.
  void SetHint(engine::SceneObject& slot, engine::Collider& object, HintDragVisual& visual, float zOffset);
  void OnLevelOnGoingChanges(bool onGoing);

  void PlayHint() override;
  void HideHint() override;
  bool IsValid() const override;
  void OnDestroyed() override { HideHint(); }

 private:
  engine::Ref<engine::SceneObject> slotTransform;
  engine::Ref<engine::Collider> objectCollider;
  engine::Ref<HintDragVisual> hintDragVisual;  // shared by all hints of the system
  float zOffset = 0;
  engine::Tween hintSequence;
};
ENGINE_DESCRIBE(HintDrag, (HintEntry), ())

}  // namespace ZM::LK::Lesson
