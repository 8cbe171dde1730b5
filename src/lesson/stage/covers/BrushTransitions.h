#pragma once

#include "common/effects/EffectPlayer.h"
#include "engine/tween/Tween.h"
#include "lesson/stage/covers/Transition.h"

namespace ZM::LK::Core {

/// Broad brush strokes sweep over the stage, one after another. StartTransition calls back when they have gone.
class BrushTransition : public Transition {
 public:
  std::vector<engine::Ref<engine::SceneObject>> brushTransformList;
  float brushSpeed;  // seconds that each stroke moves
  float delayBrushTime = 0.2f;
  float delayAtCenter = 0;  // seconds, in StartTransition only: the wait after the last stroke has started

  void SetBrushPosition();
  void ResetBrush();

 protected:
  /// Positions along an axis: where the strokes wait, where they cover the stage, and where they leave to.
  struct Way {
    engine::Axis axis;
    float rest, cover, leave;
  };
  explicit BrushTransition(float seconds) : brushSpeed(seconds) {}
  virtual Way StrokeWay() const = 0;
  virtual void ShowTails(bool) {}

 private:
  engine::Routine Cover(int) override;
  engine::Routine Uncover() override;
  void Rest() override { ResetBrush(); }
  engine::Routine Whole(engine::Callback<> callback, int viewIndex) override;
  /// Returns the tween of the last stroke.
  engine::Tween Sweep(float to);
};
ENGINE_DESCRIBE(BrushTransition, (Transition), (brushTransformList, brushSpeed, delayBrushTime, delayAtCenter))

/// The strokes come from above, and go back up.
class AquaBrushTransition : public BrushTransition {
 public:
  float topPositionY = 30, centerPositionY = -2;

  AquaBrushTransition() : BrushTransition(0.5) {}
  static AquaBrushTransition* Instance();

 private:
  Way StrokeWay() const override { return {engine::Axis::Y, 30, centerPositionY, topPositionY}; }
};
ENGINE_DESCRIBE(AquaBrushTransition, (BrushTransition), (topPositionY, centerPositionY))

class BlueBrushTransition : public AquaBrushTransition {
 public:
  static BlueBrushTransition* Instance();
};
ENGINE_DESCRIBE(BlueBrushTransition, (AquaBrushTransition), ())

/// The strokes come from above, and leave downwards.
class YellowBrushTransition : public BrushTransition {
 public:
  float centerPositionY = 0, bottomPositionY = -12;

  YellowBrushTransition() : BrushTransition(2) {}
  static YellowBrushTransition* Instance();

 private:
  Way StrokeWay() const override { return {engine::Axis::Y, 12, centerPositionY, bottomPositionY}; }
};
ENGINE_DESCRIBE(YellowBrushTransition, (BrushTransition), (centerPositionY, bottomPositionY))

/// The strokes come from the left, and leave to the right.
class GreenBrushTransition : public BrushTransition {
 public:
  std::vector<engine::Ref<Inkleaf::EffectPlayer>> tailEffectList;
  float leftPositionX = -26, centerPositionX = 0, rightPositionX = 22;

  GreenBrushTransition() : BrushTransition(2) {}
  static GreenBrushTransition* Instance();
  void PlayEffect() { ShowTails(true); }

 private:
  Way StrokeWay() const override { return {engine::Axis::X, leftPositionX, centerPositionX, rightPositionX}; }
  void ShowTails(bool on) override;
};
ENGINE_DESCRIBE(GreenBrushTransition, (BrushTransition),
                (tailEffectList, leftPositionX, centerPositionX, rightPositionX))

}  // namespace ZM::LK::Core
