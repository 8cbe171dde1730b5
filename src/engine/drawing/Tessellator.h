#pragma once

#include "engine/drawing/Outline.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

/// Fills outlines with triangles.
class Tessellator {
 public:
  enum class Rule {
    NonZero,
    EvenOdd,
    Overlap,   // where at least two outlines overlap
    Positive,  // where more outlines turn left than right, with y up
  };

  struct Result {
    std::vector<glm::dvec2> points;
    std::vector<std::uint32_t> triangles;  // three corners each, counterclockwise with y up
    std::vector<std::uint32_t> edges;      // pairs of corners: the rim, with the filled side on the left
  };

  Tessellator();
  ~Tessellator();

  /// The result lives until the next call. Throws std::runtime_error if the outlines are so complex that it would take
  /// too long.
  const Result& Fill(const Outlines& outlines, Rule rule);
  const Result& Last() const;

  /// The rim of the last result as closed lines that neither cross nor overlap: the numbers of their points.
  std::vector<std::vector<std::uint32_t>> Rim() const;
  Outlines RimOutlines() const;

 private:
  struct Machine;
  std::unique_ptr<Machine> machine;
};

}  // namespace engine
