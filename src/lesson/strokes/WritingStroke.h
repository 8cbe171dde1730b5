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

/// A stroke that an author has laid as a spline. Ink follows a finger along it, never backwards, and runs the last bit
/// by itself. The template parts/WritingStroke has all but the points.
class WritingStroke : public ZM::LK::SVGCharacter::TracedStroke {
 public:
  enum class StrokState { Unstart, Drawing, Done };

  std::vector<engine::Ref<engine::Tube>> paths;  // the ink; all are filled together
  engine::Ref<ZM::LK::SVGCharacter::StrokeDecoration> decoration;
  ZM::LK::SVGCharacter::StrokeName strokeName{};

  engine::Callback<WritingStroke&> OnDoneCallback;

  void InitEffect(ZM::LK::SVGCharacter::CharacterEffectType effectType);
  /// Forgives less on a screen of more than 1000 pixels, and more on a narrower one, until the next Setup.
  void Initialize();
  /// Measures it as it stands now. Before the first Restart.
  void Setup(int index);
  /// Hidden and without ink.
  void Restart();
  /// Shows it; from the next frame on it is the child's.
  void StartDrawing();
  /// Whole, with the mark at its end.
  void ShowStrock();
  /// From 0 to 100.
  void SetProgress(float percent) { Fill(percent / 100); }
  void Done();
  /// The ink stays; the finger has to touch its end again.
  void stopTracing() { fingerID = ZMTouch::NoFinger; }

  // The mark at its end.
  void playEndIcon() { decoration->ShowEnd(TheSplineComputer().At(1)); }
  void stopEndIcon() { decoration->SettleEnd(); }
  /// Back to the last point, at its full size.
  void resetStarPosition();

  /// Where the mouse is, at its own depth.
  glm::vec3 GetTouchPosition() const;
  StrokState CurState() const { return state; }
  int StrokeIndex() const { return strokeIndex; }
  /// The name of the sound that says what kind it is.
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
  void OnDrawing(float part);
  void Fill(float part);
  void Settle();

  StrokState state = StrokState::Unstart;
  int strokeIndex = 0;
  float startDistance = 1, maxDeviation = 1.5f;  // of a finger from the ink's end, in the world
  float head = 0, myEndValue = 1;                // how far the ink has come, and how far is enough
  int fingerID = ZMTouch::NoFinger;
  engine::Tween lastBit;
};
ENGINE_DESCRIBE(WritingStroke, (engine::Component),
                (paths, decoration, strokeName, ShowStrock, SetProgress, stopTracing, Initialize, playEndIcon,
                 stopEndIcon, resetStarPosition))

}  // namespace Inkleaf
