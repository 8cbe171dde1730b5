#pragma once

#include "engine/drawing/Outline.h"
#include "engine/drawing/Paint.h"

#include <memory>
#include <vector>

namespace engine {

class Tessellator;

struct PaintedShape {
  Outlines outlines;
  FillRule rule = FillRule::NonZero;
  Paint paint;
  std::shared_ptr<const Outlines> clip;  // closed lines that neither cross nor overlap: only what lies inside is seen
  bool covered = false;                  // whether a line covers its edge, which then needn't be smoothed
  double lineWidth = 0;                  // of a line: it keeps its width however thin it is drawn

  void FillWith(Tessellator& tessellator) const;
};

/// Makes shapes translucent as one picture, so that a shape doesn't show through another one above it. Remaining parts
/// of a shape that are thinner than `finest` are removed.
void FadeTogether(std::vector<PaintedShape>& shapes, float opacity, double finest, Tessellator& tessellator);

}  // namespace engine
