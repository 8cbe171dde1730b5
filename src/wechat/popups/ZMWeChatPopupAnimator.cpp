#include "wechat/popups/ZMWeChatPopupAnimator.h"

#include "engine/stage/Groups.h"
#include "engine/ui/Button.h"
#include "tween/ZMTweenTransform.h"

namespace ZM::WeChat {

using Base::ZMTweenEaseType;
using Base::ZMTweenTransform;

namespace {

constexpr float kPanelScaleUpDuration = 0.6f, kPanelScaleDownDuration = 0.5f, kBlockerFadeDuration = 0.4f;

/// Uses a Fade, because the blocker's own colour is already transparent.
void FadeBlocker(engine::SceneObject& blocker, float to) {
  engine::Tween::Fade(blocker.GetOrAdd<engine::Fade>(), to, kBlockerFadeDuration);
}

}  // namespace

void ZMWeChatPopupAnimator::SwitchColorsOff(const engine::SceneObject& popup) {
  for (auto* button : popup.GetAllBelow<engine::Button>(engine::Include::Inactive)) {
    button->colors = {.pressed = {}, .disabled = {}};
  }
}

void ZMWeChatPopupAnimator::AnimateInPopup(engine::SceneObject& blocker, engine::SceneObject& panel,
                                           engine::Callback<> onComplete) {
  blocker.GetOrAdd<engine::Fade>().alpha = 0;
  FadeBlocker(blocker, 1);
  ZMTweenTransform::ZMScale(panel, glm::vec3(1), kPanelScaleUpDuration, ZMTweenEaseType::BackOut,
                            std::move(onComplete));
}

void ZMWeChatPopupAnimator::AnimateOutPopup(engine::SceneObject& blocker, engine::SceneObject& panel,
                                            engine::Callback<> onComplete) {
  FadeBlocker(blocker, 0);
  ZMTweenTransform::StopAll(panel);  // it may still be animated in
  ZMTweenTransform::ZMScale(panel, glm::vec3(0), kPanelScaleDownDuration, ZMTweenEaseType::BackIn,
                            std::move(onComplete));
}

}  // namespace ZM::WeChat
