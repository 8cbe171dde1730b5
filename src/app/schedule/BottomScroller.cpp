#include "app/schedule/BottomScroller.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"

namespace Inkleaf {

using engine::Rectangle;
using engine::Tween;

void BottomScroller::OnScrollbarValueChange() {
  if (std::exchange(scaleUpCountDown, 1) <= 0) ChangeScrollerBg(true);
}

void BottomScroller::OnFrame() {
  if (scaleUpCountDown <= 0) return;
  scaleUpCountDown -= engine::Time::Delta();
  if (scaleUpCountDown <= 0) ChangeScrollerBg(false);
}

void BottomScroller::ChangeScrollerBg(bool isHigh) {
  Tween::KillAll(bottomScrollerBg->Object());
  Tween::KillAll(*textGroup);
  Tween::Property(
      *bottomScrollerBg, [](Rectangle& grass) { return grass.anchor.max; },
      [](Rectangle& grass, glm::vec2 top) { grass.SetAnchor({grass.anchor.min, top}); },
      (isHigh ? bgPosHigh : bgPosLow)->anchor.max, 0.75);
  Tween::Fade(*textGroup, isHigh ? 1 : 0, 0.3);
}

}  // namespace Inkleaf
