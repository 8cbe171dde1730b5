#include "speech/widgets/RecordView.h"

#include "common/effects/EffectPlayer.h"
#include "engine/fields/Enum.h"
#include "engine/tween/Tween.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/SoundNameConst.h"
#include "lesson/touch/TapChecker.h"
#include "speech/service/VoiceActivityStaticVariables.h"

namespace Inkleaf {

using namespace engine;
using namespace ZM::LK::Core;

namespace {

constexpr double kSlideTime = 0.3;

Tween Slide(SceneObject& panel, const SceneObject& to) {
  Tween::KillAll(panel);
  return Tween::Move(panel, to.transform.Position(), kSlideTime).Ease(Ease::OutCubic);
}

}  // namespace

void RecordView::OnCreated() {
  for (const auto& key : {stopButton, finishButton, retryButton, playRecordButton}) key->Setup();
  stopButton->OnTap.Add(this, [this](const TapInfo&) { onStop(); });
  for (const auto& [key, call] :
       {std::pair(finishButton, &onFinish), {retryButton, &onRetry}, {playRecordButton, &onPlayRecord}}) {
    key->OnTap.Add(this, [this, call](const TapInfo&) {
      if (isFinishViewShow) (*call)();
    });
  }
}

// During a recording.

void RecordView::StartAnim() {
  tapRecordButton = endOffered = false;
  SwitchRecordButtonUI(false);
  showing.Stop();
  showing = Start(Show());
}

Routine RecordView::Show() {
  countingDown = true;
  VoiceActivityStaticVariables::Get().countDownFinished = false;
  for (const auto& figure : countDownVisuals) {
    figure->transform.SetLocalScale(glm::vec3(1));
    co_await Seconds(0.5);
    Tween::Scale(*figure, 0.f, 0.4).Ease(Ease::InQuint);
    co_await Seconds(0.3);
  }
  EndCountDown();

  Tween::Scale(*soundWaveBeginPos, Axis::Y, 1, kSlideTime);
  co_await Slide(*recordView, *recordViewMoveIn);
  for (bool bright = false;; bright = !bright) {
    ShowKey(endOffered ? 2 : bright ? 0 : 1);
    co_await Seconds(0.3);
  }
}

void RecordView::EndCountDown() {
  if (std::exchange(countingDown, false) && World::IsRunning())
    VoiceActivityStaticVariables::Get().countDownFinished = true;
}

void RecordView::SwitchRecordButtonUI(bool stopRecord) { ShowKey(stopRecord ? 2 : 0); }

void RecordView::ShowKey(int shown) {
  for (int look = 0; look < 3; ++look) recordButtonUI.at(look)->SetActive(look == shown);
}

void RecordView::Encourage() {
  SceneObject& key = stopButton->Object();
  Tween::KillAll(key);
  key.transform.SetLocalScale(glm::vec3(1));
  Tween::PunchScale(key, glm::vec3(0.2f), 0.4, 4);
}

void RecordView::PlaySoundWaveAnim(SoundWaveState state) {
  if (state == SoundWaveState::ViolentShaking) {
    PlayVoiceSpots();
  } else {
    StopVoiceSpots();
  }
  for (const auto& animator : soundWaveAnim) animator->Play(EnumName(state), -1);
}

void RecordView::PlayVoiceSpots() {
  for (const auto& spot : voiceSpots) spot->Play(0);
}

void RecordView::StopVoiceSpots() {
  for (const auto& spot : voiceSpots) spot->Stop();
}

void RecordView::ControlRecordReception(bool play) { play ? recordReception->Play() : recordReception->Stop(); }

void RecordView::HideRecordVisual() {
  Calm();
  if (tapRecordButton) SwitchRecordButtonUI(true);
  Slide(*recordView, *recordViewMoveOut);
  Tween::KillAll(*soundWaveBeginPos);
  Tween::Scale(*soundWaveBeginPos, Axis::Y, 0, kSlideTime);
}

void RecordView::HideRecordVisual(bool playReception) {
  Calm();
  ControlRecordReception(playReception);
}

void RecordView::Calm() {
  showing.Stop();
  EndCountDown();
  for (const auto& figure : countDownVisuals) {
    Tween::KillAll(*figure);
    figure->transform.SetLocalScale(glm::vec3(0));
  }
  PlaySoundWaveAnim(SoundWaveState::Idle);
}

// After a recording.

void RecordView::ShowFinishVisual(bool autoPlayRecording) {
  HideRecordVisual();
  if (isFinishViewShow) return;
  ActivitySoundManager::PlaySound(SoundNameConst::ActivityFinish);
  SlideFinishView(true);
  ChangeRecordView(autoPlayRecording);
}

void RecordView::HideFinishVisual() {
  ChangeRecordView(false);
  if (!isFinishViewShow) return;
  SlideFinishView(false);
  if (replayEffect) replayEffect->Stop();
}

void RecordView::SlideFinishView(bool up) {
  isFinishViewShow = up;
  if (!finishViewRest) finishViewRest = finishView->transform.LocalPosition().y;
  const float height = *finishViewRest + (up ? finishViewRise / finishView->Parent()->transform.WorldScale().y : 0);
  Tween::KillAll(*finishView);
  Tween::MoveLocal(*finishView, Axis::Y, height, kSlideTime).Ease(Ease::OutCubic);
}

void RecordView::ChangeRecordView(bool autoPlayRecording) {
  trumpet->ResetToStart();
  if (autoPlayRecording) {
    trumpet->Play();
  } else {
    trumpet->Stop();
  }
}

void RecordView::PlayRePlayEffect() {
  if (replayEffect) replayEffect->Play(0);
}

}  // namespace Inkleaf
