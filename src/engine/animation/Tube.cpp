#include "engine/animation/Tube.h"

#include "engine/drawing/DrawList.h"

#include <numbers>
#include <stdexcept>

namespace engine {
namespace {

using Sample = SmoothLine::Sample;

constexpr int kDiscCorners = 32;
constexpr float kGentleTurn = 0.97f;  // cosine of the angle; a sharper turn is rounded with a disc
constexpr float kRimPixels = 0.75f;

/// Adds a point of the edge, and a transparent one beside it that smooths the edge.
void AddEdge(Mesh& mesh, const Sample& at, glm::vec2 outwards, float width) {
  const glm::vec3 place = at.position + glm::vec3(outwards * (at.size * width / 2), 0);
  mesh.vertices.push_back({place, {}, at.color.Packed()});
  mesh.vertices.push_back({place, outwards * kRimPixels, at.color.WithAlpha(0).Packed()});
}

void AddQuad(Mesh& mesh, std::uint32_t a, std::uint32_t b, std::uint32_t nextA, std::uint32_t nextB) {
  mesh.indices.insert(mesh.indices.end(), {a, b, nextB, a, nextB, nextA});
}

void AddDisc(Mesh& mesh, const Sample& at, float width) {
  const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
  for (std::uint32_t i = 0; i < kDiscCorners; ++i) {
    const float angle = 2 * std::numbers::pi_v<float> * i / kDiscCorners;
    AddEdge(mesh, at, {std::cos(angle), std::sin(angle)}, width);
    const std::uint32_t here = first + 2 * i, next = first + 2 * ((i + 1) % kDiscCorners);
    AddQuad(mesh, here, here + 1, next, next + 1);
    if (here != first && next != first) mesh.indices.insert(mesh.indices.end(), {first, here, next});
  }
}

/// Adds both edge points at one position of the band; `joined` connects them to the previous two.
void AddRung(Mesh& mesh, const Sample& at, glm::vec2 ahead, float width, bool joined) {
  const auto left = static_cast<std::uint32_t>(mesh.vertices.size()), right = left + 2;
  AddEdge(mesh, at, {-ahead.y, ahead.x}, width);
  AddEdge(mesh, at, {ahead.y, -ahead.x}, width);
  if (!joined) return;
  AddQuad(mesh, left - 4, right - 4, left, right);
  for (const std::uint32_t side : {left, right}) AddQuad(mesh, side - 4, side - 3, side, side + 1);
}

Mesh MakeBand(const std::vector<Sample>& corners, float width) {
  Mesh mesh;
  glm::vec2 before(0);
  for (std::size_t i = 0; i + 1 < corners.size(); ++i) {
    const glm::vec2 way(corners[i + 1].position - corners[i].position);
    if (way == glm::vec2(0)) continue;
    const glm::vec2 ahead = glm::normalize(way);
    if (glm::dot(before, ahead) < kGentleTurn) {
      AddDisc(mesh, corners[i], width);
      AddRung(mesh, corners[i], ahead, width, false);
    }
    AddRung(mesh, corners[i + 1], ahead, width, true);
    before = ahead;
  }
  AddDisc(mesh, corners.back(), width);
  mesh.UpdateBounds();
  return mesh;
}

}  // namespace

Spline& Tube::Path() const {
  if (Spline* path = spline ? spline.Get() : Object().GetAbove<Spline>()) return *path;
  throw std::logic_error(Object().Path() + ": a tube needs a spline");
}

const std::shared_ptr<const Mesh>& Tube::Band() const {
  Recipe now{Path().Line(), width, clipFrom, clipTo};
  if (now != madeFrom) {
    made =
        std::make_shared<const Mesh>(clipTo > clipFrom ? MakeBand(now.line->Between(clipFrom, clipTo), width) : Mesh());
    madeFrom = std::move(now);
  }
  return made;
}

// The band is in the spline's space, independent of the position of the tube's own object.
Box Tube::LocalBounds() const {
  const Box& bounds = Band()->bounds;
  Box box;
  if (bounds.Empty()) return box;
  for (const glm::vec2 corner : bounds.Corners()) {
    box.Add(GetTransform().InPlane(Path().GetTransform().ToWorld({corner, 0})));
  }
  return box;
}

void Tube::Draw(DrawList& list, const Place& place) const {
  if (clipTo > clipFrom) list.Draw({.mesh = Band(), .matrix = Path().GetTransform().Matrix(), .tint = place.tint});
}

}  // namespace engine
