#include "engine/drawing/SvgGeometry.h"

#include "engine/drawing/NumberScanner.h"
#include "engine/drawing/SvgDocument.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace engine {

using glm::dmat3, glm::dvec2;

SvgBox SvgBox::Around(const Outlines& outlines) {
  dvec2 min(std::numeric_limits<double>::max()), max = -min;
  for (const Outline& outline : outlines) {
    for (dvec2 point : outline.points) min = glm::min(min, point), max = glm::max(max, point);
  }
  return min.x > max.x ? SvgBox() : SvgBox{min, max - min};
}

double SvgBox::Diagonal() const { return glm::length(size) / std::numbers::sqrt2; }

namespace SvgGeometry {

dmat3 Moved(dvec2 by) { return {1, 0, 0, 0, 1, 0, by.x, by.y, 1}; }
dmat3 Scaled(dvec2 by) { return {by.x, 0, 0, 0, by.y, 0, 0, 0, 1}; }
double LargestScale(const dmat3& m) { return std::max(glm::length(dvec2(m[0])), glm::length(dvec2(m[1]))); }

bool Usable(const dmat3& m) {
  const double determinant = m[0].x * m[1].y - m[0].y * m[1].x;
  return std::isfinite(determinant) && determinant != 0 && std::isfinite(m[2].x) && std::isfinite(m[2].y);
}

dmat3 ParseTransform(std::string_view text) {
  dmat3 all(1);
  while (true) {
    const std::size_t open = text.find('('), close = text.find(')');
    if (open == std::string_view::npos || close == std::string_view::npos || close < open) return all;
    std::string_view name = text.substr(0, open);
    NumberScanner in(text.substr(open + 1, close - open - 1));
    text.remove_prefix(close + 1);
    double n[6] = {};
    int count = 0;
    while (count < 6 && in.Read(n[count])) ++count;
    auto is = [&](std::string_view word) { return name.find(word) != std::string_view::npos; };
    const double radians = n[0] * std::numbers::pi / 180;
    if (is("matrix") && count == 6) {
      all *= dmat3(n[0], n[1], 0, n[2], n[3], 0, n[4], n[5], 1);
    } else if (is("translate")) {
      all *= Moved({n[0], n[1]});
    } else if (is("scale")) {
      all *= Scaled({n[0], count > 1 ? n[1] : n[0]});
    } else if (is("rotate")) {
      const double c = std::cos(radians), s = std::sin(radians);
      all *= Moved({n[1], n[2]}) * dmat3(c, s, 0, -s, c, 0, 0, 0, 1) * Moved({-n[1], -n[2]});
    } else if (is("skewX")) {
      all *= dmat3(1, 0, 0, std::tan(radians), 1, 0, 0, 0, 1);
    } else if (is("skewY")) {
      all *= dmat3(1, std::tan(radians), 0, 0, 1, 0, 0, 0, 1);
    }
  }
}

std::optional<SvgBox> ParseViewBox(const pugi::xml_node& element) {
  SvgBox box;
  NumberScanner in(element.attribute("viewBox").value());
  if (!in.Read(box.corner.x, box.corner.y, box.size.x, box.size.y) || box.size.x <= 0 || box.size.y <= 0)
    return std::nullopt;
  return box;
}

dmat3 FitView(const SvgBox& view, const SvgBox& window, std::string_view aspect) {
  dvec2 scale = window.size / view.size;
  auto has = [&](std::string_view word) { return aspect.find(word) != std::string_view::npos; };
  if (!has("none")) scale = dvec2(has("slice") ? std::max(scale.x, scale.y) : std::min(scale.x, scale.y));
  const dvec2 room = window.size - view.size * scale;
  const dvec2 share(has("xMin") ? 0 : has("xMax") ? 1 : 0.5, has("YMin") ? 0 : has("YMax") ? 1 : 0.5);
  return Moved(window.corner + (has("none") ? dvec2(0) : room * share)) * Scaled(scale) * Moved(-view.corner);
}

double Length(const pugi::xml_node& element, const char* attribute, double whole, double otherwise) {
  return ParseSvgLength(element.attribute(attribute).value(), whole, otherwise);
}

bool IsShape(std::string_view name) {
  return name == "path" || name == "rect" || name == "circle" || name == "ellipse" || name == "line" ||
         name == "polyline" || name == "polygon";
}

VectorPath PathOf(const pugi::xml_node& node, dvec2 viewport) {
  const std::string_view name = SvgDocument::NameOf(node);
  if (name == "path") return VectorPath::Parse(node.attribute("d").value());
  const double w = viewport.x, h = viewport.y, both = SvgBox{{}, viewport}.Diagonal();
  VectorPath path;
  if (name == "rect") {
    const dvec2 size(Length(node, "width", w), Length(node, "height", h));
    double rx = Length(node, "rx", w, -1), ry = Length(node, "ry", h, -1);
    if (rx < 0) rx = std::max(ry, 0.0);
    if (ry < 0) ry = rx;
    if (size.x > 0 && size.y > 0) path.AddBox({Length(node, "x", w), Length(node, "y", h)}, size, {rx, ry});
  } else if (name == "circle" || name == "ellipse") {
    const dvec2 radii =
        name == "circle" ? dvec2(Length(node, "r", both)) : dvec2(Length(node, "rx", w), Length(node, "ry", h));
    if (radii.x > 0 && radii.y > 0) path.AddEllipse({Length(node, "cx", w), Length(node, "cy", h)}, radii);
  } else if (name == "line") {
    path.MoveTo({Length(node, "x1", w), Length(node, "y1", h)});
    path.LineTo({Length(node, "x2", w), Length(node, "y2", h)});
  } else {
    NumberScanner in(node.attribute("points").value());
    dvec2 point;
    while (in.Read(point.x, point.y)) path.Empty() ? path.MoveTo(point) : path.LineTo(point);
    if (name == "polygon") path.Close();
  }
  return path;
}

}  // namespace SvgGeometry
}  // namespace engine
