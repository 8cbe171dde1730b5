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
  /// the new answer. (What nobody has mentioned counts from the frame's layout on. Among many hundreds of
  /// rectangles, those that are neither drawn nor asked about may take some frames more.)
  static void Changed(const SceneObject& object);
  /// The same where it can't tell which object: everything is laid out anew.
  static void Changed() { allChangedIn = changedIn = ++round; }
  /// Grows with each change, and with each frame.
  static std::uint64_t Round() { return round; }

  /// Lays out now what has changed, and tells components of sizes that have changed.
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
  std::vector<const Rectangle*> watched;  // those of them that were drawn or asked about since the last layout
  std::size_t patrol = 0;                 // the others are looked at in turn
  bool settling = false;
};

}  // namespace engine
