#pragma once

#include "engine/drawing/DrawList.h"

namespace engine {

/// Saves drawing for things that move very slowly, like leaves in a breeze: they stay where they were drawn last until
/// they are a third of a pixel away from there, or stop. Nobody sees the difference.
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
