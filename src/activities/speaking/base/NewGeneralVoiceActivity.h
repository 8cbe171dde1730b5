#pragma once

#include "activities/general/hints/TeachHintBehavior.h"
#include "engine/ui/Text.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "sound/SoundInfo.h"
#include "speech/recording/RecordManager.h"

namespace Inkleaf {

/// All that happens around the recording of a speaking activity. Who derives from it starts one with RecordConfig();
/// from then on it comes to its end by itself (docs/authoring/speaking.md):
///
///     OnRecordStart … OnRecordStop → OnRetry → OnRecordStart …
///                                  → OnRecordLogicEnd → FinishLogic → ShowActivityFinishVisual → the stars
///                                                                   → an open answer waits for a key
class NewGeneralVoiceActivity : public PracticeActivity {
 public:
  engine::Ref<TeachHintBehavior> teachHintBehavior;
  std::string questionStr;  // left out: the words of the sound
  engine::Ref<engine::SceneObject> questionSceneObject;
  engine::Ref<engine::Text> questionText;  // left out: that of the QuestionCard below
  engine::Asset<SoundInfo> questionSound;
  engine::Ref<RecordManager> recordManager;                       // left out: the first below
  engine::Ref<engine::SceneObject> originVisual, feedbackVisual;  // seen with the question, and with the answer
  engine::Asset<SoundInfo> finalFeedbackSound;
  bool playRetrySound = false;  // Zumo asks "are you sure?" before the prompt
  float maxRecordTime = 60;

  void Initialize() override;
  /// Waits for the recording that goes with the result.
  void CheckRewardAndFinish() override;
  void Skip(SkippableType type) override;

 protected:
  virtual void InitializeUI();
  void StartPractice() override;
  virtual void PlayStarSpot();
  virtual void StopStarSpot();
  /// So many seconds, and anew with each tap on the question's key.
  engine::Routine WaitForQuestionSoundEnd(float soundInfoLength);
  virtual void OnVoiceButtonTapped(float soundInfoLength);

  // The recording.
  /// Calls the operations below, and grants no retry.
  RecordManagerConfig RecordConfig(RecordType type);
  virtual bool ForceHasNoCorrectAnswer() const { return false; }
  virtual void OnRecordStart();
  virtual void OnSilentStart() {}
  virtual void OnSilentStop() {}
  virtual void OnKeyWordHit(const std::string&) {}
  virtual bool CanStopByButton() { return true; }
  virtual void OnRecordStop();
  virtual bool CheckCanPassCallback() { return false; }
  virtual void OnRecordLogicEnd() { Start(FinishLogic()); }
  void SetTeachHintConfig() override;
  /// In half a minute the finger shows the key, where there is a teaching hint.
  void ScheduleTeachHint();

  // A second try.
  virtual engine::Routine OnRetry(engine::Callback<> recordAgain);
  virtual engine::Routine PlayRetryAnimation();
  /// Answers how many seconds it takes.
  virtual float PlayPromptSound() { return 0; }

  // The end.
  virtual engine::Routine FinishLogic();
  engine::Routine NoAnswerFinish();
  virtual engine::Routine ShowActivityFinishVisual();
  /// True: no jingle and no praise come before ChangeVisualForFeedback.
  virtual bool OverrideChangeVisualOnFinish() const { return !feedbackVisual; }
  virtual engine::Routine ChangeVisualForFeedback();
  virtual void HideFeedbackText() {}
  bool IsVoiceActivity() const override { return true; }
  std::vector<std::uint8_t> GetVoiceData() override { return Recorder().VoiceRecordingData(); }
  void ShowRetryUI() override { recordManager->RecordUI().ShowFinishVisual(false); }

  // Once more, from the question on.
  engine::Routine RestartGame() override;
  virtual void ResetVisualForRestartGame();
  virtual void ResetReadingData() {}
  virtual engine::Routine PlayRestartGameTransition();

  RecordingComponent& Recorder() const { return recordManager->RecordingComp(); }

  bool restartsInTheDark = false;  // the stage is dimmed while the clock winds back

 private:
  /// What the record view's keys and a skip mean right now.
  enum class Turn { Speaking, OpenAnswerHeard, Over };

  void OnFinishKey();
  void OnRestartKey();
  engine::Routine Think();
  void StopThinking();

  Turn turn = Turn::Over;
  double questionEnd = 0;
  engine::RoutineHandle retrying, thinking;
};
ENGINE_DESCRIBE(NewGeneralVoiceActivity, (PracticeActivity),
                (teachHintBehavior, questionStr, questionSceneObject, questionText, questionSound, recordManager,
                 originVisual, feedbackVisual, finalFeedbackSound, playRetrySound, maxRecordTime))

}  // namespace Inkleaf
