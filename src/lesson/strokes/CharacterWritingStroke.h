#pragma once

#include "content/strokes/StrokeName.h"
#include "engine/animation/Tube.h"
#include "engine/tween/Tween.h"
#include "input/ZMTouch.h"
#include "lesson/strokes/CharacterEffectLoader.h"
#include "lesson/strokes/TracedStroke.h"

#include <vector>

namespace ZM::LK::SVGCharacter {

class StrokeDecoration;
class StrokeShape;

/// Lets a child write one stroke: ink follows the finger along the median, or runs by itself, and is seen only inside
/// the stroke's shape.
class CharacterWritingStroke : public TracedStroke {
 public:
  using StrokeCallback = engine::Callback<int>;  // with the stroke's index
  enum class Space { World, Local };

  engine::Ref<engine::Spline> splineComputer;
  engine::Ref<engine::Tube> ink;  // its object also has a Mask
  engine::Ref<StrokeDecoration> decoration;
  engine::Material maskMaterial = engine::Material::Mask;  // of the shape while it is written

  /// Hides the stroke until it is started.
  void Initialize(StrokeShape& mask, engine::Color characterColor);
  /// Removes all ink.
  void Setup(CharacterEffectType effectType, int index, StrokeName name, bool playStrokeVO, int standardSorting);
  /// `finishing` is called when the ink reaches the stroke's end, `finished` when the stroke's name has been said.
  /// `playSpeed`, in units per second, applies to the hint and to ink that runs by itself.
  void DoStart(bool autoPlay, float noticeDelay, float playSpeed, bool enableTouch, StrokeCallback finishing,
               StrokeCallback finished);
  /// Stops everything without calling back.
  void StopWriting();
  /// If the stroke's name is still being said, calls `finished` now. Otherwise returns false.
  bool StopWaitingForName();
  /// Releases the finger, which has to touch the stroke again.
  void PauseWriting() { fingerId = ZMCommon::ZMTouch::NoFinger; }
  /// Whether a child who lifts this finger now leaves out no more than a short end.
  bool LacksOnlyItsEnd(const ZMCommon::ZMTouch& touch) const;
  /// Makes a finished stroke an unwritten one again.
  void Unwrite();

  // For owners that move the ink themselves.
  void SetClip(float fraction, bool allowBack, bool checkFinish);
  void SetClipToPosition(glm::vec3 world, bool allowBack, bool checkFinish);
  /// Lets the ink run on by itself, and then finishes the stroke.
  void RunToEnd(double seconds, double delay = 0);
  void StartNoticeAnimation();
  void StopNoticeAnimation();

  void ChangeWritingMaskMaterial(engine::Material material, engine::Color color);
  std::vector<glm::vec3> GetWritingPoints(Space space) const;
  engine::SplineKind GetSplineType() const;
  /// True from DoStart until the ink reaches the stroke's end.
  bool IsWriting() const override { return writing; }
  std::vector<glm::vec3> Corners() const override;
  glm::vec3 InkEnd() const override { return splineComputer->At(ink->clipTo); }

  void OnTouchDown(ZMCommon::ZMTouch& touch);
  void OnTouching(ZMCommon::ZMTouch& touch);
  void OnTouchUp(ZMCommon::ZMTouch& touch);

  void OnEnabled() override;
  void OnDisabled() override { PauseWriting(); }
  void OnDestroyed() override { Listen(false); }

 private:
  void Measure();
  void Listen(bool on);
  void Call();
  engine::Routine Notice();
  bool IsAtBrush(const ZMCommon::ZMTouch& touch) const;
  /// Follows the finger from now on, if it takes the brush.
  void Follow(const ZMCommon::ZMTouch& touch, bool comesDown);
  void Halt();
  void Finish();
  engine::Routine Settle();

  engine::Ref<StrokeShape> maskRenderer;
  engine::Color characterColor;
  int standardSorting = 1000;
  int strokeIndex = 0;
  StrokeName strokeName = StrokeName::None;
  bool playStrokeVO = false;

  float noticeDelay = 0, playSpeed = 0;
  StrokeCallback finishingCallback, finishedCallback;
  float startPercent = 0, endPercent = 1, finishPercent = 1;  // parts of the spline
  float lastPercent = 0;                                      // how far the child has written
  int fingerId = ZMCommon::ZMTouch::NoFinger;
  bool writing = false, listening = false, strokeFinishing = false;
  engine::Tween autoPlayTween;
  engine::RoutineHandle noticeRoutine, finishRoutine;
};
ENGINE_DESCRIBE(CharacterWritingStroke, (engine::Component), (splineComputer, ink, decoration, maskMaterial))

}  // namespace ZM::LK::SVGCharacter
