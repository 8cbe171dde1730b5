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
  /// One that isn't is dropped for good.
  virtual bool IsValid() const { return true; }
};
ENGINE_DESCRIBE(HintEntry, (engine::Component), ())

/// A finger and its way, hidden until they are needed: parts/HintFinger.
class HintDragVisual : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> finger;
  engine::Ref<DashedLine> dashedLine;
  bool turnsFinger = true;  // towards where it goes

  void Show(bool shown);
};
ENGINE_DESCRIBE(HintDragVisual, (engine::Component), (finger, dashedLine, turnsFinger))

/// The finger glides three times from a thing to its place, for as long as the thing can be picked up.
class HintDrag : public HintEntry {
 public:
  /// With a zOffset of 0 it is as near as the nearer of the two.
  void SetHint(engine::SceneObject& slot, engine::Collider& object, HintDragVisual& visual, float zOffset);
  void OnLevelOnGoingChanges(bool onGoing);

  void PlayHint() override;
  void HideHint() override;
  bool IsValid() const override;
  void OnDestroyed() override { HideHint(); }

 private:
  engine::Ref<engine::SceneObject> slotTransform;
  engine::Ref<engine::Collider> objectCollider;
  engine::Ref<HintDragVisual> hintDragVisual;  // shared with the others
  float zOffset = 0;
  engine::Tween hintSequence;
};
ENGINE_DESCRIBE(HintDrag, (HintEntry), ())

}  // namespace ZM::LK::Lesson
