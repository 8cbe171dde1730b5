#pragma once

#include "engine/stage/Collider.h"
#include "engine/stage/Graphic.h"

#include <optional>

namespace ZM::LK::Core {

/// Dims everything behind a highlighted object, and blocks touches there.
class DarkMask : public engine::Component {
 public:
  engine::Ref<engine::Graphic> mask;
  engine::Ref<engine::Collider> blockCollider;

  /// Covers everything with a lower sorting order. Without arguments, the mask is where the template has it.
  void Show(std::optional<int> sortingOrder = {}, std::optional<float> position = {}, bool disableTouch = true);
  void Hide();
  int GetMaskSortingOrder() const { return mask->order; }

  void OnFrame() override;

 private:
  std::optional<int> originalSortingOrder;
  std::optional<float> originalPosition;
  float currentAlpha = 0;
  float targetAlpha = 0;
};
ENGINE_DESCRIBE(DarkMask, (engine::Component), (mask, blockCollider, Hide))

}  // namespace ZM::LK::Core
