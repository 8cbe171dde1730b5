#pragma once

#include "activities/speaking/base/GeneralRecordKeyWordsActivity.h"
#include "engine/stage/Picture.h"
#include "lesson/runner/modules/VideoModules.h"

namespace Inkleaf {

/// "剧情表达": a question over a paused film. The answer replaces it, and the film continues without a cover.
class VideoRecordActivity : public GeneralRecordKeyWordsActivity, public Reads<VideoRecordLessonModule> {
 public:
  engine::Ref<engine::Picture> backgroundPic;  // the question's picture, then the answer's
  bool showsStarSpot = true;

 private:
  void Read(const VideoRecordLessonModule& module) override;
  void PlayStarSpot() override;
  engine::Routine ChangeVisualForFeedback() override;
  void HideFeedbackText() override;
  void ResetVisualForRestartGame() override { ShowAnswer(false); }
  void ShowAnswer(bool on);
};
ENGINE_DESCRIBE(VideoRecordActivity, (GeneralRecordKeyWordsActivity), (backgroundPic, showsStarSpot))

}  // namespace Inkleaf
