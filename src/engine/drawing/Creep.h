#pragma once

#include "engine/drawing/DrawList.h"

namespace engine {

/// Leaves what moves very slowly, like leaves in a breeze, where it was drawn last until it has come a third of a
/// pixel further, or has stopped. Nobody sees that, and in most frames it needn't be drawn.
class Creep {
 public:
  const DrawList& Hold(const DrawList& list, glm::ivec2 screen);

 private:
  struct Item {
    std::uint64_t mesh = 0;  // its revision
    glm::mat4 given{1}, drawn{1};
  };
  std::vector<Item> items;  // by their place in the list
  DrawList held;
};

}  // namespace engine
