#include "sound/UISound.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "sound/GeneralUISoundPlayer.h"

namespace Inkleaf {

void UISound::OnCreated() {
  if (auto* button = Object().Get<engine::Button>()) button->onClick.Add(this, &UISound::Play);
}

void UISound::Play() { GeneralUISoundPlayer::Instance().PlayUISound(sound, true); }

}  // namespace Inkleaf
