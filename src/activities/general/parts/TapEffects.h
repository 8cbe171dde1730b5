#pragma once

#include "engine/tween/Tween.h"
#include "input/ZMRaycastReceiver.h"
#include "sound/SoundInfo.h"

namespace Inkleaf {

/// Gives way for a moment when it is touched.
class ClickEffectButtonView : public engine::Component {
 public:
  engine::Ref<ZMRaycastReceiver> receiver;       // left out: that of its object
  engine::Ref<engine::SceneObject> tweenTarget;  // left out: its object

  void OnCreated() override;

 private:
  void Punch(const ZMRaycastHit&);

  engine::Tween tween;
};
ENGINE_DESCRIBE(ClickEffectButtonView, (engine::Component), (receiver, tweenTarget))

/// One of the general sounds, for authors to wire to an event.
class PlaySound : public engine::Component {
 public:
  engine::Asset<SoundInfo> soundInfo;

  void PlaySoundBySoundInfo();
};
ENGINE_DESCRIBE(PlaySound, (engine::Component), (soundInfo, PlaySoundBySoundInfo))

}  // namespace Inkleaf
