/*
 * Turns a gradient element into a Paint: colour stops, a spread, and a matrix that carries a
 * standard line or circle into mesh units. Stops and attributes are looked up along a chain of
 * linked gradients, the nearest first. The matrix grows from the outside in: the shape's
 * transform, its box, gradientTransform, and last the gradient's own line or circle.
 */
#include "engine/drawing/SvgGradient.h"

#include "engine/drawing/NumberScanner.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <string_view>
#include <vector>

namespace engine {
namespace {

using glm::dmat3, glm::dvec2;
using pugi::xml_node;

std::vector<Paint::Stop> ReadStops(const SvgDocument& document, const xml_node& gradient, const SvgStyle& style) {
  std::vector<Paint::Stop> stops;
  for (const xml_node& child : gradient.children()) {
    if (SvgDocument::NameOf(child) != "stop") continue;
    const SvgStyle own = document.StyleOf(child, style, 1);
    const double offset = ParseSvgLength(child.attribute("offset").value(), 1);
    // Offsets can't fall: after a stop at 0.5, one at 0.2 moves up to 0.5.
    stops.push_back({std::clamp(offset, stops.empty() ? 0.0 : stops.back().offset, 1.0),
                     own.stopColor.WithAlpha(own.stopColor.a * own.stopOpacity)});
  }
  return stops;
}

}  // namespace

bool ReadSvgGradient(const SvgDocument& document, const xml_node& gradient, const SvgStyle& style, dvec2 viewport,
                     const SvgBox& box, const dmat3& transform, Paint& paint) {
  // Attributes that a gradient doesn't set come from the gradient that it links to.
  std::vector<xml_node> chain{gradient};
  // The limit also ends a chain of gradients that link to each other in a circle.
  while (chain.size() < 16) {
    const xml_node next = document.Linked(chain.back());
    if (!SvgDocument::NameOf(next).ends_with("Gradient")) break;
    chain.push_back(next);
  }
  const auto attribute = [&](const char* name) -> std::string_view {
    for (const xml_node& one : chain) {
      if (const auto found = one.attribute(name)) return found.value();
    }
    return {};
  };
  // Stops come as a set from the first gradient that has any; those of two gradients aren't mixed.
  for (const xml_node& one : chain) {
    if (paint.stops.empty()) paint.stops = ReadStops(document, one, style);
  }
  if (paint.stops.empty()) return false;
  paint.color = paint.stops.back().color;
  // A single stop needs no geometry: `kind` stays as the caller set it, and `color` holds the
  // stop's colour.
  if (paint.stops.size() == 1) return true;

  const std::string_view spread = attribute("spreadMethod");
  paint.spread = spread == "reflect"  ? Paint::Spread::Reflect
                 : spread == "repeat" ? Paint::Spread::Repeat
                                      : Paint::Spread::Pad;
  const bool ofBox = attribute("gradientUnits") != "userSpaceOnUse";
  if (ofBox && (box.size.x <= 0 || box.size.y <= 0)) return false;
  const SvgBox whole{{}, ofBox ? dvec2(1) : viewport};
  const auto length = [&](const char* name, double percentOf, double otherwise) {
    return ParseSvgLength(attribute(name), percentOf, otherwise);
  };
  paint.place = transform;
  // Stretches the unit square over the box: with a corner at (10, 20) and a size of (40, 40), the
  // point (0.5, 0.5) lands on (30, 40).
  if (ofBox) paint.place *= SvgGeometry::Moved(box.corner) * SvgGeometry::Scaled(box.size);
  paint.place *= SvgGeometry::ParseTransform(attribute("gradientTransform"));

  const dvec2 size = whole.size;
  if (SvgDocument::NameOf(gradient) == "linearGradient") {
    paint.kind = Paint::Kind::Linear;
    const dvec2 from(length("x1", size.x, 0), length("y1", size.y, 0));
    const dvec2 way = dvec2(length("x2", size.x, size.x), length("y2", size.y, 0)) - from;
    // The matrix takes (0, 0) to the start and (1, 0) to the end of the line. Its y axis is as
    // long and at a right angle: for a way of (3, 4) it is (-4, 3).
    paint.place *= dmat3(way.x, way.y, 0, -way.y, way.x, 0, from.x, from.y, 1);
  } else {
    paint.kind = Paint::Kind::Radial;
    const double radius = length("r", whole.Diagonal(), whole.Diagonal() / 2);
    const dvec2 center(length("cx", size.x, size.x / 2), length("cy", size.y, size.y / 2));
    const dvec2 focus(length("fx", size.x, center.x), length("fy", size.y, center.y));
    paint.place *= SvgGeometry::Moved(center) * SvgGeometry::Scaled(dvec2(radius));
    // In units of the radius, as `place` already scales by it. A radius of 0 gives no finite
    // number here, but then `place` has no area and the paint becomes plain below.
    paint.focus = (focus - center) / radius;
    // The focus must be inside the circle, so that there is a distance for the colours to change.
    if (const double away = glm::length(paint.focus); away > 0.99) paint.focus *= 0.99 / away;
  }
  if (!SvgGeometry::Usable(paint.place)) {
    paint.kind = Paint::Kind::Plain;  // a gradient without length shows its last colour
    paint.stops.clear();
  }
  return true;
}

}  // namespace engine
