#pragma once

#include "engine/ui/InputField.h"

namespace engine {

/// Draws the caret and the selection of a field over its label.
class CaretMark : public Graphic {
 public:
  Ref<InputField> field;

  Box LocalBounds() const override { return {}; }
  void Draw(DrawList& list, const Place& place) const override;
};
ENGINE_DESCRIBE(CaretMark, (Graphic), (field))

}  // namespace engine
