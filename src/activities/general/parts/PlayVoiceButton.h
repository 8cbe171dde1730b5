#pragma once

#include "activities/general/parts/VoiceKey.h"

namespace ZM::LK::Core {
class SVGAnimatorBase;
}

namespace Inkleaf {

/// The button that plays the question's voice, and repeats it at each tap.
class PlayVoiceButton : public VoiceKey {
 public:
  engine::Ref<ZM::LK::Core::SVGAnimatorBase> voiceAnimator;  // runs while it speaks

  engine::Event<float> OnVoiceButtonTapped;  // the length of the voice in seconds

  /// When the voice ends or is stopped, all parts of the activity get QuestionVoiceFinish.
  float PlaySound() override;
  float AskAgain() override { return finalEnable && !IsPlaying() ? PlaySound() : 0; }

 protected:
  void OnTapped() override;
  void ShowSpeaking(bool speaking) override;

 private:
  engine::DelayedCall notice;
};
ENGINE_DESCRIBE(PlayVoiceButton, (VoiceKey), (voiceAnimator))

}  // namespace Inkleaf
