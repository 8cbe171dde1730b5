#include "activities/speaking/base/GeneralRecordStringActivity.h"

#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using engine::Bind;

void GeneralRecordStringActivity::StartPractice() {
  NewGeneralVoiceActivity::StartPractice();
  PlayStarSpot();
}

engine::Routine GeneralRecordStringActivity::PlayQuestionSound() {
  return WaitForQuestionSoundEnd(ZM::LK::Core::ActivitySoundManager::Play(questionSound));
}

void GeneralRecordStringActivity::StartReadString(const std::string& text) {
  readingText = GetReadTextDict(text);
  recordManager->StartReadString(readingText.readText, Bind(this, &GeneralRecordStringActivity::ScoreCallback),
                                 Bind(this, &GeneralRecordStringActivity::PoemCharacterHitCallback),
                                 RecordConfig(GetRecordType()));
}

}  // namespace Inkleaf
