#pragma once

#include "engine/routine/HearsRoutineErrors.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/runner/activity/UtilsHolderActivity.h"
#include "lesson/runner/practice/ContentInOut.h"
#include "lesson/runner/practice/DataInjecter.h"
#include "lesson/runner/practice/SkipStack.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace LK::Core {
struct LKCourseExerciseData;
}

namespace Inkleaf {

class FirstTimeFlag;
class HelpingHand;
class LessonModule;

/// The rules for the scores that give three and two stars.
enum class RewardJudge { Custom, GeneralTap, GeneralAttach, Jigsaw, Voice };
ENGINE_DESCRIBE_ENUM(RewardJudge, Custom, GeneralTap, GeneralAttach, Jigsaw, Voice)

/// The choices offered while the stars are shown.
enum class RetryOffer { None, Finish, FinishOrRestart };
ENGINE_DESCRIBE_ENUM(RetryOffer, None, Finish, FinishOrRestart)

/// The base class of all exercises. An exercise appears on the stage, lets the child practise, stores the result,
/// gives stars, and leaves:
///
///     Initialize … DoStart → StartPractice … CheckRewardAndFinish → stars → ShowRetryUI
///       → ChooseFinish → OnTransitionIn
///       → ChooseRestart → RestartGame → ResetGame → StartPractice
///
/// A game overrides Initialize and StartPractice, each calling the base first, and GetScore. When the child has
/// finished, it calls CheckRewardAndFinish. docs/authoring/practice.md has an example. The object may be destroyed at
/// any moment.
class PracticeActivity : public ZM::LK::Core::UtilsHolderActivity,
                         public ZM::LK::Core::SendsCompEvents,
                         public ISkippable,
                         public engine::HearsRoutineErrors {
 public:
  engine::Ref<engine::SceneObject> visual;  // contains everything visible; shown while the activity runs
  bool allowMultiTouch = false;
  bool skipActivity = false;  // finishes as soon as it starts

  engine::Ref<ContentInOut> contentInOut;
  bool playContentIn = false;
  bool playContentOut = false;
  engine::Ref<ZM::LK::Core::InteractBehaviourTrigger> onStartPractice;  // played before the practice
  engine::Ref<ZM::LK::Core::InteractBehaviourTrigger> onEndPractice;    // played after it
  bool FinishWithTransitionIn = false;                                  // ends behind a cover
  bool FinishWithZumoHead = false;                                      // and uses Zumo's head as the cover
  bool fadesInAndOut = false;  // for activities over a film, which no cover hides

  bool doReward = true;  // doReward and uploadData come from the lesson module, if there is one
  bool uploadData = false;
  RewardJudge rewardJudgeType = RewardJudge::Custom;
  float scoreJudgeValueA = 1;     // Custom: the lowest score for three stars
  float scoreJudgeValueB = 0.5f;  // and for two stars
  bool rewardShowZumo = true;
  int version = 0;  // of the spoken praise: 0 praises any result, 1 only a streak, others nothing
  RetryOffer retryOffer = RetryOffer::Finish;
  /// Seconds until a finger shows the first move to a child who hesitates. If negative, HelpingHand::kFirst applies.
  float teachesAfter = -1;

  PracticeActivity();
  ~PracticeActivity() override;

  /// Ends the practice. Further calls are ignored until the next practice.
  virtual void CheckRewardAndFinish();
  /// Calls OnFinishLogic of the data injecter, if there is one, and then CheckRewardAndFinish.
  virtual void FinishLogicThenReward();
  virtual int GetStarNum();

  // The child's choice. Only valid while the choices are shown.
  virtual void ChooseFinish();
  virtual void ChooseRestart();

  void SendCompEvent(CompEvent event) override;
  /// Adds the child components below this object. Needed for those created after Initialize.
  void AddExtralChildCompnent(engine::SceneObject& extra);
  void ToggleVisual(bool enable);
  /// Returns the lesson module that filled this activity or its data injecter; null if the content is in the template.
  const LessonModule* Module() const;
  /// From StartPractice until the child has finished.
  bool IsPractising() const { return step == Step::Practice; }
  /// Whether it is the child's turn: during the practice, or while the choices are shown.
  bool AwaitsChild() const { return step == Step::Practice || step == Step::Offer; }

  /// Lets a finger show the next move after this many seconds, once nobody speaks: for a child who is new to the game,
  /// or doesn't know where to put what it has picked up. Valid from StartPractice on.
  void TeachAfter(float seconds);
  /// Call it after a mistake. When the wrong thing has said its word, the child hears again what is looked for.
  void AskAfterMistake();
  // These two are for the HelpingHand.
  /// Says again what the child has to do. Returns the length in seconds; 0 if there is nothing to say.
  virtual float AskAgain();
  /// How many times the question is only repeated before a finger shows the next move.
  virtual int AsksBeforeShowing() const { return 0; }

  virtual bool IsFirstTimeDoActivity();
  virtual void SetAlreadyDoActivity();

  void Skip(SkippableType type) override;
  SkippableType SkipType() const override { return SkippableType::Sub; }

  void Initialize() override;
  void DoStart() override;
  void DoToggleEnable(bool enable) override;
  void OnRoutineFailed() override;
  void DoFinish() override;

 protected:
  /// Called by Initialize before the child components are collected.
  virtual void CreateExtraSceneObject() {}
  /// The child's turn begins: after the start, and after each restart.
  virtual void StartPractice();
  /// StartPractice calls it for the first question. Call it for each further one, or the child is helped too soon.
  void BeginQuestion();
  virtual float GetScore() { return 1; }

  virtual void UploadActivityData();
  ::LK::Core::LKCourseExerciseData GetUpLoadData(int questionIndex);
  /// Whether GetVoiceData is uploaded with the result, if there is no module.
  virtual bool IsVoiceActivity() const { return false; }
  virtual std::vector<std::uint8_t> GetVoiceData() { return {}; }
  /// What the child was asked to say. Parents read it beside the recording.
  virtual std::string SpokenQuestion() const { return {}; }

  /// Shows the stage's buttons. An activity with buttons of its own shows those, and connects them to ChooseFinish
  /// and ChooseRestart.
  virtual void ShowRetryUI();
  /// Plays the stage's alarm clock in the dark, resets the game meanwhile, and starts the practice again.
  engine::Routine RestartGame();
  /// Resets everything for another try.
  virtual void ResetGame() {}
  engine::Routine CorDoRestart();
  virtual engine::Routine PlayContentIn();

  void PassOver() override;
  /// Leaves without a result or reward.
  void FinishWithTransition();
  /// Called at the very end, behind the cover.
  virtual void OnTransitionIn();

  engine::Ref<DataInjecter> dataInjecter;
  /// If set, IsFirstTimeDoActivity is true until an activity of the same class and type has been finished.
  bool keepsFirstTimeFlag = false;
  double voiceStartTime = 0;  // in real seconds, set by activities that record
  double voiceTime = 0;

 private:
  enum class Step { Before, Practice, Reward, Offer, Restart, Finish, Leaving, Gone };
  class MultiTouchHold;

  /// Starts a part of the flow, and stops the one that is running.
  void Run(engine::Routine part);
  engine::Routine Enter();
  engine::Routine EndPractice();
  engine::Routine RewardWithStars();
  engine::Routine Leave();
  engine::Routine LeaveOnError(engine::Routine part);
  /// An activity with an error must not block the rest of the task.
  void GiveUp();
  /// Calls OnTransitionIn; the task continues even if that throws.
  void End();
  void EndOffer(Step chosen);
  void MarkDone();
  FirstTimeFlag FirstTime() const;
  void RefreshLessonModuleName() const;

  Step step = Step::Before;
  engine::RoutineHandle flow;
  int flowsBegun = 0;
  int firstQuestionIndex = 0;  // in its task
  std::vector<engine::Ref<ActivityChildComponent>> childComponentList;
  engine::Ref<HelpingHand> help;
  std::optional<double> practiceStartTime;
  std::unique_ptr<MultiTouchHold> multiTouch;
};
ENGINE_DESCRIBE(PracticeActivity, (ZM::LK::Core::UtilsHolderActivity),
                (visual, allowMultiTouch, skipActivity, contentInOut, playContentIn, playContentOut, onStartPractice,
                 onEndPractice, FinishWithTransitionIn, FinishWithZumoHead, doReward, uploadData, rewardJudgeType,
                 scoreJudgeValueA, scoreJudgeValueB, rewardShowZumo, version, retryOffer, teachesAfter,
                 CheckRewardAndFinish, ChooseFinish, ChooseRestart))

/// A step that only plays its start interaction.
class TriggerPracticeActivity : public PracticeActivity {
 public:
  void Initialize() override;

 protected:
  void StartPractice() override;
};
ENGINE_DESCRIBE(TriggerPracticeActivity, (PracticeActivity), ())

}  // namespace Inkleaf
