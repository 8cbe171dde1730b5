#include "video/lesson/VideoActivity.h"

#include "lesson/runner/practice/PracticeManager.h"

namespace Inkleaf {

using engine::Ref;

void VideoActivity::Initialize() {
  doReward = uploadData = false;
  PracticeActivity::Initialize();
}

void VideoActivity::StartPractice() {
  Ref(PracticeManager::Instance())
      ->PlayVideo(lessonModule->videoUrlKey, engine::Bind(this, &VideoActivity::CheckRewardAndFinish), false);
}

void VideoActivity::OnTransitionIn() {
  // First, because the next step begins within the base's, and may be a film too.
  if (PracticeManager* task = PracticeManager::Instance()) task->ToggleVideoView(false);
  PracticeActivity::OnTransitionIn();
}

}  // namespace Inkleaf
