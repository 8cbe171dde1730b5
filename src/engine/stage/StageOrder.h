#pragma once

#include "engine/stage/Graphic.h"
#include "engine/stage/Groups.h"

#include <span>
#include <vector>

namespace engine {

/// The drawing order of the world: nested lists by sorting layer, order, depth and place in the tree.
/// A sorting group is one entry of its parent's list and has a list of its own.
class StageOrder {
 public:
  /// Walks through all active objects. Keeps its memory from frame to frame.
  void Collect(std::span<SceneObject* const> tops);
  /// Draws what is on layers of the mask, from the back to the front.
  void Draw(DrawList& list, unsigned layers) const;

  /// Whether `a` is drawn before `b`, that is, behind it; for objects with or without something to show.
  static bool IsBehind(const SceneObject& a, const SceneObject& b);

 private:
  struct Entry {
    int layer = 0;
    int order = 0;
    float depth = 0;
    unsigned onLayer = 0;  // the bit of the object's layer
    const Graphic* graphic = nullptr;
    const Mask* mask = nullptr;
    int inner = -1;  // the list of a sorting group's own entries; -1 for a graphic
    Color tint;
  };
  struct List {
    std::vector<Entry> entries;
    const Graphic* shape = nullptr;  // of a mask
  };

  void Walk(const SceneObject& object, int list, Color tint);
  int NewList();
  void DrawEntries(DrawList& list, const List& from, unsigned layers) const;

  std::vector<List> lists;
  int used = 0;
  std::vector<const Graphic*> masks;  // the graphics with Material::Mask
};

}  // namespace engine
