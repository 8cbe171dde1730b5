#include "lesson/strokes/StrokeShape.h"

#include "engine/drawing/DrawList.h"
#include "engine/drawing/ShapeMesher.h"
#include "engine/drawing/VectorPath.h"

namespace ZM::LK::SVGCharacter {
namespace {

constexpr double kTolerance = 0.002;  // in world units: a fifth of a pixel on a usual screen

}  // namespace

const std::shared_ptr<const engine::Mesh>& StrokeShape::Triangles() const {
  if (made && scale == madeScale && outline == madeOutline) return made;
  auto mesh = std::make_shared<engine::Mesh>();
  made = mesh, madeScale = scale, madeOutline = outline;
  if (scale <= 0) return made;

  engine::Outlines lines = engine::VectorPath::Parse(outline).Flatten(kTolerance / scale);
  const CharacterMeshHandler handler{scale};
  for (engine::Outline& line : lines) {
    for (glm::dvec2& point : line.points) point = handler.Handle(point);
  }
  engine::ShapeMesher(*mesh).Add({.outlines = std::move(lines)});
  mesh->UpdateBounds();
  return made;
}

engine::Box StrokeShape::LocalBounds() const { return Triangles()->bounds; }

void StrokeShape::Draw(engine::DrawList& list, const Place& place) const {
  if (!Triangles()->indices.empty()) list.Draw({.mesh = made, .matrix = place.matrix, .tint = place.tint});
}

}  // namespace ZM::LK::SVGCharacter
