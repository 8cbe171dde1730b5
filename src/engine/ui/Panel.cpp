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
    AddBox(made, outside, roundness, line);
    Box inside = Inset(outside, lineWidth);
    if (side > 0) AddBox(made, inside, roundness - lineWidth, sideColor);
    inside.min.y += side * (1 - pressed);
    AddBox(made, inside, roundness - lineWidth, color);
    mesh = std::make_shared<const Mesh>(std::move(made));
  }
  if (!mesh->indices.empty()) list.Draw({.mesh = mesh, .matrix = place.matrix, .tint = place.tint});
}

}  // namespace engine
