#pragma once

#include "engine/animation/Spline.h"
#include "engine/tween/Tween.h"
#include "lesson/strokes/CharacterEffectLoader.h"

namespace Inkleaf {
class EffectPlayer;
}

namespace ZM::LK::SVGCharacter {

/// What is seen around a stroke while it is written: the brush under the finger, the mark at the end, and the hint
/// that runs from one to the other.
class StrokeDecoration : public engine::Component {
 public:
  engine::Ref<Inkleaf::EffectPlayer> followEffect, endEffect;
  engine::Ref<engine::SplineFollower> noticeFollower;

  /// Creates the icons, in front of the standard sorting. They are hidden until Open.
  void Setup(const CharacterEffect& effect, int standardSorting);
  void Open(glm::vec3 start, glm::vec3 end);
  /// Shows only the mark at the end.
  void ShowEnd(glm::vec3 end);
  /// Gives the mark its full size at once.
  void SettleEnd();
  /// Moves the brush. With `roll`, an icon with RotateDragIcon turns on the way.
  void MoveTo(glm::vec3 place, bool roll);
  /// Lets the brush wag now and then, for a child who hasn't started.
  void Wiggle(bool on);
  /// Sends the hint from one part of the stroke to another, once.
  void RunNotice(float from, float to, float speed);
  void HideNotice();
  /// Shrinks the icons, and plays the effect at the stroke's end.
  void Finish();
  void Close();

 private:
  void Grow(const engine::Ref<engine::SceneObject>& icon);

  engine::Ref<engine::SceneObject> followIcon, endIcon, noticeIcon;
  bool rotateFollowIcon = true;
  engine::Tween wiggle;
};
ENGINE_DESCRIBE(StrokeDecoration, (engine::Component), (followEffect, endEffect, noticeFollower))

/// Seconds in which icons grow and shrink.
constexpr double IconScaleDuration = 0.5;

}  // namespace ZM::LK::SVGCharacter
