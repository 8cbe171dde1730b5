/*
 * Runs a lock panel from its opening to its single result. Show stores the callbacks, activates
 * the panel, starts the voice and scales the card in. An answer goes through Close, while the
 * close button and the back key go through ForceClose; both ways end in DoCloseActions, which
 * reports the outcome once and then calls OnClose. IsInteractable blocks input during animations,
 * and hasAnswered marks the end for good. The id of the voice is kept in the world, so it is
 * shared by all panels.
 */
#include "ui-services/lock/ZMParentsLockBase.h"

#include "engine/run/BackKey.h"
#include "engine/scene/World.h"
#include "framework/sound/ZMBaseSFXPlayer.h"
#include "tween/ZMTweenTransform.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

#include <algorithm>

namespace Inkleaf {

using engine::Seconds;
using ZM::Base::ZMTweenEaseType;
using ZM::Base::ZMTweenTransform;

namespace {

constexpr float kOpening = 0.4f;
constexpr float kDelayBeforeShake = 0.2f, kSwing = 0.095f, kSwingWidth = 41;
constexpr int kSwings = 4;

// Spoken in Mandarin in every language, like everything in this application.
constexpr auto kGuidance = "teacher: 请爸爸妈妈来帮忙。[qǐng bà ba mā ma lái bāng máng]";

struct Guidance {
  int CurrentSoundID = 0;
};
int& CurrentSoundID() { return engine::World::Get().Part<Guidance>().CurrentSoundID; }

}  // namespace

void ZMParentsLockBase::Show(engine::Callback<const ZMParentsLockStatus&> outcome, engine::Callback<> close,
                             ZMParentsLockDataManager::ShowData data) {
  // The callbacks are stored before the event is raised, because a listener that closes the panel
  // makes DoCloseActions call them.
  OnOutcomeCallback = std::move(outcome);
  OnClose = std::move(close);
  ShowData = std::move(data);
  Object().SetActive(true);
  OnParentsLockOpen();
  if (hasAnswered) return;  // a listener of the event has closed the panel
  closeButton->onClick.Add(this, &ZMParentsLockBase::OnCloseButtonPressed);
  Object().Need<engine::BackKey>().onPressed.Add(this, [this] { HandleOnPressAndroidBackButton(); });
  PlayGuidanceRequiredSFX();
  HandleOnShow();
  AnalyticsHelper.TriggerAnalyticsShowEvent();
}

void ZMParentsLockBase::PlayGuidanceRequiredSFX() { ZMBaseParentalGuidance::PlayGuidanceRequiredSFX(false); }

void ZMParentsLockBase::HandleOnShow() {
  // The close button does nothing until the tween's callback turns input on again. ForceClose does
  // not check this flag, so code can still close the panel.
  IsInteractable = false;
  scaleAnimationTarget->SetActive(true);
  scaleAnimationTarget->transform.SetLocalScale(glm::vec3(0));
  ZMTweenTransform::ZMScale(*scaleAnimationTarget, glm::vec3(1), kOpening, ZMTweenEaseType::BackOut, Bind(this, [this] {
    OnParentsLockPanelScaleFinished();
    IsInteractable = true;
  }));
}

void ZMParentsLockBase::OnCloseButtonPressed() {
  if (IsInteractable) ForceClose();
}

void ZMParentsLockBase::ForceClose() {
  // Without this check, a call after the result would send a close event for a lock that has
  // already been answered.
  if (hasAnswered) return;
  IsInteractable = false;
  AnalyticsHelper.TriggerAnalyticsCloseEvent();
  DoCloseActions(false);
}

void ZMParentsLockBase::Close(bool unlocked) {
  IsInteractable = false;
  if (unlocked) {
    // A repeated call restarts the wait, so the pass event is sent once. The check in
    // DoCloseActions comes too late to prevent a second event.
    closeOnSucceedRoutine.Stop();
    closeOnSucceedRoutine = Start(CloseOnSucceed());
    return;
  }
  // After the last wrong answer, the failed event and the outcome wait until the card has shrunk
  // to nothing.
  ZMTweenTransform::ZMScale(*scaleAnimationTarget, glm::vec3(0), CloseDuration, ZMTweenEaseType::BackIn,
                            Bind(this, [this] {
                              AnalyticsHelper.TriggerAnalyticsFailedEvent();
                              DoCloseActions(false);
                            }));
}

engine::Routine ZMParentsLockBase::CloseOnSucceed() {
  co_await Seconds(CloseDelayDuration);
  AnalyticsHelper.TriggerAnalyticsPassEvent();
  DoCloseActions(true);
}

void ZMParentsLockBase::DoCloseActions(bool unlocked) {
  // The flag is set before the callbacks run, so a callback that closes the panel again returns
  // here.
  if (std::exchange(hasAnswered, true)) return;
  ZMBaseParentalGuidance::StopGuidanceRequiredSFX();
  // Stored before the callbacks, which may destroy the panel: OnDestroyed passes this value on. It
  // stays false if the panel is destroyed without an answer.
  isUnlocked = unlocked;
  OnOutcomeCallback({ShowData.AccessPoint, ShowData.ParentLockType, unlocked});
  OnClose();
}

void ZMParentsLockBase::OnDestroyed() { OnParentsLockDestroy(isUnlocked); }

/// The panel keeps its layout if the screen is rotated, so it is scaled down until it fits.
void ZMParentsLockBase::OnRectChanged() {
  constexpr float kBorder = 40;  // the close button extends beyond the card
  // For example, a card of 720 by 500 needs 800 by 580 with its border. On a screen of 600 by 900,
  // room is 0.75 by 1.55, so the scale becomes 0.75. The limit of 1 keeps the card from growing.
  const glm::vec2 room = engine::Rectangle::Of(*this).Size() / (failedAnimationTarget->Size() + 2 * kBorder);
  failedAnimationTarget->GetTransform().SetLocalScale(glm::vec3(std::min({1.f, room.x, room.y})));
}

void ZMParentsLockBase::DoFailedAnimation(engine::Callback<> onCompleted) {
  IsInteractable = false;
  shakeRoutine.Stop();
  shakeRoutine = Start(Shake(std::move(onCompleted)));
}

engine::Routine ZMParentsLockBase::Shake(engine::Callback<> onCompleted) {
  const glm::vec2 home = failedAnimationTarget->Offset();
  const auto swing = [&](float by, float duration, ZMTweenEaseType ease) {
    ZMTweenTransform::ZMMoveLocal(*failedAnimationTarget, home + glm::vec2(by, 0), duration, ease);
    return Seconds(kSwing);
  };
  co_await Seconds(kDelayBeforeShake);
  co_await swing(-kSwingWidth / 2, kSwing / 2, ZMTweenEaseType::SineOut);
  // Offsets count from home, not from the last position, so the card moves between 41 to the right
  // and 41 to the left. Each of the ten swings, the short first and last ones included, waits
  // kSwing, so the shake takes about 0.2 + 10 * 0.095 = 1.15 seconds.
  for (int i = 0; i < kSwings; ++i) {
    co_await swing(kSwingWidth, kSwing, ZMTweenEaseType::SineInOut);
    co_await swing(-kSwingWidth, kSwing, ZMTweenEaseType::SineInOut);
  }
  co_await swing(0, kSwing / 2, ZMTweenEaseType::SineIn);
  IsInteractable = true;  // before onCompleted, which may disable it again
  onCompleted();
}

ZMParentsLockBase& ZMParentsLockOrientationSelector::GetParentsLock() const {
  // Both are switched off first, so that only the panel on which Show is called becomes visible.
  landscapeParentsLock->Object().SetActive(false);
  portraitParentsLock->Object().SetActive(false);
  return ZM::Base::ZMBaseOrientationController::Instance().IsLandscape() ? *landscapeParentsLock : *portraitParentsLock;
}

void ZMBaseParentalGuidance::PlayGuidanceRequiredSFX(bool ignoreGameSFXState) {
  CurrentSoundID() = ZM::Base::ZMBaseSFXPlayer::Instance().PlaySFX(
      engine::Resources::Load<engine::AudioClip>(kGuidance), ignoreGameSFXState);
}
void ZMBaseParentalGuidance::StopGuidanceRequiredSFX() {
  // Leaves 0 behind, so a second call does not refer to the old sound again.
  ZM::Base::ZMBaseSFXPlayer::Instance().StopSFX(std::exchange(CurrentSoundID(), 0));
}

}  // namespace Inkleaf
