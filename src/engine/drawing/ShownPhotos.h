#pragma once

#include "engine/drawing/DrawList.h"

#include <future>
#include <unordered_map>

namespace engine {

class Drawer;

/// Has photos decoded on workers, as small as they are shown, and leaves their pixels to the drawer: those that
/// are shown, and some that were.
class ShownPhotos {
 public:
  /// The list with these in place of its photos. One that isn't ready is left out, or waited for.
  const DrawList& Develop(const DrawList& list, glm::ivec2 screen, Drawer& drawer, bool wait);
  /// Whether the last list lacks a photo, or has it less sharp than it will be.
  bool IsBusy() const { return busy; }

 private:
  struct Photo {
    std::shared_ptr<Texture> shown;
    std::future<std::shared_ptr<Texture>> coming;
    int shrink = 0;  // of the finest that was asked for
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
