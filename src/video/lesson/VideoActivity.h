#pragma once

#include "lesson/runner/modules/VideoModules.h"
#include "lesson/runner/practice/PracticeActivity.h"

namespace Inkleaf {

/// "播放视频": a film to watch, on the task's screen. Nothing is given or handed in for it.
class VideoActivity : public PracticeActivity, public Reads<VideoLessonModule> {
 public:
  void Initialize() override;

 private:
  void Read(const VideoLessonModule&) override {}
  void StartPractice() override;
  void OnTransitionIn() override;
};
ENGINE_DESCRIBE(VideoActivity, (PracticeActivity), ())

/// Marks an object of a scene as a place where the child speaks.
class VoiceModule : public engine::Component {};
ENGINE_DESCRIBE(VoiceModule, (engine::Component), ())

}  // namespace Inkleaf
