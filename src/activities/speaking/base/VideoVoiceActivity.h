#pragma once

#include "activities/speaking/base/ModuleVideoVoiceDataInjecter.h"
#include "activities/speaking/base/RecordComponentActivity.h"
#include "activities/speaking/base/VoiceQuestion.h"
#include "speech/stars/StarCallback.h"

namespace Inkleaf {

/// A question in a paused film. An answer with fewer than two stars gets a prompt and a second try.
class VideoVoiceActivity : public RecordComponentActivity, public IVideoVoiceActivity {
 public:
  VoiceQuestion data;
  engine::Ref<PlayVoiceButton> voiceButton;
  engine::Ref<engine::Text> text;
  engine::Ref<engine::Picture> picture;
  engine::Ref<ZM::LK::Core::FinishListener> Trigger;  // started after the answer, unless a data injecter shows it
  ScoreStandard scoreStandard;                        // default: the module's keywords
  VoiceStar::StarCallback StarCallback = VoiceStar::StarCallback::UseStarCallback2;
  VoiceStar::StarCallback2 starCallback2 = VoiceStar::StarCallback2::Default;
  float microphoneTimeOut = 20;

  void SetUp(const KeyWordTalkLessonModule& module, const std::vector<std::string>& keywords) override;
  void Initialize() override;
  int GetStarNum() override { return starVoiceStar; }

 protected:
  void StartPractice() override;
  std::string SpokenQuestion() const override { return data.Words(); }
  virtual engine::Routine CorFinishLogic();

 private:
  engine::Routine Ask();

  int starVoiceStar = 3;
};
ENGINE_DESCRIBE(VideoVoiceActivity, (RecordComponentActivity),
                (data, voiceButton, text, picture, Trigger, scoreStandard, StarCallback, starCallback2,
                 microphoneTimeOut))

}  // namespace Inkleaf
