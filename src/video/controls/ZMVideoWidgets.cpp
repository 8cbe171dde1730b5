#include "video/controls/ZMVideoWidgets.h"

#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace Inkleaf {
namespace {

engine::Fade& GroupOf(engine::SceneObject& object) {
  auto* group = object.Get<engine::Fade>();
  return group ? *group : object.Add<engine::Fade>();
}

}  // namespace

void ZMVideoButton::OnCreated() {
  Object().Need<engine::Button>().onClick.Add(this, [this] { OnPress(videoButtonType); });
}

void ZMVideoNativeText::SetText(std::string text) { Object().Need<engine::Text>().SetText(std::move(text)); }

void ZMVideoFadeable::Fade(bool fadeOut, bool immediate) {
  GroupOf(Object()).touchable = !fadeOut;
  FadeAlpha(fadeOut, immediate ? 0 : fadeDuration);
}

void ZMVideoFadeable::FadeAlpha(bool fadeOut, float seconds) {
  engine::Fade& group = GroupOf(Object());
  const float alpha = fadeOut ? 0 : 1;
  engine::Tween::KillAll(group);
  if (seconds > 0 && group.alpha != alpha) {
    engine::Tween::Fade(group, alpha, seconds);
  } else {
    group.alpha = alpha;
  }
}

}  // namespace Inkleaf
