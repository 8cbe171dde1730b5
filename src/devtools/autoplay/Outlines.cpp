#include "devtools/autoplay/Outlines.h"

#include "activities/general/attach/AttachArea.h"
#include "activities/general/attach/Carried.h"
#include "activities/general/attach/DropArea.h"
#include "activities/general/tap/GeneralTapObject.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/stage/Collider.h"
#include "engine/stage/Picture.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/ScreenPlace.h"

namespace Inkleaf {
namespace {

using engine::Collider;
using engine::Component;
using engine::Picture;
using engine::SceneObject;
using engine::World;

constexpr float kMostInVain = 0.15f;  // the part of a drawing that needn't react, for example an ear
constexpr float kFaint = 0.1f;        // up to this opacity, a shape counts as invisible
constexpr int kPoints = 80;           // tested in each picture

/// Adds points that are spread over the visible shapes of a picture, in world coordinates.
void AddPoints(const Picture& picture, std::vector<glm::vec2>& points) {
  if (!picture.picture || picture.tint.a <= kFaint) return;
  const engine::Mesh& mesh = *picture.picture->mesh;
  const glm::vec2 size = picture.picture->Bounds().Size();
  const float step = size.x * size.y / kPoints;  // the area for each point
  float area = 0;
  for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    const auto corner = [&](std::size_t k) { return mesh.vertices[mesh.indices[i + k]]; };
    const glm::vec2 a(corner(0).position), b(corner(1).position), c(corner(2).position);
    if (static_cast<float>(corner(0).color >> 24) / 255 <= kFaint) continue;
    area += std::abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)) / 2;
    if (area < step) continue;
    area = 0;
    glm::vec2 middle = (a + b + c) / 3.f;
    if (picture.flipped) middle.x = -middle.x;
    points.emplace_back(picture.GetTransform().ToWorld({middle, 0}));
  }
}

std::vector<glm::vec2> VisiblePoints(const SceneObject& object) {
  std::vector<glm::vec2> points;
  for (const Picture* picture : object.GetAllBelow<Picture>()) AddPoints(*picture, points);
  const engine::Box screen{{0, 0}, engine::Screen::Size()};
  std::erase_if(points, [&](glm::vec2 point) {
    const auto pixel = engine::ScreenPlace::Of(object, {point, 0});
    return !pixel || !screen.Contains(*pixel) || engine::Pointers::At(*pixel);
  });
  return points;
}

/// Adds a fault if too many of the points don't react.
void Judge(const SceneObject& object, const std::vector<glm::vec2>& points, auto isInVain,
           std::vector<std::string>& faults) {
  const auto vain = static_cast<float>(std::ranges::count_if(points, isInVain));
  const float part = vain / static_cast<float>(points.size());
  if (part > kMostInVain) faults.push_back(fmt::format("{:.0f} % of {} don't answer", part * 100, object.Path()));
}

template <class Thing>
void JudgeThings(std::vector<std::string>& faults) {
  for (const Thing* thing : World::Get().FindAll<Thing>()) {
    const SceneObject& object = thing->Object();
    const Collider* collider = object.GetBelow<Collider>();
    if (!collider || !collider->IsRunning()) continue;
    const auto points = VisiblePoints(object);
    if (points.empty()) {
      faults.push_back(object.Path() + " draws nothing");
      continue;
    }
    const auto isTaken = [&](glm::vec2 point) {
      const Collider* front = Collider::At(point, 1u << collider->Object().layer);
      return !front || (!front->Object().IsUnder(object) && !front->IsDrawnAt(point));
    };
    Judge(object, points, isTaken, faults);
  }
}

template <class Area>
void JudgeAreas(std::vector<std::string>& faults) {
  for (const Area* area : World::Get().FindAll<Area>()) {
    if (!area->colliderArea || !area->colliderArea->IsRunning()) continue;
    const auto isOutside = [&](glm::vec2 point) { return !area->IsOverlap(glm::vec3(point, 0)); };
    Judge(area->Object(), VisiblePoints(area->Object()), isOutside, faults);
  }
}

}  // namespace

std::vector<std::string> DrawnInVain() {
  std::vector<std::string> faults;
  JudgeThings<ZM::LK::Lesson::GeneralTapObject>(faults);
  JudgeThings<ZM::LK::Lesson::Carried>(faults);
  JudgeAreas<ZM::LK::Lesson::AttachGameNS::AttachArea>(faults);
  JudgeAreas<ZM::LK::Lesson::DropArea>(faults);
  return faults;
}

}  // namespace Inkleaf
