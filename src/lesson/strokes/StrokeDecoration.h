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

  /// Makes the icons, in front of the standard sorting. Nothing is seen until Open.
  void Setup(const CharacterEffect& effect, int standardSorting);
  void Open(glm::vec3 start, glm::vec3 end);
  /// The mark at the end alone.
  void ShowEnd(glm::vec3 end);
  /// It has its full size at once.
  void SettleEnd();
  /// An icon that is made to roll turns on the way.
  void MoveTo(glm::vec3 place, bool roll);
  /// The brush wags now and then, for a child who hasn't begun.
  void Wiggle(bool on);
  /// Sends the hint from one part of the stroke to another, once.
  void RunNotice(float from, float to, float speed);
  void HideNotice();
  /// The icons shrink away and the end's effect plays.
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
