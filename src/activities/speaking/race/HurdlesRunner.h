#pragma once

#include "common/effects/EffectPlayer.h"
#include "engine/animation/Animator.h"
#include "sound/SoundInfo.h"

namespace Inkleaf {

/// The graphics and sounds of a runner: speaking/Runner.
class HurdlesRunner : public engine::Component {
 public:
  enum class Pose { Waiting, Running, Sprinting, Jumping, Failing };

  engine::Ref<engine::Animator> animator;  // with the parameters isRunning, isSprinting, isJumping and isFailing
  engine::Asset<SoundInfo> successJumpSound, failJumpSound;
  engine::Ref<engine::SceneObject> haloEffect, jumpArrow;
  engine::Ref<EffectPlayer> tailEffect;

  void SetPose(Pose pose);
  // The child's own runner is louder than the others.
  void PlaySuccessJumpSound(bool isPlayer) const { Play(successJumpSound, isPlayer); }
  void PlayFailJumpSound(bool isPlayer) const { Play(failJumpSound, isPlayer); }
  /// Plays the animation for a rank. The winner's rank is 0.
  void PlayRank(int rank);

  void SetTailEffectSimulationSpace(engine::SceneObject& target);
  void ToggleTailEffect(bool toggle);
  void ToggleJumpArrow(bool toggle) { jumpArrow->SetActive(toggle); }
  void ShowHaloEffect();

 private:
  static void Play(const engine::Asset<SoundInfo>& sound, bool isPlayer);

  engine::DelayedCall endOfHalo;
  bool tailShown = false;
};
ENGINE_DESCRIBE(HurdlesRunner, (engine::Component),
                (animator, successJumpSound, failJumpSound, haloEffect, jumpArrow, tailEffect))

}  // namespace Inkleaf
