#pragma once

#include "activities/speaking/base/GeneralRecordStringActivity.h"
#include "activities/speaking/follow/LineReading.h"

namespace Inkleaf {

/// Listens to each line of a LineReading once, with the RecordManager's count-down and view. Subclasses must also
/// derive from LineReading.
class NewFollowReadString : public GeneralRecordStringActivity {
 public:
  void Initialize() override;
  int GetStarNum() override { return Reading().StarsOfLines(); }
  /// Ends the activity before the last line was read: plays the finish chain, then shows the stars.
  void Finish() { Start(FinishNow()); }

 protected:
  void StartPractice() override;
  void PlayStarSpot() override;
  RecordType GetRecordType() const override;
  void PoemCharacterHitCallback(int index, int score) override { Reading().Hear(index, score, {}); }
  void OnSilentStart() override { Reading().ShowSilence(true); }
  void OnSilentStop() override { Reading().ShowSilence(false); }
  void OnRecordLogicEnd() override { listening = false; }
  float GetScore() override { return Reading().ScoreOfLines(); }
  void ResetReadingData() override { Reading().Rewind(); }

 private:
  LineReading& Reading() { return dynamic_cast<LineReading&>(*this); }
  engine::Routine Practise();
  engine::Routine FinishNow();
  engine::Routine Listen();

  engine::RoutineHandle practising;
  bool listening = false;
};
ENGINE_DESCRIBE(NewFollowReadString, (GeneralRecordStringActivity), (Finish))

}  // namespace Inkleaf
