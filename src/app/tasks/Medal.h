#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Image.h"

namespace Inkleaf {

/// The medal on a lantern, beside its Image: none without a star, the middle one from seven tenths, the best for all.
class Medal : public engine::Component {
 public:
  std::vector<engine::Asset<engine::VectorPicture>> medalAssets;  // low, middle, full

  /// With `celebrate`, one that is new or better springs out.
  void Show(int stars, int most, bool celebrate);

 private:
  int shown = -1;
};
ENGINE_DESCRIBE(Medal, (engine::Component), (medalAssets))

}  // namespace Inkleaf
