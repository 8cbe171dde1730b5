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
    // no celebration if the film couldn't be played
    task->IsFilmBroken() ? FinishWithTransition() : CheckRewardAndFinish();
  };
  task->PlayVideo(lessonModule->videoUrlKey, engine::Bind(this, leave), false);
}

void VideoActivity::OnTransitionIn() {
  // Before the base method, because that starts the next step, which may be a film too.
  if (PracticeManager* task = PracticeManager::Instance()) task->ToggleVideoView(false);
  PracticeActivity::OnTransitionIn();
}

}  // namespace Inkleaf
