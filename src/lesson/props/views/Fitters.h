#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// Keeps the size of a sliced image's corners in proportion when the image's size changes with the screen's.
class RoundRectFitter : public engine::Component {
 public:
  glm::vec2 recordRect{0};                  // the size for which the image was made; default: its first size
  float recordPixelsPerUnitMultiplier = 1;  // pixels of the picture per unit in a corner, at that size
  float matchWidthOrHeight = 0;             // 0 follows the width, 1 the height

  void UpdateRect();
  void RecordCurrent();
  /// For bars that grow sideways: the corners follow the picture's height.
  void SetAsHorizontalScaled();

  void OnEnabled() override;
  void OnRectChanged() override { UpdateRect(); }
};
ENGINE_DESCRIBE(RoundRectFitter, (engine::Component),
                (recordRect, recordPixelsPerUnitMultiplier, matchWidthOrHeight, RecordCurrent, SetAsHorizontalScaled))

/// A text whose font size follows its height.
class AutoResizeText : public engine::Text {
 public:
  float fontRatio = -1;  // height divided by font size; -1 keeps the font size

  void RefreshFontSize();
  void RecordRatio();
  void DisableRatio() { fontRatio = -1; }

  void OnRectChanged() override { RefreshFontSize(); }
};
ENGINE_DESCRIBE(AutoResizeText, (engine::Text), (fontRatio, RecordRatio, DisableRatio))

/// Keeps its object a margin wider than another one, such as a bubble around its text.
class FitContentSize : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> fit;

  void OnFrame() override;
};
ENGINE_DESCRIBE(FitContentSize, (engine::Component), (fit))

}  // namespace Inkleaf
