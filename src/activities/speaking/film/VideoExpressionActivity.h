#pragma once

#include "activities/speaking/base/GeneralRecordKeyWordsActivity.h"
#include "common/effects/EffectPlayer.h"
#include "engine/stage/Picture.h"
#include "lesson/runner/modules/VideoModules.h"

namespace Inkleaf {

/// "视频表达": a question slides in beside a paused film. The hint after a weak answer and the answer at the end move
/// into the middle, with brush strokes behind them.
class VideoExpressionActivity : public GeneralRecordKeyWordsActivity, public Reads<VideoExpressionLessonModule> {
 public:
  engine::Ref<engine::SceneObject> videoExpressVisual, hintVisual, mask;
  engine::Ref<engine::SceneObject> moveInPosition, moveOutPosition;  // of the question; others leave to the same height
  engine::Ref<engine::Picture> questionPic, hintPic, feedbackPic;
  std::vector<engine::Ref<EffectPlayer>> hintEffects;

  void ChooseFinish() override;
  void DoFinish() override;

 private:
  enum Brush { Blue, Aqua, NoBrush };

  void Read(const VideoExpressionLessonModule& module) override;
  engine::Routine CorStartPractice() override;
  engine::Routine PlayRetryAnimation() override;
  void HideHintVisual();
  engine::Routine FinishLogic() override;
  engine::Routine ShowActivityFinishVisual() override;
  void HideFeedBackVisual();
  void ResetVisualForRestartGame() override;

  void MoveQuestion(const engine::SceneObject& to, double seconds);
  void MovePanel(engine::SceneObject& panel, bool in, double seconds);
  /// Replaces the brush stroke that hides the film now.
  void ShowBrush(Brush next);

  bool isQuestionAutoPlay = false;
  Brush brush = NoBrush;
};
ENGINE_DESCRIBE(VideoExpressionActivity, (GeneralRecordKeyWordsActivity),
                (videoExpressVisual, hintVisual, mask, moveInPosition, moveOutPosition, questionPic, hintPic,
                 feedbackPic, hintEffects))

}  // namespace Inkleaf
