#pragma once

#include "engine/base/Color.h"

#include <glm/mat3x3.hpp>
#include <glm/vec2.hpp>

#include <vector>

namespace engine {

/// The filling of an outline: one colour or a gradient.
struct Paint {
  enum class Kind { Plain, Linear, Radial };
  enum class Spread { Pad, Reflect, Repeat };  // how a gradient continues beyond its ends
  struct Stop {
    double offset = 0;
    Color color;
  };

  Kind kind = Kind::Plain;
  Color color;

  std::vector<Stop> stops;  // in ascending order of their offsets, from 0 to 1
  Spread spread = Spread::Pad;
  /// Transforms the gradient to its position. In its own space it runs from x = 0 to x = 1, or from `focus` to the unit
  /// circle.
  glm::dmat3 place{1};
  glm::dvec2 focus{0};

  bool Opaque() const;
  void Fade(float opacity);
};

}  // namespace engine
