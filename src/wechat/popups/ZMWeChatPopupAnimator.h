#pragma once

#include "engine/base/Callback.h"

namespace engine {
class SceneObject;
}

namespace ZM::WeChat {

/// The module's popups spring in and out while their blocker fades.
struct ZMWeChatPopupAnimator {
  static void AnimateInPopup(engine::SceneObject& blocker, engine::SceneObject& panel, engine::Callback<> onComplete);
  static void AnimateOutPopup(engine::SceneObject& blocker, engine::SceneObject& panel, engine::Callback<> onComplete);
};

}  // namespace ZM::WeChat
