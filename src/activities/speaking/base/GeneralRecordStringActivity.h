#pragma once

#include "activities/speaking/base/NewGeneralVoiceActivity.h"
#include "speech/recording/ReadingText.h"

namespace Inkleaf {

/// Listens to a text that the child reads or says after a voice. Who derives from it chooses the texts, says when to
/// read, and makes a score of it.
class GeneralRecordStringActivity : public NewGeneralVoiceActivity {
 protected:
  void StartPractice() override;
  virtual engine::Routine PlayQuestionSound();

  virtual RecordType GetRecordType() const { return RecordType::ReadString; }
  /// There is no retry: OnRecordLogicEnd follows, however it went.
  virtual void StartReadString(const std::string& text);
  /// A character is read. The index counts those of readingText.readText.
  virtual void PoemCharacterHitCallback(int /*index*/, int /*score*/) {}
  virtual void ScoreCallback(const EvaluationResult&) {}
  const std::vector<bool>& HitArr() const { return Recorder().poemHitArr; }

  ReadingText readingText;  // of the last reading
  float totalScore = 0;
};
ENGINE_DESCRIBE(GeneralRecordStringActivity, (NewGeneralVoiceActivity), ())

}  // namespace Inkleaf
