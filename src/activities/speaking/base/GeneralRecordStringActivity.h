#pragma once

#include "activities/speaking/base/NewGeneralVoiceActivity.h"
#include "speech/recording/ReadingText.h"

namespace Inkleaf {

/// Listens to a text that the child reads or repeats. The subclass chooses the texts, starts each reading, and
/// computes the score.
class GeneralRecordStringActivity : public NewGeneralVoiceActivity {
 protected:
  void StartPractice() override;
  virtual engine::Routine PlayQuestionSound();

  virtual RecordType GetRecordType() const { return RecordType::ReadString; }
  /// There is no retry: OnRecordLogicEnd always follows.
  virtual void StartReadString(const std::string& text);
  /// Called when a character was read. The index refers to readingText.readText.
  virtual void PoemCharacterHitCallback(int /*index*/, int /*score*/) {}
  virtual void ScoreCallback(const EvaluationResult&) {}
  const std::vector<bool>& HitArr() const { return Recorder().poemHitArr; }
  std::string SpokenQuestion() const override { return readingText.shown; }

  ReadingText readingText;  // of the last reading
  float totalScore = 0;
};
ENGINE_DESCRIBE(GeneralRecordStringActivity, (NewGeneralVoiceActivity), ())

}  // namespace Inkleaf
