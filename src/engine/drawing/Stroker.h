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
  std::vector<double> dashes;  // lengths of lines and gaps in turn; none: one whole line
  double dashOffset = 0;
};

/// The edges of a pen's trace along some lines. To be filled by FillRule::NonZero.
Outlines Stroke(const Outlines& lines, const StrokeStyle& style, double tolerance);

}  // namespace engine
