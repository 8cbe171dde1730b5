#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Image.h"

namespace Inkleaf {

/// The medal on a lantern, on the same object as its Image. There are three: from the first star, from 70 % of the
/// stars, and for all of them.
class Medal : public engine::Component {
 public:
  std::vector<engine::Asset<engine::VectorPicture>> medalAssets;  // low, middle, full

  /// With `celebrate`, a new or better medal is animated.
  void Show(int stars, int most, bool celebrate);

 private:
  int shown = -1;
};
ENGINE_DESCRIBE(Medal, (engine::Component), (medalAssets))

}  // namespace Inkleaf
