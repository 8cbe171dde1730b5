#pragma once

#include "engine/drawing/Paint.h"
#include "engine/drawing/SvgDocument.h"
#include "engine/drawing/SvgGeometry.h"

namespace engine {

/// Reads a <linearGradient> or <radialGradient> for a shape that fills `box` in its own units; `transform` converts
/// these to units of the mesh. False when the gradient shows nothing.
bool ReadSvgGradient(const SvgDocument& document, const pugi::xml_node& gradient, const SvgStyle& style,
                     glm::dvec2 viewport, const SvgBox& box, const glm::dmat3& transform, Paint& paint);

}  // namespace engine
