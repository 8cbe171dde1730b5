#pragma once

#include "engine/drawing/DrawList.h"
#include "engine/stage/StageOrder.h"

#include <span>
#include <vector>

namespace engine {

/// Something that draws a whole layer of the screen: a camera with the world, a canvas with its
/// interface. Register it with the Stage while it is shown.
struct StagePass {
  virtual ~StagePass() = default;
  virtual float PassDepth() const = 0;         // greater ones are drawn later, over the others
  virtual int PassOrder() const { return 0; }  // among equal depths
  virtual void DrawPass(DrawList& list, const StageOrder& world) const = 0;
};

/// Puts together what is drawn in a frame: the passes of all cameras and canvases by depth.
/// `World::Get().Part<Stage>()`.
class Stage {
 public:
  void Add(StagePass& pass);
  void Remove(StagePass& pass);
  /// In drawing order.
  std::span<StagePass* const> Passes();

  /// The picture of this moment. Valid until the next call.
  const DrawList& Build();

 private:
  std::vector<StagePass*> passes;
  StageOrder world;
  DrawList list;
};

}  // namespace engine
