#include "activities/general/parts/VoiceKey.h"

#include "engine/scene/Time.h"
#include "engine/ui/Pointers.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using ZM::LK::Core::ActivitySoundManager;

void VoiceKey::Initialize(engine::Callback<CompEvent> handle) {
  ActivityChildComponent::Initialize(std::move(handle));
  if (!tapChecker) tapChecker = Object().GetBelow<ZM::LK::Core::TapChecker>(engine::Include::Inactive);
  if (!tapChecker) return;
  tapChecker->Setup();
  tapChecker->OnTap.Remove(this, &VoiceKey::HandleTap);
  tapChecker->OnTap.Add(this, &VoiceKey::HandleTap);
}

void VoiceKey::HandleCompEvent(CompEvent compEvent) {
  ActivityChildComponent::HandleCompEvent(compEvent);
  using enum CompEvent;
  if (compEvent == PracticeEnd || compEvent == RecordStart || compEvent == StopSoundPlay) StopSound();
}

/// A double tap neither cuts the voice off nor starts it anew.
void VoiceKey::HandleTap(const ZM::LK::Core::TapInfo&) {
  if (playing && engine::Time::Now() < hearsAgain) return;
  hearsAgain = engine::Time::Now() + engine::Pointers::kDoubleTap;
  OnTapped();
}

void VoiceKey::RefreshEnable() {
  finalEnable = IsEnabled() && enableForNotRecord && enableForPracticeStart;
  if (!tapChecker) return;
  tapChecker->SetEnabled(finalEnable);
  tapChecker->ToggleEnable(finalEnable);
}

float VoiceKey::Speak() {
  StopSound();
  sendEventHandle(CompEvent::StopSoundPlay);
  const float length = ActivitySoundManager::Play(soundInfo);
  playing = soundInfo;
  ShowSpeaking(true);
  return length;
}

void VoiceKey::StopSound() {
  if (!playing) return;
  ActivitySoundManager::StopSound(std::exchange(playing, {})->name);
  ShowSpeaking(false);
}

// Checks in each frame, because there is no event if other code stops the sound by its name.
void VoiceKey::OnFrame() {
  if (playing && !ActivitySoundManager::IsSoundPlaying(playing->name)) StopSound();
}

}  // namespace Inkleaf
