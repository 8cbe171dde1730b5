#pragma once

#include "engine/drawing/DrawList.h"

#include <future>
#include <unordered_map>

namespace engine {

class Drawer;

/// Decodes photos on worker threads, in a size that fits their size on the screen, and uploads them to the drawer.
/// Keeps the shown photos and some recent ones.
class ShownPhotos {
 public:
  /// Returns the list with decoded photos. A photo that isn't ready is left out or, with `wait`, waited for.
  const DrawList& Develop(const DrawList& list, glm::ivec2 screen, Drawer& drawer, bool wait);
  /// Whether a photo of the last list is still missing, or not yet as sharp as it will be.
  bool IsBusy() const { return busy; }

 private:
  struct Photo {
    std::shared_ptr<Texture> shown;
    std::future<std::shared_ptr<Texture>> coming;
    int shrink = 0;  // the divisor of the largest size requested so far
    std::uint64_t lastShown = 0;
  };
  std::shared_ptr<Texture> Show(const Texture& original, int shrink, Drawer& drawer, bool wait);
  void DropOld();

  std::unordered_map<std::uint64_t, Photo> photos;  // by Texture::Identity
  DrawList developed;
  std::uint64_t frame = 0;
  int uploaded = 0;  // pixels, in this frame
  bool busy = false;
};

}  // namespace engine
