#include "activities/speaking/race/HurdlesRunner.h"

#include "engine/scene/SceneObject.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

void HurdlesRunner::SetPose(Pose pose) {
  animator->Set("isRunning", pose == Pose::Running || pose == Pose::Sprinting);
  animator->Set("isSprinting", pose == Pose::Sprinting);
  animator->Set("isJumping", pose == Pose::Jumping);
  animator->Set("isFailing", pose == Pose::Failing);
}

void HurdlesRunner::Play(const engine::Asset<SoundInfo>& sound, bool isPlayer) {
  if (!sound) return;
  sound->customVolume = true;
  sound->volume = isPlayer ? 1 : 0.3f;
  ZM::LK::Core::ActivitySoundManager::Play(sound);
}

void HurdlesRunner::PlayRank(int rank) {
  SetPose(Pose::Waiting);
  animator->Play(fmt::format("Rank{}", rank + 1));
}

void HurdlesRunner::SetTailEffectSimulationSpace(engine::SceneObject& target) {
  tailEffect->SetSimulationSpace(engine::ParticleSpace::Custom, &target);
}

void HurdlesRunner::ToggleTailEffect(bool toggle) {
  if (std::exchange(tailShown, toggle) != toggle) toggle ? tailEffect->Play(0) : tailEffect->Stop();
}

void HurdlesRunner::ShowHaloEffect() {
  haloEffect->SetActive(true);
  endOfHalo.Cancel();
  endOfHalo = CallAfter(1.2, engine::Bind(this, [this] { haloEffect->SetActive(false); }));
}

}  // namespace Inkleaf
