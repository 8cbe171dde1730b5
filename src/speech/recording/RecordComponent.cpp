#include "speech/recording/RecordComponent.h"

#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using engine::Bind;

void RecordComponent::StartRead(Reading next) {
  if (IsRecording()) return;
  judging.Stop();
  reading = std::move(next);
  keywordHitDict.clear();
  onKeyWordHit = Bind(this, [this](const std::string&) { reading.scoreCallback(keywordHitDict, readingTime); });
  due = true;
  WithPermission(Bind(this, &RecordComponent::Record));
}

void RecordComponent::Record() {
  if (!std::exchange(due, false) || !IsRunning()) return;
  const engine::Callback<> endOfTry = Bind(this, &RecordComponent::OnHeardAll);
  if (microphone) {
    microphone->StartAnim(endOfTry, reading.timeOut);
  } else {
    upcoming = CallAfter(reading.timeOut, reading.onTimeOut ? reading.onTimeOut : endOfTry);
  }
  ListenForKeywords(reading.keywords, bool(microphone));
}

void RecordComponent::OnHeardAll() {
  if (!IsRecording()) return;
  EndRead();
  judging = Start(Judge());
}

engine::Routine RecordComponent::Judge() {
  co_await WaitForLastWords();
  if (reading.retryTime <= 0 || !reading.checkCanPassCallback || reading.checkCanPassCallback()) {
    co_return reading.onFinish();
  }
  --reading.retryTime;
  DiscardRecording();
  due = true;
  // Record only after Fenno has spoken, because the microphone hears him too.
  const float length = ZM::LK::Core::ActivitySoundManager::PlaySound("Fenno_Nagetive");
  upcoming = CallAfter(length, Bind(this, &RecordComponent::Record));
}

void RecordComponent::EndRead() {
  due = false;
  upcoming.Cancel();
  judging.Stop();
  if (microphone) microphone->Cancel();
  StopListening();
}

}  // namespace Inkleaf
