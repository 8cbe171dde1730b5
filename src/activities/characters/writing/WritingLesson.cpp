#include "activities/characters/writing/WritingLesson.h"

namespace Inkleaf {

void WritingLesson::DoToggleEnable(bool enable) {
  PracticeActivity::DoToggleEnable(enable);
  if (disableWritingsWhenDisable) ShowWritings(enable);
}

void WritingLesson::StartPractice() {
  PracticeActivity::StartPractice();
  writing = Start(WriteAndFinish());
}

engine::Routine WritingLesson::WriteAndFinish() {
  co_await WriteAll();
  PracticeActivity::CheckRewardAndFinish();
}

void WritingLesson::CheckRewardAndFinish() {
  writing.Stop();
  StopWritings();
  PracticeActivity::CheckRewardAndFinish();
}

}  // namespace Inkleaf
