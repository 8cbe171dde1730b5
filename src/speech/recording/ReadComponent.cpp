#include "speech/recording/ReadComponent.h"

#include "common/tasks/WaitForCallback.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "speech/recording/ReadingText.h"

namespace Inkleaf {

using engine::Callback;
using engine::Seconds;
using ZM::LK::Core::ActivitySoundManager;

void ReadComponent::StartRead(std::string readString, Callback<> onFinish,
                              Callback<const EvaluationResult&> scoreCallback,
                              std::function<bool()> checkCanPassCallback, int retryTime) {
  onTextResult = std::move(scoreCallback);
  onCharacterHit = {};
  Begin({.text = std::move(readString),
         .onFinish = std::move(onFinish),
         .canPass = std::move(checkCanPassCallback),
         .retries = retryTime});
}

void ReadComponent::StartReadPoem(std::string readString, Callback<> onFinish,
                                  Callback<int, int> poemCharacterHitCallback, int retryTime,
                                  engine::Asset<SoundInfo> repeatPoemSound, Callback<> onRetry) {
  onTextResult = {};
  onCharacterHit = std::move(poemCharacterHitCallback);
  Begin({.text = std::move(readString),
         .onFinish = std::move(onFinish),
         .onRetry = std::move(onRetry),
         .canPass = [this] { return ShareOfHits(poemHitArr) > 0.55f; },
         .retries = retryTime,
         .repeatSound = std::move(repeatPoemSound)});
}

void ReadComponent::Begin(Reading reading) {
  flow.Stop();
  OnRecordEnd();
  poemHitArr.clear();
  flow = Start(Read(std::move(reading)));
}

engine::Routine ReadComponent::Read(Reading reading) {
  co_await WaitForCallback([this](Callback<> answered) { WithPermission(answered); });
  co_await Seconds(microphone->ShowVisual());
  for (int tries = 0;; ++tries) {
    ListenToText(reading.text);
    microphone->Begin(engine::Bind(this, &ReadComponent::OnRecordEnd), 10);
    if (tries > 0) reading.onRetry();
    co_await engine::While([this] { return IsRecording(); });
    co_await WaitForLastWords();
    if (tries >= reading.retries || !reading.canPass || reading.canPass()) break;

    DiscardRecording();
    co_await Seconds(ActivitySoundManager::PlaySound("Fenno_Nagetive"));
    if (reading.repeatSound) co_await Seconds(ActivitySoundManager::Play(reading.repeatSound) + 0.5);
  }
  co_await Seconds(1);
  microphone->HideVisual();
  reading.onFinish();
}

void ReadComponent::Cancel() {
  flow.Stop();
  OnRecordEnd();
  microphone->HideVisual();
}

void ReadComponent::OnRecordEnd() {
  if (!IsRecording()) return;
  StopListening();
  microphone->Stop();
  microphone->Reset();
}

}  // namespace Inkleaf
