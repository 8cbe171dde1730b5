#include "activities/games/book/PageCurl.h"

#include "engine/drawing/DrawList.h"
#include "engine/drawing/MeshBuilder.h"
#include "engine/stage/Camera.h"

#include <algorithm>
#include <numbers>

namespace ZM::LK::LessonModulize {

using namespace engine;

namespace {

constexpr float kPi = std::numbers::pi_v<float>;

/// A line across the paper, parallel to the fold.
struct Rib {
  glm::vec2 lower, upper;
  Color color;
};

Mesh Strip(const std::vector<Rib>& ribs) {
  Mesh mesh;
  for (const Rib& rib : ribs) {
    const auto next = static_cast<std::uint32_t>(mesh.vertices.size());
    for (glm::vec2 end : {rib.lower, rib.upper})
      mesh.vertices.push_back({.position = {end, 0}, .color = rib.color.Packed()});
    if (next > 0) mesh.indices.insert(mesh.indices.end(), {next - 2, next - 1, next, next - 1, next + 1, next});
  }
  mesh.UpdateBounds();
  return mesh;
}

Color Faint(Color color, float alpha) { return {color.r, color.g, color.b, alpha}; }

/// Keeps only the part of an item that is on the positive side of a line in the world.
void Cut(DrawItem& item, glm::vec3 line) {
  if (!item.mesh) return;
  const glm::vec4 plane = glm::vec4(line.x, line.y, 0, line.z) * item.matrix;
  const glm::vec3 local{plane.x, plane.y, plane.w};
  const auto inside = std::ranges::count_if(item.mesh->bounds.Corners(),
                                            [&](glm::vec2 corner) { return glm::dot(local, {corner, 1}) >= 0; });
  if (inside == 0) item.tint.a = 0;
  if (inside > 0 && inside < 4) item.mesh = std::make_shared<Mesh>(MeshBuilder::Cut(*item.mesh, local));
}

}  // namespace

void DrawingMark::Draw(DrawList& list, const Place&) const { itemsBefore = list.Items().size(); }

Box PageCurl::LocalBounds() const { return mesh ? mesh->bounds : Box(); }

void PageCurl::Draw(DrawList& list, const Place& place) const {
  if (!mesh) return;
  const glm::vec3 overlap{0, 0, 0.05f};  // prevents a gap between the pages
  for (std::size_t i = below->ItemsBefore(); i < list.Items().size(); ++i)
    Cut(list.Items()[i], i < front->ItemsBefore() ? overlap - fold : fold);
  list.Draw({.mesh = mesh, .matrix = place.matrix, .tint = place.tint});
}

void PageCurl::SetProgress(float ratio) {
  progress = std::clamp(ratio, 0.f, 1.f);
  const glm::vec2 half = Camera::Main()->HalfView();

  // The paper winds around a roll. At the corner the roll is thin and tilted; on its way it grows and becomes upright.
  const float tilt = glm::radians(glm::mix(36.f, 6.f, progress));
  const glm::vec2 across{std::cos(tilt), -std::sin(tilt)}, along{-across.y, across.x};
  const float corner = glm::dot({half.x, -half.y}, across);
  const float lifted = (2 * corner + 2) * progress * (0.4f + 0.6f * progress);
  const float radius = std::clamp(0.16f * lifted, 0.001f, 0.9f), axis = corner - lifted;

  // Returns where the paper that was at this distance beyond the axis is visible now, and its shade.
  const auto rib = [&](float beyond) {
    const glm::vec2 middle = across * (axis + beyond);
    const glm::vec2 from = (-half - middle) / along, to = (half - middle) / along;
    const float lower = std::max(from.x, from.y), upper = std::max(lower, std::min(to.x, to.y));
    const float angle = std::min(beyond / radius, kPi), behind = beyond - angle * radius;
    const glm::vec2 seen = across * (axis + radius * std::sin(angle) - behind);
    const float dark = std::pow(std::sin(angle), 3.f) + 0.4f * std::min(behind / 5, 1.f);
    return Rib{seen + along * lower, seen + along * upper, Mix(paper, shade, dark)};
  };
  const float top = kPi / 2 * radius;  // from here on, the back of the page is visible
  std::vector<float> samples{top + 5, lifted};
  for (int i = 0; i <= 8; ++i) samples.push_back(top * (1 + i / 8.f));
  for (glm::vec2 other : {half, -half}) samples.push_back(glm::dot(other, across) - axis);
  for (float& sample : samples) sample = std::clamp(sample, std::max(top, -corner - axis), std::max(top, lifted));
  std::ranges::sort(samples);

  std::vector<Rib> back;
  std::vector<glm::vec2> outline;
  for (float sample : samples) {
    back.push_back(rib(sample));
    outline.insert(outline.begin(), back.back().lower);
    outline.push_back(back.back().upper);
  }
  const auto line = [&](float at, Color color) {
    return Rib{across * at - along * corner * 2.f, across * at + along * corner * 2.f, color};
  };
  const float edge = axis + radius;

  auto all = std::make_shared<Mesh>(Strip({line(edge, Faint(ink, 0.3f)), line(edge + 0.5f * radius, Faint(ink, 0.1f)),
                                           line(edge + 1.6f * radius, Faint(ink, 0))}));
  MeshBuilder::Append(*all, MeshBuilder::Line(outline, {.width = 0.35f * radius}, Faint(ink, 0.07f)));
  MeshBuilder::Append(*all, Strip(back));
  MeshBuilder::Append(*all, MeshBuilder::Line(outline, {.width = 0.035f}, ink, true));
  all->UpdateBounds();
  mesh = all;
  fold = {-across, edge + glm::dot(across, glm::vec2(GetTransform().Position()))};
}

}  // namespace ZM::LK::LessonModulize
