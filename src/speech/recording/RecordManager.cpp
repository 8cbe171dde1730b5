#include "speech/recording/RecordManager.h"

#include "analytics/LKAnalytics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Pointers.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/SoundNameConst.h"
#include "lesson/touch/TapChecker.h"

namespace Inkleaf {

using engine::Bind;
using engine::Callback;
using engine::NextFrame;
using engine::Routine;
using engine::Time;

namespace {
constexpr double kPauseAtEnd = 1.2;      // seconds of silence after which an open answer may be finished
constexpr float kLongestBreath = 10;     // seconds after which it may be finished in a room that is never silent
constexpr float kShortestAnswer = 0.4f;  // seconds of voice; a word is longer than a cough
// Seconds after which a child that goes on speaking without a right word is answered.
constexpr float kLongestWord = 30, kLongestText = 40;
}  // namespace

RecordingComponent& RecordManager::RecordingComp() const { return Object().Need<RecordingComponent>(); }
RecordView& RecordManager::RecordUI() const { return Object().Need<RecordView>(); }

void RecordManager::Initialize() {
  RecordingComp().onHeardAll = Bind(this, &RecordManager::RecordEnd);
  RecordView& view = RecordUI();
  view.onStop = Bind(this, &RecordManager::OnStopButtonTap);
  view.onPlayRecord = Bind(this, &RecordManager::OnPlayRecordButtonTap);
  view.onFinish = Bind(this, &RecordManager::OnFinishButtonTap);
  view.onRetry = Bind(this, &RecordManager::OnRestartGameButtonTap);
}

// Starting.

void RecordManager::StartRead(std::vector<std::string> words, Callback<const KeywordHits&, float> scoreCallback,
                              RecordManagerConfig next) {
  if (IsRecording()) return;
  keywords = std::move(words);
  text.reset();
  RecordingComponent& ear = RecordingComp();
  ear.onKeyWordHit = Bind(this, [this, &ear, scoreCallback, onHit = next.onKeyWordHit](const std::string& word) {
    answering = 0;
    scoreCallback(ear.keywordHitDict, ear.readingTime);
    onHit(word);
  });
  Prepare(std::move(next), !keywords.empty());
}

void RecordManager::StartReadString(std::string readString, Callback<const EvaluationResult&> scoreCallback,
                                    Callback<int, int> poemCharacterHitCallback, RecordManagerConfig next) {
  if (IsRecording()) return;
  text = std::move(readString);
  RecordingComp().onTextResult = std::move(scoreCallback);
  RecordingComp().onCharacterHit = Bind(this, [this, onHit = std::move(poemCharacterHitCallback)](int at, int score) {
    answering = 0;
    onHit(at, score);
  });
  Prepare(std::move(next), !text->empty());
}

void RecordManager::Prepare(RecordManagerConfig next, bool hasAnswer) {
  config = std::move(next);
  hasCorrectAnswer = hasAnswer && !config.forceHasNoCorrectAnswer;
  RecordingComponent& ear = RecordingComp();
  ear.silentStartCallback = config.silentStartCallback;
  ear.silentStopCallback = config.silentStopCallback;
  ear.keywordHitDict.clear();
  ear.poemHitArr.clear();
  due = true;
  ear.WithPermission(Bind(this, &RecordManager::Record));
}

void RecordManager::Record() {
  if (!std::exchange(due, false)) return;
  began = Time::Now();
  config.onRecordStart();
  if (config.autoShowRecordVisual) RecordUI().StartAnim();
  if (text) {
    RecordingComp().ListenToText(*text);
  } else {
    RecordingComp().ListenForKeywords(keywords);
  }
  painting = Start(PaintVoice());
  watching = Start(Watch());
}

/// Ends the recording when the time is up, or when the child has been silent, or has said nothing right, for too long.
Routine RecordManager::Watch() {
  const RecordingComponent& ear = RecordingComp();
  bool beforePrompt = !hasCorrectAnswer;
  const float longestAnswer = text ? kLongestText : kLongestWord;
  float time = 0, silence = 0;
  answering = 0;
  while (true) {
    co_await NextFrame();
    time += Time::Delta();
    silence = ear.IsVolumeHigh() || RecordUI().IsCountingDown() ? 0 : silence + Time::Delta();
    const bool mayBeOver = silence > kPauseAtEnd || answering > kLongestBreath;
    if (!hasCorrectAnswer) RecordUI().OfferEnd(ear.readingTime > 0 && mayBeOver);
    if (time > config.timeOut) co_return End(false);
    if (ear.readingTime > 0) answering += Time::Delta();
    if (hasCorrectAnswer && config.stopWhenSlient && answering > longestAnswer) co_return End(false);
    if (beforePrompt) {
      if (silence <= ear.maxSilentPromptTime) continue;
      if (ear.readingTime > kShortestAnswer) co_return End(false);  // it has answered
      if (config.retryTime > 0) co_return End(true);
      beforePrompt = false;
      silence = 0;
    }
    if (silence > ear.maxSilentTime && (config.stopWhenSlient || !hasCorrectAnswer)) co_return End(false);
  }
}

/// Animates the sound wave. It follows a louder voice at once, and a quieter one after half a second.
Routine RecordManager::PaintVoice() {
  using enum SoundWaveState;
  const RecordingComponent& ear = RecordingComp();
  SoundWaveState shown = Idle;
  for (double held = 0;; co_await NextFrame()) {
    const int volume = ear.Volume();
    const SoundWaveState state = volume < ear.silentVolumeThreshold ? Idle
                                 : volume < 20                      ? SlightShaking
                                 : volume < 50                      ? Shaking
                                                                    : ViolentShaking;
    if (state < shown && Time::Now() < held + 0.5) continue;
    held = Time::Now();
    if (std::exchange(shown, state) != state) RecordUI().PlaySoundWaveAnim(state);
  }
}

// Ending.

std::optional<ZM::LK::Core::NextMove> RecordManager::FindNextMove() const {
  if (!IsRecording() || hasCorrectAnswer) return {};
  return ZM::LK::Core::NextMove::Tap(*RecordUI().stopButton);
}

void RecordManager::OnStopButtonTap() {
  if (!IsRecording() || (config.canStopByButton && !config.canStopByButton())) return;
  const RecordingComponent& ear = RecordingComp();
  const bool isWaiting = ear.readingTime == 0 && Time::Now() < began + secondsToBegin;
  const bool isSpeaking = hasCorrectAnswer && ear.IsVolumeHigh() && answering < secondsToBegin;
  if (isWaiting || isSpeaking) return RecordUI().Encourage();
  RecordUI().tapRecordButton = true;
  onStopPromptSound();
  ZM::LK::Core::ActivitySoundManager::PlaySound(ZM::LK::Core::SoundNameConst::RecordEnd);
  RecordEnd();
}

void RecordManager::RecordEnd() {
  if (IsRecording()) End(false);
}

void RecordManager::Stop() {
  watching.Stop();
  painting.Stop();
  RecordingComp().StopListening();
  config.onRecordStop();
  if (config.autoHideRecordVisual) HideRecordView();
}

void RecordManager::End(bool forPrompt) {
  Stop();
  judging = Start(Judge(forPrompt));
}

Routine RecordManager::Judge(bool forPrompt) {
  co_await RecordingComp().WaitForLastWords();
  const bool failed = hasCorrectAnswer ? config.checkCanPassCallback && !config.checkCanPassCallback() : forPrompt;
  if (failed && config.retryTime > 0) {
    --config.retryTime;
    RecordingComp().DiscardRecording();
    due = true;
    const Callback<> again = Bind(this, &RecordManager::Record);
    co_return config.onRetry ? config.onRetry(again) : again();
  }
  if (!hasCorrectAnswer) {
    RecordUI().ShowFinishVisual(true);
    if (RecordingComp().readingTime > 0) PlayRecording();  // else it is half a minute of silence
  }
  config.onRecordLogicEnd();
}

void RecordManager::SkipRecord() {
  due = false;
  judging.Stop();
  Stop();
  config.onRecordLogicEnd();
  OnFinishButtonTap();
}

// The finish view.

void RecordManager::PlayRecording() {
  playedAt = Time::Now();
  LKAnalytics::LogPlayRecord("RecordingComponent");
  RecordUI().ChangeRecordView(true);
  RecordingComp().PlayRecording(Bind(this, [this] { RecordUI().ChangeRecordView(false); }));
}

void RecordManager::OnPlayRecordButtonTap() {
  if (Time::Now() < playedAt + engine::Pointers::kDoubleTap)
    return;  // the second half of a double tap would silence it
  if (!RecordingComp().PlayingVoiceFile()) return PlayRecording();
  RecordingComp().StopPlayRecording();
  RecordUI().ChangeRecordView(false);
}

void RecordManager::OnFinishButtonTap() {
  LeaveFinishView();
  onTapFinishButton();
}

void RecordManager::OnRestartGameButtonTap() {
  LeaveFinishView();
  RecordUI().PlayRePlayEffect();
  onTapRestartGame();
}

void RecordManager::LeaveFinishView() {
  RecordingComp().StopPlayRecording();
  RecordUI().HideFinishVisual();
}

}  // namespace Inkleaf
