#include "activities/speaking/follow/MicrophoneReadActivity.h"

#include "common/tasks/WaitForCallback.h"
#include "engine/scene/Time.h"

namespace Inkleaf {

using engine::Bind;
using engine::Routine;
using engine::Time;

void MicrophoneReadActivity::Initialize() {
  PracticeActivity::Initialize();
  readComponent->silentStartCallback = Bind(this, [this] { Reading().ShowSilence(true); });
  readComponent->silentStopCallback = Bind(this, [this] { Reading().ShowSilence(false); });
  Reading().InitializeLines();
}

void MicrophoneReadActivity::StartPractice() {
  PracticeActivity::StartPractice();
  practising = Start(Practise());
}

Routine MicrophoneReadActivity::Practise() {
  co_await Reading().ReadAllLines(questionSound, [this] { return Listen(); });
  PracticeActivity::CheckRewardAndFinish();
}

Routine MicrophoneReadActivity::Listen() {
  LineReading& reading = Reading();
  voiceStartTime = Time::UnscaledNow();
  co_await WaitForCallback([&](engine::Callback<> over) {
    readComponent->StartReadPoem(
        reading.CurrentText().readText, over,
        Bind(this, [this](int index, int score) { Reading().Hear(index, score, readComponent->Volume()); }), 1,
        reading.Rules().repeatsLine ? reading.CurrentLine().sound : SoundAsset(),
        Bind(this, [this] { Reading().ForgetLine(); }));
  });
  voiceTime = Time::UnscaledNow() - voiceStartTime;
}

// Called early when a tester skips the activity.
void MicrophoneReadActivity::CheckRewardAndFinish() {
  practising.Stop();
  readComponent->Cancel();
  PracticeActivity::CheckRewardAndFinish();
}

}  // namespace Inkleaf
