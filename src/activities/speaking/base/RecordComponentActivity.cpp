#include "activities/speaking/base/RecordComponentActivity.h"

#include "engine/scene/Time.h"

namespace Inkleaf {

using engine::Bind;
using engine::Time;

engine::Routine RecordComponentActivity::Listen(RecordComponent::Reading reading) {
  listening = true;
  voiceStartTime = Time::UnscaledNow();
  reading.onFinish = Bind(this, &RecordComponentActivity::EndListening);
  recordComponent->StartRead(std::move(reading));
  co_await engine::While([this] { return listening; });
}

void RecordComponentActivity::EndListening() {
  if (std::exchange(listening, false)) voiceTime = Time::UnscaledNow() - voiceStartTime;
  recordComponent->EndRead();
}

void RecordComponentActivity::CheckRewardAndFinish() {
  asking.Stop();
  EndListening();
  if (recordComponent->microphone) recordComponent->microphone->Hide();
  recordComponent->WhenStored(Bind(this, [this] { PracticeActivity::CheckRewardAndFinish(); }));
}

}  // namespace Inkleaf
