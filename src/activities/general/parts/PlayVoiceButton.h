#pragma once

#include "activities/general/parts/VoiceKey.h"

namespace ZM::LK::Core {
class SVGAnimatorBase;
}

namespace Inkleaf {

/// The key that asks the question, and asks it again at each tap.
class PlayVoiceButton : public VoiceKey {
 public:
  engine::Ref<ZM::LK::Core::SVGAnimatorBase> voiceAnimator;  // runs while it speaks

  engine::Event<float> OnVoiceButtonTapped;  // with the seconds that it will speak

  /// When its time is over, be it stopped or not, all parts of the activity hear QuestionVoiceFinish.
  float PlaySound() override;

 protected:
  void OnTapped() override;
  void ShowSpeaking(bool speaking) override;

 private:
  engine::DelayedCall notice;
};
ENGINE_DESCRIBE(PlayVoiceButton, (VoiceKey), (voiceAnimator))

}  // namespace Inkleaf
