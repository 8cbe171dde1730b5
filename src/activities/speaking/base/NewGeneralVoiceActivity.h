#pragma once

#include "engine/ui/Text.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "sound/SoundInfo.h"
#include "speech/recording/RecordManager.h"

namespace Inkleaf {

/// The base of activities with a recording. The subclass starts one with RecordConfig(); everything after that runs
/// by itself (docs/authoring/speaking.md):
///
///     OnRecordStart … OnRecordStop → OnRetry → OnRecordStart …
///                                  → OnRecordLogicEnd → FinishLogic → ShowActivityFinishVisual → the stars
///                                                                  → an open answer waits for a button
class NewGeneralVoiceActivity : public PracticeActivity {
 public:
  std::string questionStr;  // default: the text of the sound
  engine::Ref<engine::SceneObject> questionSceneObject;
  engine::Ref<engine::Text> questionText;  // default: that of the QuestionCard below
  engine::Asset<SoundInfo> questionSound;
  engine::Ref<RecordManager> recordManager;         // default: the first below
  engine::Ref<engine::SceneObject> originVisual;    // shown with the question
  engine::Ref<engine::SceneObject> feedbackVisual;  // grows with the answer; has the scale 0 in the template
  engine::Asset<SoundInfo> finalFeedbackSound;
  bool playRetrySound = false;  // Zumo asks "are you sure?" before the prompt
  float maxRecordTime = 60;

  void Initialize() override;
  /// Waits until the recording can be uploaded with the result.
  void CheckRewardAndFinish() override;
  void Skip(SkippableType type) override;
  /// An open answer isn't asked for again while its buttons wait, because nobody would listen.
  float AskAgain() override { return turn == Turn::OpenAnswerHeard ? 0 : PracticeActivity::AskAgain(); }

 protected:
  virtual void InitializeUI();
  void StartPractice() override;
  virtual void PlayStarSpot();
  virtual void StopStarSpot();
  /// Waits so many seconds, starting again with each tap on the question's button.
  engine::Routine WaitForQuestionSoundEnd(float soundInfoLength);
  virtual void OnVoiceButtonTapped(float soundInfoLength);

  // The recording.
  /// Calls the methods below, without a retry.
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

  // A second try.
  virtual engine::Routine OnRetry(engine::Callback<> recordAgain);
  virtual engine::Routine PlayRetryAnimation();
  /// Plays the prompt, and returns its length in seconds.
  virtual float PlayPromptSound() { return 0; }

  // The end.
  virtual engine::Routine FinishLogic();
  engine::Routine NoAnswerFinish();
  virtual engine::Routine ShowActivityFinishVisual();
  /// Whether to skip the jingle and the praise before ChangeVisualForFeedback.
  virtual bool OverrideChangeVisualOnFinish() const { return !feedbackVisual; }
  virtual engine::Routine ChangeVisualForFeedback();
  virtual void HideFeedbackText() {}
  bool IsVoiceActivity() const override { return true; }
  std::vector<std::uint8_t> GetVoiceData() override { return Recorder().VoiceRecordingData(); }
  std::string SpokenQuestion() const override;
  void ShowRetryUI() override { recordManager->RecordUI().ShowFinishVisual(false); }

  // Another try, starting with the question.
  void ResetGame() override;
  virtual void ResetVisualForRestartGame();
  virtual void ResetReadingData() {}

  RecordingComponent& Recorder() const { return recordManager->RecordingComp(); }

 private:
  /// The current effect of the record view's buttons and of a skip.
  enum class Turn { Speaking, OpenAnswerHeard, Over };

  engine::Routine Praise();
  void OnFinishKey();
  void OnRestartKey();
  engine::Routine Think();
  void StopThinking();

  Turn turn = Turn::Over;
  double questionEnd = 0;
  engine::RoutineHandle retrying, thinking;
};
ENGINE_DESCRIBE(NewGeneralVoiceActivity, (PracticeActivity),
                (questionStr, questionSceneObject, questionText, questionSound, recordManager, originVisual,
                 feedbackVisual, finalFeedbackSound, playRetrySound, maxRecordTime))

}  // namespace Inkleaf
