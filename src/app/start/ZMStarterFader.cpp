#include "app/start/ZMStarterFader.h"

#include "engine/stage/Groups.h"
#include "engine/tween/Tween.h"

namespace Inkleaf {

engine::Routine ZMStarterFader::Fade(bool isFadeIn, float time) {
  auto& group = Object().GetOrAdd<engine::Fade>();
  group.alpha = isFadeIn ? 0 : 1;
  co_await engine::Tween::Fade(group, isFadeIn ? 1 : 0, time).Ease(ease);
}

}  // namespace Inkleaf
