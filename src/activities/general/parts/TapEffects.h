#pragma once

#include "engine/tween/Tween.h"
#include "input/ZMRaycastReceiver.h"
#include "sound/SoundInfo.h"

namespace Inkleaf {

/// Lets a button change its size for a moment when it is touched.
class ClickEffectButtonView : public engine::Component {
 public:
  engine::Ref<ZMRaycastReceiver> receiver;       // default: the one on its object
  engine::Ref<engine::SceneObject> tweenTarget;  // default: its object

  void OnCreated() override;

 private:
  void Punch(const ZMRaycastHit&);

  engine::Tween tween;
};
ENGINE_DESCRIBE(ClickEffectButtonView, (engine::Component), (receiver, tweenTarget))

/// Plays a general sound. A template can connect it to an event.
class PlaySound : public engine::Component {
 public:
  engine::Asset<SoundInfo> soundInfo;

  void PlaySoundBySoundInfo();
};
ENGINE_DESCRIBE(PlaySound, (engine::Component), (soundInfo, PlaySoundBySoundInfo))

}  // namespace Inkleaf
