#include "activities/general/parts/TapEffects.h"

#include "lesson/props/tweens/TweenerDestroyHelper.h"
#include "lesson/sound/GeneralSoundPlayer.h"

namespace Inkleaf {

void ClickEffectButtonView::OnCreated() {
  if (!receiver) receiver = &Object().Need<ZMRaycastReceiver>();
  if (!tweenTarget) tweenTarget = &Object();
  receiver->OnTouch.Add(this, &ClickEffectButtonView::Punch);
}

void ClickEffectButtonView::Punch(const ZMRaycastHit&) {
  if (tween.IsPlaying()) return;
  tween = engine::Tween::PunchScale(*tweenTarget, {0.1f, 0.1f, 0}, 0.3, 1, 0);
  ZM::LK::Utils::TweenerDestroyHelper::Record(*tweenTarget, tween);
}

void PlaySound::PlaySoundBySoundInfo() { ZM::LK::Core::GeneralSoundPlayer::PlaySound(soundInfo->name); }

}  // namespace Inkleaf
