#pragma once

#include "activities/general/attach/AttachInjecters.h"
#include "activities/general/attach/GeneralAttachActivity.h"
#include "lesson/sound/QueueSound.h"

// Exercises that an author fills by hand, in which things go to the places that take them.
namespace ZM::LK::Lesson {

/// A treat without a question, and the steps that all of these play at their start and end: activities/Presents.
class RewardMatchingActivity : public GeneralAttachActivity {
 public:
  // Those of the end are started twice: when all is placed, and again before the reward.
  Inkleaf::CommonUtils::FinishListeners onStartCallbackList, onFinishCallbackList;

 protected:
  void StartPractice() override;
  void OnFinish() override;
  virtual engine::Routine CorFinishLogic();
  void RestartFinishCallbacks() const { Inkleaf::CommonUtils::DoMultiStartInteract(onFinishCallbackList); }

 private:
  engine::Routine End();
};
ENGINE_DESCRIBE(RewardMatchingActivity, (GeneralAttachActivity), (onStartCallbackList, onFinishCallbackList))

/// Pairs of pictures in two rows. A while after the question a sign shows the first pair: activities/MatchingPairs.
class MatchingActivity : public RewardMatchingActivity {
 public:
  using Sound = DataInjecterNS::Sound;
  struct MatchingData {
    std::string questionText;  // left out: the words of the sound
    Sound questionSound, rewardSound;
    Core::QueueSound questionSoundList;  // where there is no questionSound
    std::vector<DataInjecterNS::AttachDataInjecter::MatchingVisual> visuals;
  };

  MatchingData matchingData;
  DataInjecterNS::AttachDataInjecter::MatchingUI matchingUi;
  engine::Ref<engine::SceneObject> signTemplate;  // may be missing

 protected:
  void CreateExtraSceneObject() override;
  void StartPractice() override;
  AttachResult CheckAttachResult(LessonDragItem& item, LessonAttachArea*& area) override;
  engine::Routine CorFinishLogic() override;
  /// The question falls silent for it.
  engine::Routine PlayRewardSound();

 private:
  engine::Routine ShowSign(float questionSeconds);

  engine::Ref<engine::SceneObject> signSceneObject;
  engine::RoutineHandle showSignCor;
};
ENGINE_DESCRIBE(MatchingActivity::MatchingData, (),
                (questionText, questionSound, rewardSound, questionSoundList, visuals))
ENGINE_DESCRIBE(MatchingActivity, (RewardMatchingActivity), (matchingData, matchingUi, signTemplate))

/// The same with targets and things in the template, several for each target: activities/Gathering.
class MatchingActivityCustomized : public MatchingActivity {
 public:
  struct MatchingDataCustom : DataInjecterNS::CustomAttachInjecter::MatchingDataCustom {
    // For a tangram.
    engine::Ref<engine::SceneObject> tangramArea;
    engine::Ref<Inkleaf::EffectPlayer> effect;
  };

  MatchingDataCustom matchingDataCustom;

 protected:
  void CreateExtraSceneObject() override;
};
ENGINE_DESCRIBE(MatchingActivityCustomized::MatchingDataCustom,
                (DataInjecterNS::CustomAttachInjecter::MatchingDataCustom), (tangramArea, effect))
ENGINE_DESCRIBE(MatchingActivityCustomized, (MatchingActivity), (matchingDataCustom))

/// The things are the parts of one, which slides to the middle when it is whole: activities/Building.
class TangramMatchingActivity : public MatchingActivityCustomized {
 public:
  TangramMatchingActivity() { correctSound = "LK_SFX_(onomatopoeia)DongDing"; }

 private:
  engine::Routine CorFinishLogic() override;
};
ENGINE_DESCRIBE(TangramMatchingActivity, (MatchingActivityCustomized), ())

/// A step that puts a thing in its place, where that takes it. Nobody waits for it.
class AttachDragItemBehaviour : public Core::FinishListener {
 public:
  engine::Ref<LessonDragItem> lessonDragItem;
  engine::Ref<LessonAttachArea> lessonAttachArea;

  void StartInteract(FinishCallback) override;
};
ENGINE_DESCRIBE(AttachDragItemBehaviour, (Core::FinishListener), (lessonDragItem, lessonAttachArea))

}  // namespace ZM::LK::Lesson
