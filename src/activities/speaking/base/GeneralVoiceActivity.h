#pragma once

#include "activities/speaking/base/RecordComponentActivity.h"
#include "sound/SoundInfo.h"
#include "speech/stars/StarCallback.h"

namespace Inkleaf {

/// Several things to say, one after another, each with a second try. At the end there are always three stars.
class GeneralVoiceActivity : public RecordComponentActivity {
 public:
  struct VoiceTask {
    engine::Ref<ZM::LK::Core::FinishListener> OnStartRecord, OnEndRecord;  // before and after the recording
    ScoreStandard scoreStandard;
    VoiceStar::StarCallback ScoreCallback = VoiceStar::StarCallback::UseStarCallback2;
    VoiceStar::StarCallback2 scoreCallback2 = VoiceStar::StarCallback2::Default;
    int starNum = 0;  // of its last recording
  };

  engine::Asset<SoundInfo> questionSound;
  engine::Ref<ZM::LK::Core::FinishListener> customBehavior;  // after the question
  float defaultRecordTime = 5;
  std::vector<VoiceTask> taskList;

  void Initialize() override;
  int GetStarNum() override { return 3; }

 protected:
  void StartPractice() override;
  /// Called after each keyword. Ends the task when all are said.
  virtual void OnScoreCallback(const KeywordHits& hits, float readingTime);
  float GetScore() override;
  std::string SpokenQuestion() const override;

 private:
  engine::Routine Ask();
  int StarsFor(const VoiceTask& task) const;
};
ENGINE_DESCRIBE(GeneralVoiceActivity::VoiceTask, (),
                (OnStartRecord, OnEndRecord, scoreStandard, ScoreCallback, scoreCallback2))
ENGINE_DESCRIBE(GeneralVoiceActivity, (RecordComponentActivity),
                (questionSound, customBehavior, defaultRecordTime, taskList))

}  // namespace Inkleaf
