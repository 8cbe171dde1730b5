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
  bool covered = false;                  // by a line along the edge, which then needs no softening
  double lineWidth = 0;                  // of a line: it keeps its width however thin it is drawn

  void FillWith(Tessellator& tessellator) const;
};

/// Makes shapes translucent as one picture: what lies below another one doesn't shine through it.
/// What is left of a shape disappears when it is thinner than `finest`.
void FadeTogether(std::vector<PaintedShape>& shapes, float opacity, double finest, Tessellator& tessellator);

}  // namespace engine
