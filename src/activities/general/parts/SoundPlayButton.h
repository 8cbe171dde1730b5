#pragma once

#include "activities/general/parts/VoiceKey.h"
#include "lesson/chains/FinishListener.h"

namespace Inkleaf {

/// A small button that says what something is. A second tap stops it.
class SoundPlayButton : public VoiceKey {
 public:
  engine::Ref<engine::SceneObject> playButton, stopButton;  // the one that fits the state is shown
  engine::Ref<ZM::LK::Core::FinishListener> playCallback, stopCallback;

  void Initialize(engine::Callback<CompEvent> handle) override;
  float PlaySound() override;

 protected:
  void OnTapped() override;
  void ShowSpeaking(bool speaking) override;

 private:
  void ShowFace(bool speaking);
};
ENGINE_DESCRIBE(SoundPlayButton, (VoiceKey), (playButton, stopButton, playCallback, stopCallback))

}  // namespace Inkleaf
