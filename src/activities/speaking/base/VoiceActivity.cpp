#include "activities/speaking/base/VoiceActivity.h"

#include "activities/general/parts/PlayVoiceButton.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using namespace engine;
using ZM::LK::Core::ActivitySoundManager;

void VoiceActivity::Initialize() {
  PracticeActivity::Initialize();
  data.ShowOn(text.Get(), voiceButton.Get(), picture.Get());
  recordButton->Setup();
  recordButton->OnTap.Add(this, &VoiceActivity::OnRecordButtonTap);
  stopButton->Setup();
  stopButton->OnTap.Add(this, &VoiceActivity::OnStopButtonTap);
  Show(Look::Waiting);
}

void VoiceActivity::Show(Look look) {
  recordButton->Object().SetActive(look == Look::Waiting);
  stopButton->Object().SetActive(look == Look::Speaking);
  soundWave->SetActive(look == Look::Speaking);
  finish->SetActive(look == Look::Done);
  Tween::KillAll(*soundWave);
  if (look == Look::Speaking) Tween::Scale(*soundWave, Axis::Y, 3, 0.3).Loops(Tween::Endless, Loop::BackAndForth);
}

void VoiceActivity::StartPractice() {
  PracticeActivity::StartPractice();
  Show(Look::Waiting);
  prompting = Start(Prompt(voiceButton->PlaySound()));
}

Routine VoiceActivity::Prompt(float questionLength) {
  co_await Seconds(questionLength + 10);
  if (IsPractising()) ActivitySoundManager::Play(data.PromptSound);
}

void VoiceActivity::OnRecordButtonTap() {
  if (!IsPractising()) return;
  prompting.Stop();
  if (data.PromptSound) ActivitySoundManager::StopSound(data.PromptSound->name);
  voiceStartTime = Time::UnscaledNow();
  Show(Look::Speaking);
}

void VoiceActivity::OnStopButtonTap() {
  if (Time::UnscaledNow() < voiceStartTime + 1) return;  // a double tap is no answer
  voiceTime = Time::UnscaledNow() - voiceStartTime;
  Show(Look::Done);
  SendCompEvent(CompEvent::PracticeEnd);
  CallAfter(ActivitySoundManager::Play(data.RewardSound), Bind(this, &VoiceActivity::CheckRewardAndFinish));
}

}  // namespace Inkleaf
