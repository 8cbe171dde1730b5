#include "activities/speaking/base/NewGeneralVoiceActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "common/log/LKLogger.h"
#include "common/math/MathTools.h"
#include "lesson/props/tweens/DarkMask.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/sound/SoundNameConst.h"
#include "lesson/stage/LessonUtils.h"

namespace Inkleaf {

using namespace engine;
using namespace ZM::LK::Core;

namespace {
LessonUtils& Stage() { return *Ref(LessonUtils::Instance()); }
}  // namespace

void NewGeneralVoiceActivity::Initialize() {
  uploadData = true;
  PracticeActivity::Initialize();
  if (!recordManager) recordManager = Object().GetBelow<RecordManager>(Include::Inactive);
  if (const auto* card = Object().GetBelow<QuestionCard>(Include::Inactive); card && !questionText) {
    questionText = card->text;
  }
  recordManager->Initialize();
  recordManager->onTapFinishButton = Bind(this, &NewGeneralVoiceActivity::OnFinishKey);
  recordManager->onTapRestartGame = Bind(this, &NewGeneralVoiceActivity::OnRestartKey);
  InitializeUI();
}

std::string NewGeneralVoiceActivity::SpokenQuestion() const { return TextOrWords(questionStr, questionSound); }

void NewGeneralVoiceActivity::InitializeUI() {
  const std::string words = TextOrWords(questionStr, questionSound);
  if (words.empty() && questionSceneObject) questionSceneObject->SetActive(false);
  if (!words.empty() && questionText) questionText->SetText(words);
}

void NewGeneralVoiceActivity::StartPractice() {
  turn = Turn::Speaking;
  voiceTime = 0;
  PracticeActivity::StartPractice();
  TeachAfter(30);  // a child may think before it speaks
}

void NewGeneralVoiceActivity::PlayStarSpot() { Stage().ToggleStarSpot(true); }
void NewGeneralVoiceActivity::StopStarSpot() { Stage().ToggleStarSpot(false); }

Routine NewGeneralVoiceActivity::WaitForQuestionSoundEnd(float soundInfoLength) {
  questionEnd = Time::Now() + soundInfoLength;
  co_await Until([this] { return Time::Now() >= questionEnd; });
}

void NewGeneralVoiceActivity::OnVoiceButtonTapped(float soundInfoLength) {
  questionEnd = Time::Now() + soundInfoLength;
}

// The recording.

RecordManagerConfig NewGeneralVoiceActivity::RecordConfig(RecordType type) {
  using Self = NewGeneralVoiceActivity;
  return {.onRecordStart = Bind(this, &Self::OnRecordStart),
          .onRecordStop = Bind(this, &Self::OnRecordStop),
          .onRecordLogicEnd = Bind(this, &Self::OnRecordLogicEnd),
          .timeOut = maxRecordTime,
          .checkCanPassCallback = [this] { return CheckCanPassCallback(); },
          .recordType = type,
          .onRetry = Bind(this, [this](const Callback<>& again) { retrying = Start(OnRetry(again)); }),
          .forceHasNoCorrectAnswer = ForceHasNoCorrectAnswer(),
          .silentStartCallback = Bind(this, &Self::OnSilentStart),
          .silentStopCallback = Bind(this, &Self::OnSilentStop),
          .onKeyWordHit = Bind(this, &Self::OnKeyWordHit),
          .canStopByButton = [this] { return CanStopByButton(); }};
}

void NewGeneralVoiceActivity::OnRecordStart() { voiceStartTime = Time::UnscaledNow(); }

void NewGeneralVoiceActivity::OnRecordStop() { voiceTime = Time::UnscaledNow() - voiceStartTime; }

// A second try.

Routine NewGeneralVoiceActivity::OnRetry(Callback<> recordAgain) {
  SendCompEvent(CompEvent::RecordStart);  // no sound button works until the next recording has ended
  co_await PlayRetryAnimation();
  recordAgain();
}

Routine NewGeneralVoiceActivity::PlayRetryAnimation() {
  thinking = Start(Think());
  co_await Seconds(0.3);
  if (playRetrySound) co_await Seconds(ActivitySoundManager::PlaySound(SoundNameConst::Record_RetrySound));
  const float prompt = PlayPromptSound();
  co_await Seconds(std::max(prompt - 1, 1.f));  // the bubble has opened by then
  Stage().PlayZumoThinkingAnim("Disappear");
  co_await Seconds(std::min(prompt, 1.f));
  StopThinking();
  co_await Seconds(0.5);
}

/// Darkens the stage, and shows Zumo thinking, until StopThinking is called.
Routine NewGeneralVoiceActivity::Think() {
  ZumoHolder& zumo = *Stage().zumoHolder;
  Stage().darkMask->Show();
  zumo.LoadAnimal();
  zumo.PlayAnimalAnimation("JumpIn", 0.1f, HolderState::Middle);
  co_await Seconds(0.3);
  Stage().PlayZumoThinkingAnim("Start");
  CallAfter(0.84, Bind(this, [this] {
              if (thinking) Stage().PlayZumoThinkingAnim("Idle");
            }));

  std::vector<std::string> moves = {"Thinking", "Thinking_2", "Thinking_Look", "Thinking_Look_2"};
  MathTools::DoShuffle(moves);
  for (std::size_t i = 0;; i = (i + 1) % moves.size()) {
    zumo.PlayAnimalAnimation(moves[i]);
    co_await Seconds(0.3);
    co_await zumo.Animal()->IsPlayingAnim(moves[i]);
  }
}

void NewGeneralVoiceActivity::StopThinking() {
  thinking.Stop();
  Stage().zumoHolder->PlayAnimalAnimation("JumpOut", 0.1f, HolderState::Middle);
  Stage().darkMask->Hide();
}

// The end.

Routine NewGeneralVoiceActivity::FinishLogic() {
  LKLogger::Log("Finish Record");
  turn = recordManager->HasCorrectAnswer() ? Turn::Over : Turn::OpenAnswerHeard;
  if (turn == Turn::OpenAnswerHeard && Recorder().readingTime == 0) TeachAfter(5);  // a silent child has waited already
  if (turn == Turn::Over) co_await Praise();
}

void NewGeneralVoiceActivity::OnFinishKey() {
  if (turn == Turn::OpenAnswerHeard) {
    Start(NoAnswerFinish());
  } else {
    ChooseFinish();
  }
}

Routine NewGeneralVoiceActivity::NoAnswerFinish() {
  turn = Turn::Over;
  if (doReward) LKLogger::LogError("无答案的题的doReward==true!  " + Object().Name());
  co_await Praise();
}

Routine NewGeneralVoiceActivity::Praise() {
  SendCompEvent(CompEvent::PracticeEnd);  // stops the sound buttons
  co_await ShowActivityFinishVisual();
  StopStarSpot();
  CheckRewardAndFinish();
}

Routine NewGeneralVoiceActivity::ShowActivityFinishVisual() {
  if (!OverrideChangeVisualOnFinish()) {
    GeneralSoundPlayer::PlaySound("LK_SFX_Right02");
    Stage().PlayCelebrateEffect(glm::vec3(0));
    co_await Seconds(RewardSystem::Instance().PlayRewardSound(recordManager->HasCorrectAnswer() ? GetStarNum() : 3));
  }
  co_await ChangeVisualForFeedback();
  if (finalFeedbackSound) co_await Seconds(ActivitySoundManager::Play(finalFeedbackSound));
  HideFeedbackText();
}

Routine NewGeneralVoiceActivity::ChangeVisualForFeedback() {
  if (!feedbackVisual) co_return;
  if (originVisual) Tween::Scale(*originVisual, 0.f, 0.3);
  Tween::Scale(*feedbackVisual, 1.f, 0.7).Ease(Ease::OutBack);
  co_await Seconds(0.8);
}

void NewGeneralVoiceActivity::CheckRewardAndFinish() {
  turn = Turn::Over;
  Recorder().WhenStored(Bind(this, [this] { PracticeActivity::CheckRewardAndFinish(); }));
}

void NewGeneralVoiceActivity::Skip(SkippableType type) {
  if (recordManager->RecordUI().IsFinishViewShown()) return recordManager->OnFinishButtonTap();
  if (!IsPractising()) return PracticeActivity::Skip(type);
  if (turn != Turn::Speaking) return;  // the answer is already being handled
  if (retrying) {
    retrying.Stop();
    SendCompEvent(CompEvent::RecordEnd);
  }
  if (thinking) {
    Stage().PlayZumoThinkingAnim("Disappear");
    StopThinking();
  }
  recordManager->SkipRecord();
}

// Restart.

void NewGeneralVoiceActivity::OnRestartKey() {
  if (std::exchange(turn, Turn::Over) == Turn::OpenAnswerHeard) {
    Start(RestartGame());
  } else {
    ChooseRestart();
  }
}

void NewGeneralVoiceActivity::ResetGame() {
  ResetVisualForRestartGame();
  ResetReadingData();
}

void NewGeneralVoiceActivity::ResetVisualForRestartGame() {
  if (feedbackVisual) {
    feedbackVisual->transform.SetLocalScale(glm::vec3(0));
    if (originVisual) Tween::Scale(*originVisual, 1.f, 0.3);
  }
}

}  // namespace Inkleaf
