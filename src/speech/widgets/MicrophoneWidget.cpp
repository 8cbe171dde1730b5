/*
 * Runs the countdown of a recording as a routine that moves the clock and shows the sound wave.
 * CountDown starts it; it ends by calling onFinished, or early through Stop, which doesn't call
 * it.
 */
#include "speech/widgets/MicrophoneWidget.h"

#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "speech/widgets/RecordView.h"

namespace Inkleaf {

void MicrophoneWidget::CountDown(double delay, float seconds, engine::Callback<> onFinished) {
  // Zero or less keeps the current time limit.
  if (seconds > 0) timeOut = seconds;
  UpdateClock(0);
  // Otherwise two routines would move the clock, and both would call onFinished.
  counting.Stop();
  counting = Start(Count(delay, std::move(onFinished)));
}

engine::Routine MicrophoneWidget::Count(double delay, engine::Callback<> onFinished) {
  co_await engine::Seconds(delay);
  PlaySoundWaveAnim();
  for (float time = 0; time < timeOut; time += engine::Time::Delta()) {
    UpdateClock(time / timeOut);
    co_await engine::NextFrame();
  }
  UpdateClock(0);
  StopSoundWaveAnim();
  // Comes last, so the clock and the wave are already reset if the callback starts another
  // countdown.
  onFinished();
}

void MicrophoneWidget::Stop() {
  if (!counting) return;
  counting.Stop();
  StopSoundWaveAnim();
}

void MicrophoneWidget::UpdateClock(float percent) {
  if (countdownClock) countdownClock->SetFill(percent);
}

void MicrophoneWidget::PlaySoundWaveAnim() {
  if (recordView) {
    recordView->PlaySoundWaveAnim(SoundWaveState::Shaking);
    recordView->PlayVoiceSpots();
  } else if (soundWave) {
    soundWave->SetActive(true);
    for (auto* dab : soundWave->GetAllBelow<ZM::LK::Core::SVGAnimator>()) dab->Play();
  }
}

void MicrophoneWidget::StopSoundWaveAnim() {
  if (recordView) recordView->HideRecordVisual(false);
  if (soundWave && !recordView) soundWave->SetActive(false);
}

}  // namespace Inkleaf
