#pragma once

#include "engine/drawing/DrawList.h"
#include "engine/stage/StageOrder.h"

#include <cstdint>
#include <span>
#include <vector>

namespace engine {

/// Draws a whole layer of the screen: a camera draws the world, a canvas its interface. It is registered with the Stage
/// while it is shown.
struct StagePass {
  virtual ~StagePass() = default;
  virtual float PassDepth() const = 0;         // passes with a greater depth are drawn later, over the others
  virtual int PassOrder() const { return 0; }  // the order among passes of equal depth
  virtual void DrawPass(DrawList& list, const StageOrder& world) const = 0;
};

/// Puts together what is drawn in a frame: the passes of all cameras and canvases by depth.
/// `World::Get().Part<Stage>()`.
class Stage {
 public:
  void Add(StagePass& pass);
  void Remove(StagePass& pass);
  /// All passes, in drawing order.
  std::span<StagePass* const> Passes();

  /// The picture of this moment. Valid until the next call.
  const DrawList& Build();
  /// The picture of the last frame; null if that wasn't drawn.
  const DrawList* LastFrame() const;

 private:
  std::vector<StagePass*> passes;
  StageOrder world;
  DrawList list;
  std::int64_t builtIn = -2;  // the frame
};

}  // namespace engine
