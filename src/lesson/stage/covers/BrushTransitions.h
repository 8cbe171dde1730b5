#pragma once

#include "common/effects/EffectPlayer.h"
#include "engine/tween/Tween.h"
#include "lesson/stage/covers/Transition.h"

namespace ZM::LK::Core {

/// Broad strokes sweep over the stage, one after another. A whole transition calls back when they have gone.
class BrushTransition : public Transition {
 public:
  std::vector<engine::Ref<engine::SceneObject>> brushTransformList;
  float brushSpeed;  // seconds of one stroke's way
  float delayBrushTime = 0.2f;
  float delayAtCenter = 0;  // in a whole transition, after the last stroke has set out

  void SetBrushPosition();
  void ResetBrush();

 protected:
  /// Where the strokes wait, cover and leave to.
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
  /// The last stroke's tween.
  engine::Tween Sweep(float to);
};
ENGINE_DESCRIBE(BrushTransition, (Transition), (brushTransformList, brushSpeed, delayBrushTime, delayAtCenter))

/// From above, and back.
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

/// From above, and on down.
class YellowBrushTransition : public BrushTransition {
 public:
  float centerPositionY = 0, bottomPositionY = -12;

  YellowBrushTransition() : BrushTransition(2) {}
  static YellowBrushTransition* Instance();

 private:
  Way StrokeWay() const override { return {engine::Axis::Y, 12, centerPositionY, bottomPositionY}; }
};
ENGINE_DESCRIBE(YellowBrushTransition, (BrushTransition), (centerPositionY, bottomPositionY))

/// From the left, and on to the right.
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
