#pragma once

#include "activities/speaking/base/VoiceQuestion.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/touch/TapChecker.h"

namespace Inkleaf {

/// The child taps, speaks and taps again. Nothing is recorded or judged.
class VoiceActivity : public PracticeActivity {
 public:
  VoiceQuestion data;
  engine::Ref<PlayVoiceButton> voiceButton;
  engine::Ref<engine::Text> text;
  engine::Ref<engine::Picture> picture;
  engine::Ref<ZM::LK::Core::TapChecker> recordButton, stopButton;
  engine::Ref<engine::SceneObject> soundWave, finish;

  void Initialize() override;

 protected:
  void StartPractice() override;

 private:
  enum class Look { Waiting, Speaking, Done };

  void Show(Look look);
  engine::Routine Prompt(float questionLength);
  void OnRecordButtonTap();
  void OnStopButtonTap();

  engine::RoutineHandle prompting;
};
ENGINE_DESCRIBE(VoiceActivity, (PracticeActivity),
                (data, voiceButton, text, picture, recordButton, stopButton, soundWave, finish))

}  // namespace Inkleaf
