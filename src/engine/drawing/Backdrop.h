#pragma once

#include "engine/drawing/Damage.h"

namespace engine {

/// Without a graphics card, what stands still behind everything that moves is kept as a picture, and copied from there.
/// That is much quicker than drawing it anew under each thing that moves. This class finds out how far it reaches.
class Backdrop {
 public:
  /// The first item of the list that isn't on the backdrop; 0 if there is none.
  std::uint32_t Front() const { return front; }
  /// Learns from what has changed between two frames.
  void Follow(const Footprints& before, const Footprints& now);

 private:
  std::vector<std::uint32_t> changes;  // the first item that was new in each of the last frames
  std::uint32_t front = 0;
};

}  // namespace engine
