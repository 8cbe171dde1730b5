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
class LessonModule;

/// Which scores give three and two stars.
enum class RewardJudge { Custom, GeneralTap, GeneralAttach, Jigsaw, Voice };
ENGINE_DESCRIBE_ENUM(RewardJudge, Custom, GeneralTap, GeneralAttach, Jigsaw, Voice)

/// What the child may choose while its stars are shown.
enum class RetryOffer { None, Finish, FinishOrRestart };
ENGINE_DESCRIBE_ENUM(RetryOffer, None, Finish, FinishOrRestart)

/// One exercise of a task. It comes on the stage, lets the child practise, hands in the result, rewards, and leaves:
///
///     Initialize … DoStart → StartPractice … CheckRewardAndFinish → stars → ShowRetryUI → ChooseFinish →
///     OnTransitionIn
///                                  ↑____________________ ResetGame ← RestartGame ← ChooseRestart
///
/// A game overrides Initialize and StartPractice, each calling the base first, and GetScore; when the child is done it
/// calls CheckRewardAndFinish. docs/authoring/practice.md has an example. It may be destroyed at any moment.
class PracticeActivity : public ZM::LK::Core::UtilsHolderActivity,
                         public ZM::LK::Core::SendsCompEvents,
                         public ISkippable,
                         public engine::HearsRoutineErrors {
 public:
  engine::Ref<engine::SceneObject> visual;  // all that is seen, while it runs
  bool allowMultiTouch = false;
  bool skipActivity = false;  // it finishes as soon as it starts

  engine::Ref<ContentInOut> contentInOut;
  bool playContentIn = false;
  bool playContentOut = false;
  engine::Ref<ZM::LK::Core::InteractBehaviourTrigger> onStartPractice;  // played before the practice,
  engine::Ref<ZM::LK::Core::InteractBehaviourTrigger> onEndPractice;    // and after it
  bool FinishWithTransitionIn = false;                                  // it ends behind a cover,
  bool FinishWithZumoHead = false;                                      // and that is Zumo's head

  bool doReward = true;  // these two come from its module, where it has one
  bool uploadData = false;
  RewardJudge rewardJudgeType = RewardJudge::Custom;
  float scoreJudgeValueA = 1;     // Custom: the least score for three stars,
  float scoreJudgeValueB = 0.5f;  // and for two
  bool rewardShowZumo = true;
  int version = 0;  // of the praise: 0 for any result, 1 only for a streak, others none
  RetryOffer retryOffer = RetryOffer::Finish;

  PracticeActivity();
  ~PracticeActivity() override;

  /// The child is done. Counts once for each practice.
  virtual void CheckRewardAndFinish();
  /// The same after the data injecter, where there is one, has had its say.
  void FinishLogicThenReward();
  virtual int GetStarNum();

  // The child's answers to the offer. They count only while it stands.
  virtual void ChooseFinish();
  virtual void ChooseRestart();

  void SendCompEvent(CompEvent event) override;
  /// For child components that are made after Initialize: all below this object take part from now on.
  void AddExtralChildCompnent(engine::SceneObject& extra);
  void ToggleVisual(bool enable);
  /// That which it has read, or else its data injecter; none where it is filled by hand.
  const LessonModule* Module() const;
  /// From StartPractice until the child is done.
  bool IsPractising() const { return step == Step::Practice; }

  virtual bool IsFirstTimeDoActivity();
  virtual void SetAlreadyDoActivity();
  virtual void CanShowTeachHint(bool canShowTeachHint) { showTeachHint = canShowTeachHint; }

  void Skip(SkippableType type) override;
  SkippableType SkipType() const override { return SkippableType::Sub; }

  void Initialize() override;
  void DoStart() override;
  void DoToggleEnable(bool enable) override;
  void OnRoutineFailed() override;
  void DoFinish() override;

 protected:
  /// Within Initialize, before the child components are collected.
  virtual void CreateExtraSceneObject() {}
  virtual void SetTeachHintConfig() {}

  /// The child's turn begins: after the start, and after each restart.
  virtual void StartPractice();
  virtual float GetScore() { return 1; }

  virtual void UploadActivityData();
  ::LK::Core::LKCourseExerciseData GetUpLoadData(int questionIndex);
  /// Without a module, this says whether GetVoiceData goes with the result.
  virtual bool IsVoiceActivity() const { return false; }
  virtual std::vector<std::uint8_t> GetVoiceData() { return {}; }

  /// Shows the stage's keys. Who has keys of its own shows those, and wires them to ChooseFinish and ChooseRestart.
  virtual void ShowRetryUI();
  /// The stage's clock, ResetGame, CorDoRestart.
  virtual engine::Routine RestartGame();
  /// Puts all back for another try.
  virtual void ResetGame() {}
  engine::Routine CorDoRestart();
  virtual engine::Routine PlayContentIn();

  /// Leaves without result or reward.
  void FinishWithTransition();
  /// The very end, behind the cover.
  virtual void OnTransitionIn();

  engine::Ref<DataInjecter> dataInjecter;
  bool keepsFirstTimeFlag = false;  // IsFirstTimeDoActivity is true until one of its class and label was done
  bool isFirstTimeDoActivity = false;
  bool showTeachHint = false;
  double voiceStartTime = 0;  // real seconds, kept by those who record
  double voiceTime = 0;

 private:
  enum class Step { Before, Practice, Reward, Offer, Restart, Finish, Leaving, Gone };
  class MultiTouchHold;

  /// In place of the part that runs now.
  void Run(engine::Routine part);
  engine::Routine Enter();
  engine::Routine EndPractice();
  engine::Routine RewardWithStars();
  engine::Routine Leave();
  engine::Routine LeaveOnError(engine::Routine part);
  /// An activity that is broken must not keep the child from the rest of the task.
  void GiveUp();
  /// OnTransitionIn; the task goes on also where that throws.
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
  std::optional<double> practiceStartTime;
  std::unique_ptr<MultiTouchHold> multiTouch;
};
ENGINE_DESCRIBE(PracticeActivity, (ZM::LK::Core::UtilsHolderActivity),
                (visual, allowMultiTouch, skipActivity, contentInOut, playContentIn, playContentOut, onStartPractice,
                 onEndPractice, FinishWithTransitionIn, FinishWithZumoHead, doReward, uploadData, rewardJudgeType,
                 scoreJudgeValueA, scoreJudgeValueB, rewardShowZumo, version, retryOffer, CheckRewardAndFinish,
                 ChooseFinish, ChooseRestart))

/// A step that only plays its start interaction.
class TriggerPracticeActivity : public PracticeActivity {
 public:
  void Initialize() override;

 protected:
  void StartPractice() override;
};
ENGINE_DESCRIBE(TriggerPracticeActivity, (PracticeActivity), ())

}  // namespace Inkleaf
