#pragma once

#include "engine/drawing/DrawList.h"

namespace engine {

/// Avoids redrawing things that move very slowly, like leaves in a breeze: they are drawn at their last position until
/// they have moved a third of a pixel, or stop. The difference isn't visible.
class Creep {
 public:
  const DrawList& Hold(const DrawList& list, glm::ivec2 screen);

 private:
  struct Item {
    std::uint64_t mesh = 0;  // the mesh's revision
    glm::mat4 given{1}, drawn{1};
  };
  std::vector<Item> items;  // by their index in the list
  DrawList held;
};

}  // namespace engine
