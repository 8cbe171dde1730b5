#include "engine/ui/Panel.h"

#include "engine/drawing/DrawList.h"
#include "engine/drawing/MeshBuilder.h"

#include <algorithm>

namespace engine {
namespace {

Box Inset(const Box& box, float by) { return {box.min + by, box.max - by}; }

void AddBox(Mesh& to, const Box& box, float radius, const Color& color) {
  const glm::vec2 size = box.max - box.min;
  const float most = std::min(size.x, size.y) / 2;
  if (most > 0 && color.a > 0)
    MeshBuilder::Append(to, MeshBuilder::RoundedBox(box, std::clamp(radius, 0.f, most), color));
}

}  // namespace

void Panel::Draw(DrawList& list, const Place& place) const {
  const Box box = Rect().LocalBox();
  const PanelLook& look = *this;
  if (!mesh || madeFor != box || madeLike != look || madePressed != pressed) {
    madeFor = box, madeLike = look, madePressed = pressed;
    Mesh made;
    Box outside = box;
    outside.max.y -= side * pressed;  // the ground stays, the face comes down
    const float roundness = std::min(radius, std::min(box.Size().x, box.Size().y - side) / 2);
    // The line lies over the edges of what it encloses.
    const Box enclosed = Inset(outside, lineWidth / 2);
    if (side > 0) AddBox(made, enclosed, roundness - lineWidth / 2, sideColor);
    Box face = enclosed;
    if (side > 0) face.min.y += (side + lineWidth / 2) * (1 - pressed);
    AddBox(made, face, roundness - lineWidth / 2, color);
    if (lineWidth > 0 && line.a > 0) MeshBuilder::Append(made, MeshBuilder::Frame(outside, roundness, lineWidth, line));
    mesh = std::make_shared<const Mesh>(std::move(made));
  }
  if (!mesh->indices.empty()) list.Draw({.mesh = mesh, .matrix = place.matrix, .tint = place.tint});
}

}  // namespace engine
