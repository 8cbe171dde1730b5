#pragma once

#include "engine/base/Owner.h"

#include <cstdint>
#include <vector>

namespace engine {

class Rectangle;
class SceneObject;

/// Calculates the layout of all rectangles in the interface, in each frame after the late updates.
class Layouts : public Owner {
 public:
  Layouts();
  static Layouts& Instance();

  /// Call this after changing something that influences the size or position of an object; later reads then return
  /// the new values. (Changes without this call take effect at the frame's layout. Among many hundreds of rectangles,
  /// those that are neither drawn nor read may take some frames more.)
  static void Changed(const SceneObject& object);
  /// The same if the object isn't known: everything is laid out again.
  static void Changed() { allChangedIn = changedIn = ++round; }
  /// Grows with each change, and with each frame.
  static std::uint64_t Round() { return round; }

  /// Updates the layout now, and notifies components of new sizes.
  void Settle();

 private:
  friend class Rectangle;
  void Add(Rectangle& rectangle);
  void Remove(Rectangle& rectangle);
  void FindUnmentionedChanges();

  static inline std::uint64_t round = 1;
  static inline std::uint64_t changedIn = 1, allChangedIn = 1;  // rounds
  std::uint64_t settled = 0;
  std::vector<Rectangle*> running;
  std::vector<const Rectangle*> watched;  // those that were drawn or read since the last layout
  std::size_t patrol = 0;                 // index of the next one of the others to check for changes
  bool settling = false;
};

}  // namespace engine
