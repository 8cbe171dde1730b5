#include "activities/general/parts/SoundPlayButton.h"

#include "common/log/LKLogger.h"

namespace Inkleaf {

void SoundPlayButton::Initialize(engine::Callback<CompEvent> handle) {
  VoiceKey::Initialize(std::move(handle));
  ShowFace(false);
  // In this order, a light that fades in and out with the sound is dark until the key speaks.
  for (const auto& chain : {stopCallback, playCallback}) {
    if (chain) chain->DoInitialize();
  }
}

float SoundPlayButton::PlaySound() {
  if (soundInfo) return Speak();
  LKLogger::Log("SoundInfo in SoundPlayButton is null");
  return 0;
}

void SoundPlayButton::OnTapped() {
  if (IsPlaying()) return StopSound();
  PlaySound();
}

void SoundPlayButton::ShowSpeaking(bool speaking) {
  ShowFace(speaking);
  if (const auto& chain = speaking ? playCallback : stopCallback) chain->Begin();
}

void SoundPlayButton::ShowFace(bool speaking) {
  if (playButton) playButton->SetActive(!speaking);
  if (stopButton) stopButton->SetActive(speaking);
}

}  // namespace Inkleaf
