#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// Keeps the corners of a sliced image as large as they are when its size changes with the screen's.
class RoundRectFitter : public engine::Component {
 public:
  glm::vec2 recordRect{0};                  // the size for which the image was made; left out, that of its first moment
  float recordPixelsPerUnitMultiplier = 1;  // of the picture's pixels in a corner, by then
  float matchWidthOrHeight = 0;             // 0 follows the width, 1 the height

  void UpdateRect();
  void RecordCurrent();
  /// For bars that grow sideways: the corners keep to the picture's height.
  void SetAsHorizontalScaled();

  void OnEnabled() override;
  void OnRectChanged() override { UpdateRect(); }
};
ENGINE_DESCRIBE(RoundRectFitter, (engine::Component),
                (recordRect, recordPixelsPerUnitMultiplier, matchWidthOrHeight, RecordCurrent, SetAsHorizontalScaled))

/// Writes as large as its height allows.
class AutoResizeText : public engine::Text {
 public:
  float fontRatio = -1;  // its height by its font size; -1 leaves the size alone

  void RefreshFontSize();
  void RecordRatio();
  void DisableRatio() { fontRatio = -1; }

  void OnRectChanged() override { RefreshFontSize(); }
};
ENGINE_DESCRIBE(AutoResizeText, (engine::Text), (fontRatio, RecordRatio, DisableRatio))

/// Is a margin wider than something else, as a bubble around its text.
class FitContentSize : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> fit;

  void OnFrame() override;
};
ENGINE_DESCRIBE(FitContentSize, (engine::Component), (fit))

}  // namespace Inkleaf
