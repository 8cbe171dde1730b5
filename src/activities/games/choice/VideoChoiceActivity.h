#pragma once

#include "activities/games/choice/GateChoiceActivity.h"
#include "lesson/runner/modules/VideoModules.h"

namespace ZM::LK::LessonModulize {

/// A question in a paused film. The gate and its cards slide in, and after each right card the answer is shown.
class VideoChoiceActivity : public GateChoiceActivity, public Inkleaf::Reads<Inkleaf::VideoChoiceModule> {
 public:
  engine::Ref<engine::SceneObject> orignVisual;            // the question's panel
  engine::Ref<engine::SceneObject> moveInPos, moveOutPos;  // its position, and the one to which it leaves
  bool scaleItemWhenSuccssAttach = true;                   // a right card shrinks away

  VideoChoiceActivity() { playContentIn = true; }
  void DoFinish() override;

 private:
  void Read(const Inkleaf::VideoChoiceModule& module) override { ReadQuestion(module); }
  std::string FirstTimeKey() const override { return lessonModule->activityType + "SceneSelectActivity"; }
  engine::Routine PlayContentIn() override;
  void AskQuestion() override {
    if (lessonModule->isQuestionSoundAutoPlay) DragGameActivity::AskQuestion();
  }
  engine::Routine OnSuccess(engine::Ref<AttachArea> area, engine::Ref<AttachItem> card) override;
  engine::Routine OnGameEnd() override;

  engine::Routine ShowFeedBackVisual();
  /// Shows the question again, for the right cards that are still missing.
  engine::Routine BackToQuestion();
  void MoveRewardPanel(bool in);

  bool answering = false;  // the panels react to one card at a time
  bool rewardPanelIn = false;
};
ENGINE_DESCRIBE(VideoChoiceActivity, (GateChoiceActivity),
                (orignVisual, moveInPos, moveOutPos, scaleItemWhenSuccssAttach))

}  // namespace ZM::LK::LessonModulize
