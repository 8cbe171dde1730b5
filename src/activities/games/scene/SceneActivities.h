#pragma once

#include "activities/games/scene/SceneAttachActivity.h"

namespace ZM::LK::LessonModulize {

/// There is one target, and one right thing.
class SceneSelectActivity : public SceneAttachActivity, public Inkleaf::Reads<Inkleaf::SceneSelectLessonModule> {
 public:
  engine::Ref<Inkleaf::QuestionTargetView> questionTargetView;

 private:
  void Read(const Inkleaf::SceneSelectLessonModule& module) override;
  engine::Routine Answer(engine::Ref<QuestionTargetView> target, engine::Ref<AttachItem> item) override;
  void ClearScene(bool covered) override { HideItems(true, covered); }
};
ENGINE_DESCRIBE(SceneSelectActivity, (SceneAttachActivity), (questionTargetView))

/// There is one target, and several right things. The target changes with each of them.
class SceneMultiSelectActivity : public SceneAttachActivity,
                                 public Inkleaf::Reads<Inkleaf::SceneMultiSelectLessonModule> {
 public:
  engine::Ref<Inkleaf::QuestionTargetView> questionTargetView;
  engine::Ref<engine::SceneObject> choiceItem_T;  // copied to show the result of a choice

 private:
  struct FeedbackChoice {
    engine::Ref<engine::SceneObject> picture;
    bool disappearAfterNewDrop;
  };

  void Read(const Inkleaf::SceneMultiSelectLessonModule& module) override;
  void OnNoOverlap(AttachItem& item) override {
    if (hintBehavior && !item.drag->WasOnlyTapped()) hintBehavior->CloseHint();
  }
  engine::Routine Answer(engine::Ref<QuestionTargetView> target, engine::Ref<AttachItem> item) override;
  void ShowChoiceFeedback(const SceneModule::ChoiceFeedback& feedback);
  void ClearScene(bool covered) override;

  std::vector<FeedbackChoice> feedbackChoices;
  std::size_t curFeedbackIndex = 0;
};
ENGINE_DESCRIBE(SceneMultiSelectActivity, (SceneAttachActivity), (questionTargetView, choiceItem_T))

/// Each thing has a target of its own.
class SceneMatchActivity : public SceneAttachActivity, public Inkleaf::Reads<Inkleaf::SceneMatchLessonModule> {
 public:
  engine::Ref<engine::SceneObject> questionTargetViewTemplate;

 private:
  void Read(const Inkleaf::SceneMatchLessonModule& module) override;
  engine::Routine Answer(engine::Ref<QuestionTargetView> target, engine::Ref<AttachItem> item) override;
};
ENGINE_DESCRIBE(SceneMatchActivity, (SceneAttachActivity), (questionTargetViewTemplate))

/// The child drags things to marked spots of the picture. They stay where they are dropped, but are moved inside the
/// mark.
class ScenePickActivity : public SceneAttachActivity, public Inkleaf::Reads<Inkleaf::ScenePickLessonModule> {
 public:
  engine::Ref<engine::SceneObject> questionTargetViewTemplate;  // without an attach point

  ScenePickActivity() { waitsForSuccess = false; }

 private:
  void Read(const Inkleaf::ScenePickLessonModule& module) override;
  std::string FirstTimeKey() const override { return lessonModule->activityType + "ScenePick"; }
  engine::Routine Answer(engine::Ref<QuestionTargetView> target, engine::Ref<AttachItem> item) override;
};
ENGINE_DESCRIBE(ScenePickActivity, (SceneAttachActivity), (questionTargetViewTemplate))

}  // namespace ZM::LK::LessonModulize
