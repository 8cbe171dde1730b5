#pragma once

#include "engine/drawing/Outline.h"

#include <vector>

namespace engine {

struct StrokeStyle {
  enum class Join { Miter, Round, Bevel };
  enum class Cap { Butt, Round, Square };

  double width = 1;
  Join join = Join::Miter;
  Cap cap = Cap::Butt;
  double miterLimit = 4;
  std::vector<double> dashes;  // alternating lengths of lines and gaps; empty: a solid line
  double dashOffset = 0;
};

/// Returns the outlines of lines drawn with a pen. Fill them with FillRule::NonZero.
Outlines Stroke(const Outlines& lines, const StrokeStyle& style, double tolerance);

}  // namespace engine
