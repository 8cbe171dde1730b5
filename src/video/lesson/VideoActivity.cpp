#include "video/lesson/VideoActivity.h"

#include "lesson/runner/practice/PracticeManager.h"

namespace Inkleaf {

using engine::Ref;

void VideoActivity::Initialize() {
  doReward = uploadData = false;
  PracticeActivity::Initialize();
}

void VideoActivity::StartPractice() {
  const Ref task = PracticeManager::Instance();
  const auto leave = [this, task] {
    task->IsFilmBroken() ? FinishWithTransition() : CheckRewardAndFinish();  // that is nothing to celebrate
  };
  task->PlayVideo(lessonModule->videoUrlKey, engine::Bind(this, leave), false);
}

void VideoActivity::OnTransitionIn() {
  // First, because the next step begins within the base's, and may be a film too.
  if (PracticeManager* task = PracticeManager::Instance()) task->ToggleVideoView(false);
  PracticeActivity::OnTransitionIn();
}

}  // namespace Inkleaf
