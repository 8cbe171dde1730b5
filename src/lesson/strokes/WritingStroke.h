#pragma once

#include "content/strokes/StrokeName.h"
#include "engine/animation/Tube.h"
#include "engine/tween/Tween.h"
#include "input/ZMTouch.h"
#include "lesson/strokes/StrokeDecoration.h"
#include "lesson/strokes/TracedStroke.h"

#include <string>
#include <vector>

namespace Inkleaf {

/// A stroke that an author has drawn as a spline. Ink follows a finger along it, never backwards, and runs the last bit
/// by itself. The template parts/WritingStroke has all but the points.
class WritingStroke : public ZM::LK::SVGCharacter::TracedStroke {
 public:
  enum class StrokState { Unstart, Drawing, Done };

  std::vector<engine::Ref<engine::Tube>> paths;  // the ink; all are filled together
  engine::Ref<ZM::LK::SVGCharacter::StrokeDecoration> decoration;
  ZM::LK::SVGCharacter::StrokeName strokeName{};

  engine::Callback<WritingStroke&> OnDoneCallback;

  void InitEffect(ZM::LK::SVGCharacter::CharacterEffectType effectType);
  /// Multiplies the tolerance for the finger by 1000 / the screen's width in pixels, until the next Setup.
  void Initialize();
  /// Measures the spline as it is now. Call it before the first Restart.
  void Setup(int index);
  /// Hides the stroke and removes its ink.
  void Restart();
  /// Shows the stroke. The child can write it from the next frame on.
  void StartDrawing();
  /// Shows the whole stroke, with the mark at its end.
  void ShowStrock();
  /// `percent` is from 0 to 100.
  void SetProgress(float percent) { Fill(percent / 100); }
  void Done();
  /// The ink stays; the finger has to touch its end again.
  void stopTracing() { fingerID = ZMTouch::NoFinger; }

  // The mark at the stroke's end.
  void playEndIcon() { decoration->ShowEnd(TheSplineComputer().At(1)); }
  void stopEndIcon() { decoration->SettleEnd(); }
  /// Moves the mark back to the last point, at its full size.
  void resetStarPosition();

  /// Returns the world position of the last touch, at the stroke's own depth.
  glm::vec3 GetTouchPosition() const;
  StrokState CurState() const { return state; }
  int StrokeIndex() const { return strokeIndex; }
  /// Returns the name of the sound that says what kind of stroke it is.
  std::string StrokeVO() const;
  engine::Tube& MainSplineUser() const { return *paths.at(0); }
  engine::Spline& TheSplineComputer() const { return MainSplineUser().Path(); }

  bool IsWriting() const override { return state == StrokState::Drawing; }
  std::vector<glm::vec3> Corners() const override;
  glm::vec3 InkEnd() const override { return TheSplineComputer().At(head); }

  void OnTouchDown(ZMTouch& touch);
  void OnTouching(ZMTouch& touch);
  void OnTouchUp(ZMTouch& touch);
  void OnDisabled() override { stopTracing(); }
  void OnDestroyed() override;

 private:
  engine::Routine Call();
  /// Follows the finger from now on, if it takes the brush.
  void Follow(const ZMTouch& touch, bool comesDown);
  void OnDrawing(float part);
  void Fill(float part);
  void Settle();

  StrokState state = StrokState::Unstart;
  int strokeIndex = 0;
  float startDistance = 1, maxDeviation = 1.5f;  // for a finger that touches down, and while it writes
  float head = 0, myEndValue = 1;                // how far the ink has come, and how far is enough
  int fingerID = ZMTouch::NoFinger;
  engine::Tween lastBit;
};
ENGINE_DESCRIBE(WritingStroke, (engine::Component),
                (paths, decoration, strokeName, ShowStrock, SetProgress, stopTracing, Initialize, playEndIcon,
                 stopEndIcon, resetStarPosition))

}  // namespace Inkleaf
