#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// The grass at the bottom of the start page. It rises and shows the week's name while the slider is moved, and sinks a
/// second later.
class BottomScroller : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> textGroup;
  engine::Ref<engine::Text> text;
  engine::Ref<engine::Rectangle> bottomScrollerBg, bgPosLow, bgPosHigh;

  void OnScrollbarValueChange();
  void OnFrame() override;

 private:
  void ChangeScrollerBg(bool isHigh);

  float scaleUpCountDown = 0;
};
ENGINE_DESCRIBE(BottomScroller, (engine::Component),
                (textGroup, text, bottomScrollerBg, bgPosLow, bgPosHigh, OnScrollbarValueChange))

}  // namespace Inkleaf
