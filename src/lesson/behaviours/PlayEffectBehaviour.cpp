#include "lesson/behaviours/PlayEffectBehaviour.h"

#include "engine/scene/SceneObject.h"

namespace ZM::LK::Lesson {

void PlayEffectBehaviour::DoMyInteractLogic() {
  if (!effect) effect = Object().Get<Inkleaf::EffectPlayer>();
  if (effect) {
    const bool play =
        EffectPlayType == EnumPlayType::Toggle ? !effect->IsPlaying() : EffectPlayType == EnumPlayType::Play;
    if (play) {
      effect->Play(0);
    } else {
      effect->Stop();
    }
  }
  FinishAfter(duration);
}

}  // namespace ZM::LK::Lesson
