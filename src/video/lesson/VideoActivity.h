#pragma once

#include "lesson/runner/modules/VideoModules.h"
#include "lesson/runner/practice/PracticeActivity.h"

namespace Inkleaf {

/// "播放视频": a film to watch, on the task's screen. It gives no stars, and no result is uploaded.
class VideoActivity : public PracticeActivity, public Reads<VideoLessonModule> {
 public:
  void Initialize() override;

 private:
  void Read(const VideoLessonModule&) override {}
  void StartPractice() override;
  void OnTransitionIn() override;
};
ENGINE_DESCRIBE(VideoActivity, (PracticeActivity), ())

/// Marks an object in a scene at which the child speaks.
class VoiceModule : public engine::Component {};
ENGINE_DESCRIBE(VoiceModule, (engine::Component), ())

}  // namespace Inkleaf
