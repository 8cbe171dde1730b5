#pragma once

#include "engine/base/Owner.h"

#include <cstdint>
#include <vector>

namespace engine {

class Rectangle;
class SceneObject;

/// Keeps all rectangles of the interface in their places: with each frame, after late updates.
class Layouts : public Owner {
 public:
  Layouts();
  static Layouts& Instance();

  /// To be said by code that changes what the size or place of something depends on; whoever asks next gets
  /// the new answer. (What nobody has mentioned counts from the frame's layout on.)
  static void Changed() { ++round; }
  /// Grows with each change.
  static std::uint64_t Round() { return round; }

  /// Lays everything out now, and tells components of sizes that have changed.
  void Settle();

 private:
  friend class Rectangle;
  void Add(Rectangle& rectangle);
  void Remove(Rectangle& rectangle);

  static inline std::uint64_t round = 1;
  std::uint64_t settled = 0;
  std::vector<Rectangle*> running;
};

}  // namespace engine
