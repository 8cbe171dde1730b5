#pragma once

#include "lesson/runner/practice/PracticeActivity.h"
#include "speech/recording/RecordComponent.h"

namespace Inkleaf {

struct ScoreStandard {
  std::vector<std::string> keywords;
};
ENGINE_DESCRIBE(ScoreStandard, (), (keywords))

/// A practice that listens with a RecordComponent, and uploads its last recording.
class RecordComponentActivity : public PracticeActivity {
 public:
  engine::Ref<RecordComponent> recordComponent;

  /// Ends a recording that still runs, and waits until it is stored.
  void CheckRewardAndFinish() override;

 protected:
  bool IsVoiceActivity() const override { return true; }
  std::vector<std::uint8_t> GetVoiceData() override { return recordComponent->VoiceRecordingData(); }
  /// Waits until the reading and its retries have ended, and measures the voice time. Replaces the reading's onFinish.
  engine::Routine Listen(RecordComponent::Reading reading);
  /// Lets Listen end now, without a retry.
  void EndListening();

  engine::RoutineHandle asking;  // ends with the practice

 private:
  bool listening = false;
};
ENGINE_DESCRIBE(RecordComponentActivity, (PracticeActivity), (recordComponent))

}  // namespace Inkleaf
