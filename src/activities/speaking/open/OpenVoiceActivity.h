#pragma once

#include "activities/general/parts/PlayVoiceButton.h"
#include "activities/speaking/base/RecordComponentActivity.h"
#include "activities/speaking/open/ExtraUI.h"
#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/runner/modules/LessonModule.h"
#include "speech/stars/StarCallback.h"

namespace Inkleaf {

class ModulizeOpenVoiceDataInjecter;
class StickAndTalkLessonModule;

/// The content of an open question, in its template or in a loader.
struct OpenVoiceQuestion : ExtraUI {
  std::string question;  // default: the text of the sound
  SoundAsset questionSound, rewardSound, promptSound;
  PictureAsset background;
  ScoreStandard scoreStandard;
  VoiceStar::StarCallback scoreCallback = VoiceStar::StarCallback::UseStarCallback2;
  VoiceStar::StarCallback2 scoreCallback2 = VoiceStar::StarCallback2::Default;
};
ENGINE_DESCRIBE(OpenVoiceQuestion, (ExtraUI),
                (question, questionSound, rewardSound, promptSound, background, scoreStandard, scoreCallback,
                 scoreCallback2))

/// The child hears a question, starts and ends the answer with a button, and may hear it and try again before
/// continuing.
class OpenVoiceActivity : public RecordComponentActivity, public OpenVoiceQuestion {
 public:
  using TapChecker = ZM::LK::Core::TapChecker;

  engine::Ref<engine::SceneObject> recordView, finishView, questionSceneObject, soundWave;
  engine::Ref<engine::Text> questionText, recordTimeText;
  engine::Ref<PlayVoiceButton> voiceButton;
  engine::Ref<TapChecker> recordButton, stopButton, finishButton, retryButton, playRecordButton;
  engine::Ref<engine::Picture> picture;
  std::vector<engine::Ref<ZM::LK::Core::SVGAnimator>> soundWaveAnim;  // with the clips Idle and Shaking
  float defaultRecordTime = 90;

  void Setup(const OpenVoiceQuestion& given);
  /// Asks the question of a sticker game.
  void Setup(const StickAndTalkLessonModule& module);
  /// Changes to the question that follows the sticker game, while the activity is running.
  void SetupForOpenVoicePart(const StickAndTalkLessonModule& module);
  void Initialize() override;
  void DoStart() override;
  int GetStarNum() override;
  void CheckRewardAndFinish() override;

 protected:
  void StartPractice() override;
  std::string SpokenQuestion() const override;
  float PlayQuestionSound() { return voiceButton ? voiceButton->PlaySound() : 0; }

  void OnRecordButtonTap();
  /// Does nothing within the first second.
  void OnStopButtonTap();
  void StartRecord();
  void StopRecord();
  /// Called when the speech service has ended the recording.
  virtual void OnFinish() { StopRecord(); }

  virtual void OnPlayRecordButtonTap();
  virtual void OnRetryButtonTap();
  virtual void OnFinishButtonTap();
  virtual engine::Routine CorFinishLogic();

  void PlayRecording(bool whole = false);
  void StopPlayRecording();
  /// Starts or stops the animation of the playRecordButton.
  void ChangeRecordView(bool on);

 private:
  enum class Screen { Question, Recording, Recorded, Over };

  void ShowQuestion();
  void Show(Screen next);
  engine::Routine StartCountDownTime(float questionLength);
  engine::Routine PaintVoice();
  ModulizeOpenVoiceDataInjecter* Cards() const;

  Screen screen = Screen::Question;
  double startRecordTime = 0;
  engine::RoutineHandle painting;
};
ENGINE_DESCRIBE(OpenVoiceActivity, (RecordComponentActivity, OpenVoiceQuestion),
                (recordView, finishView, questionSceneObject, soundWave, questionText, recordTimeText, voiceButton,
                 recordButton, stopButton, finishButton, retryButton, playRecordButton, picture, soundWaveAnim,
                 defaultRecordTime))

}  // namespace Inkleaf
