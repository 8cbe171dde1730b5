#pragma once

#include "engine/base/Callback.h"

namespace engine {
class SceneObject;
}

namespace ZM::WeChat {

/// Animates the module's popups: the panel springs in or out while the blocker behind it fades.
struct ZMWeChatPopupAnimator {
  /// The popup's buttons can't be used while it moves, but they don't look disabled.
  static void SwitchColorsOff(const engine::SceneObject& popup);
  static void AnimateInPopup(engine::SceneObject& blocker, engine::SceneObject& panel, engine::Callback<> onComplete);
  static void AnimateOutPopup(engine::SceneObject& blocker, engine::SceneObject& panel, engine::Callback<> onComplete);
};

}  // namespace ZM::WeChat
