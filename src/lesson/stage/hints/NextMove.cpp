#include "lesson/stage/hints/NextMove.h"

#include "engine/run/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Collider.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/ScreenPlace.h"

namespace ZM::LK::Core {

using engine::Collider;

std::optional<glm::vec3> NextMove::PlaceOn(const engine::Component& thing) {
  const engine::Camera* camera = engine::Camera::Main();
  if (!camera) return {};
  const glm::vec2 size(engine::Screen::Size());
  const engine::Box screen{{0, 0}, size};
  if (engine::Canvas::Of(thing.Object())) {
    const engine::Box seen = engine::ScreenPlace::Around(thing.Object());
    if (seen.Empty() || !screen.Contains(seen.Center())) return {};
    return camera->ToWorld(seen.Center());
  }
  const Collider* collider = thing.Object().GetBelow<Collider>();
  if (!collider || !collider->IsRunning()) return {};
  const engine::Box box = collider->WorldBounds();
  // The hand lies to the lower right of its tip. It should be on the screen, and hide little of the thing. A friend is
  // touched below the face.
  const float hand = 0.15f * size.y;
  const engine::Box roomy{{0, hand}, {size.x - hand, size.y}};
  std::optional<glm::vec2> best;
  for (const float y : {0.3f, 0.15f, 0.f, -0.15f, -0.3f, 0.45f, -0.45f}) {
    for (const float x : {0.15f, 0.f, -0.15f, 0.3f, -0.3f, 0.45f, -0.45f}) {
      const glm::vec2 point = box.Center() + box.Size() * glm::vec2(x, -y);
      const auto pixel = engine::ScreenPlace::Of(collider->Object(), {point, 0});
      if (!pixel || !screen.Contains(*pixel) || !collider->Contains(point)) continue;
      const Collider* front = Collider::At(point, 1u << collider->Object().layer);
      const bool isFree = front && front->Object().IsUnder(thing.Object()) && !engine::Pointers::At(*pixel);
      if (isFree && (!best || roomy.Contains(*pixel))) best = pixel;
      if (best && roomy.Contains(*best)) return camera->ToWorld(*best);
    }
  }
  return best ? std::optional(camera->ToWorld(*best)) : std::nullopt;
}

std::optional<NextMove> NextMove::Tap(const engine::Component& thing, int done) {
  const auto place = PlaceOn(thing);
  return place ? std::optional(NextMove{.way = {*place}, .done = done, .thing = &thing.Object()}) : std::nullopt;
}

std::optional<NextMove> NextMove::Drag(const engine::Component& thing, glm::vec3 to, int done) {
  const auto place = PlaceOn(thing);
  return place ? std::optional(NextMove{TeachState::DragMove, {*place, to}, done}) : std::nullopt;
}

std::optional<NextMove> LeadsOn::FindNextMove() const {
  const Collider* button = Object().GetAbove<Collider>();
  auto move = button ? NextMove::Tap(*button) : std::nullopt;
  if (move) move->gesture = gesture;
  return move;
}

}  // namespace ZM::LK::Core
