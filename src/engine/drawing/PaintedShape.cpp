#include "engine/drawing/PaintedShape.h"

#include "engine/base/Box.h"
#include "engine/drawing/Tessellator.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

using glm::dvec2;

constexpr std::size_t kMostShapes = 100;  // with more shapes the difference isn't visible

Box BoundsOf(const Outlines& outlines) {
  Box box;
  for (const Outline& outline : outlines) {
    for (dvec2 point : outline.points) box.Add(glm::vec2(point));
  }
  return box;
}

/// Removes invisibly small outlines. The edges of many overlapping ones would add up to dark spots.
void Clean(Outlines& outlines, double finest) {
  std::erase_if(outlines, [finest](Outline& outline) {
    std::vector<dvec2>& points = outline.points;
    dvec2 last = points.back();
    std::erase_if(points, [&](dvec2 point) { return glm::distance(point, last) < finest || (last = point, false); });
    double area = 0, length = 0;
    for (std::size_t i = 0; i < points.size(); ++i) {
      const dvec2 a = points[i], b = points[i + 1 == points.size() ? 0 : i + 1];
      area += (a.x * b.y - a.y * b.x) / 2;
      length += glm::distance(a, b);
    }
    return points.size() < 3 || 2 * std::abs(area) < length * finest;
  });
}

}  // namespace

void PaintedShape::FillWith(Tessellator& tessellator) const {
  tessellator.Fill(outlines, rule == FillRule::NonZero ? Tessellator::Rule::NonZero : Tessellator::Rule::EvenOdd);
  if (!clip) return;
  Outlines both = tessellator.RimOutlines();
  both.insert(both.end(), clip->begin(), clip->end());
  tessellator.Fill(both, Tessellator::Rule::Overlap);
}

void FadeTogether(std::vector<PaintedShape>& shapes, float opacity, double finest, Tessellator& tessellator) {
  std::vector<bool> opaque;
  for (PaintedShape& shape : shapes) {
    opaque.push_back(shape.paint.Opaque());
    shape.paint.Fade(opacity);
  }
  const std::size_t count = shapes.size();
  if (count < 2 || count > kMostShapes) return;

  std::vector<Outlines> rims;
  std::vector<Box> boxes;
  for (const PaintedShape& shape : shapes) {
    shape.FillWith(tessellator);
    rims.push_back(tessellator.RimOutlines());
    boxes.push_back(BoundsOf(rims.back()));
  }
  for (std::size_t i = 0; i < count; ++i) {
    Outlines seen = rims[i];
    for (std::size_t above = i + 1; above < count; ++above) {
      if (!opaque[above] || !boxes[above].Overlaps(boxes[i])) continue;
      for (Outline outline : rims[above]) {
        std::ranges::reverse(outline.points);
        seen.push_back(std::move(outline));
      }
    }
    tessellator.Fill(seen, Tessellator::Rule::Positive);
    Outlines outlines = tessellator.RimOutlines();
    Clean(outlines, finest);
    shapes[i] = {.outlines = std::move(outlines), .paint = shapes[i].paint};
  }
}

}  // namespace engine
