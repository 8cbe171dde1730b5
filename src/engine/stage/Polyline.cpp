#include "engine/stage/Polyline.h"

#include "engine/drawing/DrawList.h"
#include "engine/drawing/MeshBuilder.h"

namespace engine {

const std::shared_ptr<const Mesh>& Polyline::Trace() const {
  if (made && points == madeFrom.points && width == madeFrom.width && dashes == madeFrom.dashes &&
      closed == madeFrom.closed) {
    return made;
  }
  madeFrom = {points, width, dashes, closed};
  const StrokeStyle pen{.width = width,
                        .join = StrokeStyle::Join::Round,
                        .cap = StrokeStyle::Cap::Round,
                        .dashes = {dashes.begin(), dashes.end()}};
  made = std::make_shared<const Mesh>(points.size() > 1 && width > 0 ? MeshBuilder::Line(points, pen, {}, closed)
                                                                     : Mesh());
  return made;
}

Box Polyline::LocalBounds() const {
  const Box& bounds = Trace()->bounds;
  if (!inWorld || bounds.Empty()) return bounds;
  Box box;
  for (const glm::vec2 corner : bounds.Corners()) box.Add(GetTransform().InPlane(corner));
  return box;
}

void Polyline::Draw(DrawList& list, const Place& place) const {
  if (Trace()->indices.empty()) return;
  list.Draw({.mesh = made, .matrix = inWorld ? glm::mat4(1) : place.matrix, .tint = place.tint});
}

}  // namespace engine
