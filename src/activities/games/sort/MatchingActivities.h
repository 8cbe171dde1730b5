#pragma once

#include "activities/general/attach/AttachInjecters.h"
#include "activities/general/attach/GeneralAttachActivity.h"
#include "lesson/sound/QueueSound.h"

// Exercises with their content in the template, in which things are dragged to the places that accept them.
namespace ZM::LK::Lesson {

/// An exercise without a question: activities/Presents. The steps at the start and end are also used by the subclasses.
class RewardMatchingActivity : public GeneralAttachActivity {
 public:
  // onFinishCallbackList is started twice: when everything is placed, and again before the reward.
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

/// Pairs of pictures in two rows. A while after the question a finger shows the first pair: activities/MatchingPairs.
class MatchingActivity : public RewardMatchingActivity {
 public:
  using Sound = DataInjecterNS::Sound;
  struct MatchingData {
    std::string questionText;  // default: the text of the sound
    Sound questionSound, rewardSound;
    Core::QueueSound questionSoundList;  // used if there is no questionSound
    std::vector<DataInjecterNS::AttachDataInjecter::MatchingVisual> visuals;
  };

  MatchingData matchingData;
  DataInjecterNS::AttachDataInjecter::MatchingUI matchingUi;

 protected:
  void CreateExtraSceneObject() override;
  void StartPractice() override;
  engine::Routine CorFinishLogic() override;
  /// Stops the question first.
  engine::Routine PlayRewardSound();
};
ENGINE_DESCRIBE(MatchingActivity::MatchingData, (),
                (questionText, questionSound, rewardSound, questionSoundList, visuals))
ENGINE_DESCRIBE(MatchingActivity, (RewardMatchingActivity), (matchingData, matchingUi))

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

/// The things are the parts of a picture, which moves to the middle when it is complete: activities/Building.
class TangramMatchingActivity : public MatchingActivityCustomized {
 public:
  TangramMatchingActivity() { correctSound = "LK_SFX_(onomatopoeia)DongDing"; }

 private:
  engine::Routine CorFinishLogic() override;
};
ENGINE_DESCRIBE(TangramMatchingActivity, (MatchingActivityCustomized), ())

/// A step that moves a thing to an area, if the area accepts it. The chain doesn't wait for it.
class AttachDragItemBehaviour : public Core::FinishListener {
 public:
  engine::Ref<LessonDragItem> lessonDragItem;
  engine::Ref<LessonAttachArea> lessonAttachArea;

  void StartInteract(FinishCallback) override;
};
ENGINE_DESCRIBE(AttachDragItemBehaviour, (Core::FinishListener), (lessonDragItem, lessonAttachArea))

}  // namespace ZM::LK::Lesson
