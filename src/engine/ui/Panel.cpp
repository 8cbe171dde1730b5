#include "engine/ui/Panel.h"

#include "engine/drawing/DrawList.h"
#include "engine/drawing/MeshBuilder.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

Box Inset(const Box& box, float by) { return {box.min + by, box.max - by}; }

void AddBox(Mesh& to, const Box& box, float radius, const Color& color) {
  const glm::vec2 size = box.max - box.min;
  const float most = std::min(size.x, size.y) / 2;
  if (most > 0 && color.a > 0)
    MeshBuilder::Append(to, MeshBuilder::RoundedBox(box, std::clamp(radius, 0.f, most), color));
}

/// Adds the visible part of a tile's side below its face. There is nothing behind the face, because it would show
/// through a translucent tile.
void AddSide(Mesh& to, const Box& box, float radius, float height, const Color& color) {
  constexpr int kSteps = 18;
  const auto first = static_cast<std::uint32_t>(to.vertices.size());
  const std::uint32_t packed = color.Packed();
  for (int i = 0; i <= 2 * kSteps + 1; ++i) {
    const bool left = i <= kSteps;
    const float angle = glm::radians(180 + 90 * static_cast<float>(left ? i : i - 1) / kSteps);
    const glm::vec2 center(left ? box.min.x + radius : box.max.x - radius, box.min.y + radius);
    const glm::vec2 low = center + radius * glm::vec2(std::cos(angle), std::sin(angle));
    to.vertices.push_back({{low, 0}, {}, packed});
    to.vertices.push_back({{low.x, low.y + height, 0}, {}, packed});
  }
  for (std::uint32_t at = first; at + 3 < to.vertices.size(); at += 2) {
    to.indices.insert(to.indices.end(), {at, at + 2, at + 3, at, at + 3, at + 1});
  }
}

}  // namespace

void Panel::Draw(DrawList& list, const Place& place) const {
  const Box box = Rect().LocalBox();
  const PanelLook& look = *this;
  if (!mesh || madeFor != box || madeLike != look || madePressed != pressed) {
    madeFor = box, madeLike = look, madePressed = pressed;
    Mesh made;
    Box outside = box;
    outside.max.y -= side * pressed;  // the lower edge stays, the face moves down
    const float roundness = std::min(radius, std::min(box.Size().x, box.Size().y - side) / 2);
    // The border covers the edges of the areas inside it.
    const Box enclosed = Inset(outside, lineWidth / 2);
    const float corner = std::max(roundness - lineWidth / 2, 0.f), height = (side + lineWidth / 2) * (1 - pressed);
    Box face = enclosed;
    if (side > 0) {
      AddSide(made, enclosed, corner, height, sideColor);
      face.min.y += height;
    }
    AddBox(made, face, corner, color);
    if (lineWidth > 0 && line.a > 0) MeshBuilder::Append(made, MeshBuilder::Frame(outside, roundness, lineWidth, line));
    mesh = std::make_shared<const Mesh>(std::move(made));
  }
  if (!mesh->indices.empty()) list.Draw({.mesh = mesh, .matrix = place.matrix, .tint = place.tint});
}

}  // namespace engine
