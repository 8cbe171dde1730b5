#pragma once

#include "engine/drawing/VectorPath.h"

#include <glm/mat3x3.hpp>
#include <glm/vec2.hpp>
#include <pugixml.hpp>

#include <optional>
#include <string_view>

namespace engine {

/// An upright box in the units of an SVG document, from its upper left corner.
struct SvgBox {
  glm::dvec2 corner{0}, size{0};

  static SvgBox Around(const Outlines& outlines);
  double Diagonal() const;  // the reference for percentages of lengths that are neither widths nor heights
};

/// Transforms and sizes of SVG elements.
namespace SvgGeometry {

glm::dmat3 Moved(glm::dvec2 by);
glm::dmat3 Scaled(glm::dvec2 by);
double LargestScale(const glm::dmat3& transform);
/// False if the transform leaves no area, or contains values that aren't finite numbers.
bool Usable(const glm::dmat3& transform);

/// "translate(10 20) rotate(45)"
glm::dmat3 ParseTransform(std::string_view text);
std::optional<SvgBox> ParseViewBox(const pugi::xml_node& element);
/// Fits a view box into a window as `preserveAspectRatio` says.
glm::dmat3 FitView(const SvgBox& view, const SvgBox& window, std::string_view aspect);

double Length(const pugi::xml_node& element, const char* attribute, double whole, double otherwise = 0);

bool IsShape(std::string_view element);
/// The path of a shape element: <path>, <rect>, <circle> and so on.
VectorPath PathOf(const pugi::xml_node& shape, glm::dvec2 viewport);

}  // namespace SvgGeometry
}  // namespace engine
