#include "activities/general/parts/PlayVoiceButton.h"

#include "lesson/props/frames/SVGAnimatorBase.h"

namespace Inkleaf {

float PlayVoiceButton::PlaySound() {
  if (!soundInfo) return 0;
  const float length = Speak();
  notice.Cancel();
  notice = CallAfter(length, engine::Bind(this, [this] { sendEventHandle(CompEvent::QuestionVoiceFinish); }));
  return length;
}

void PlayVoiceButton::OnTapped() {
  if (!IsEnabled()) return StopSound();
  if (soundInfo) OnVoiceButtonTapped(PlaySound());
}

void PlayVoiceButton::ShowSpeaking(bool speaking) {
  if (!voiceAnimator) return;
  if (speaking) return voiceAnimator->Play();
  voiceAnimator->Stop();
  voiceAnimator->ResetToStart();
}

}  // namespace Inkleaf
