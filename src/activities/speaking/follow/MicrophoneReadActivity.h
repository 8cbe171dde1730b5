#pragma once

#include "activities/speaking/follow/LineReading.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "speech/recording/ReadComponent.h"

namespace Inkleaf {

/// Listens to each line of a LineReading with the small microphone. A weak line gets a second try. Subclasses must also
/// derive from LineReading. The recordings aren't uploaded.
class MicrophoneReadActivity : public PracticeActivity {
 public:
  SoundAsset questionSound;
  engine::Ref<ReadComponent> readComponent;

  void Initialize() override;
  int GetStarNum() override { return Reading().StarsOfLines(); }
  void CheckRewardAndFinish() override;

 protected:
  void StartPractice() override;
  float GetScore() override { return Reading().ScoreOfLines(); }
  void ResetGame() override { Reading().Rewind(); }

 private:
  LineReading& Reading() { return dynamic_cast<LineReading&>(*this); }
  engine::Routine Practise();
  engine::Routine Listen();

  engine::RoutineHandle practising;
};
ENGINE_DESCRIBE(MicrophoneReadActivity, (PracticeActivity), (questionSound, readComponent))

}  // namespace Inkleaf
