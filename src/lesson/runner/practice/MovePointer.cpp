#include "lesson/runner/practice/MovePointer.h"

#include "engine/input/Touches.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/ui/ScreenPlace.h"
#include "lesson/runner/practice/TeachHintBehavior.h"
#include "lesson/stage/LessonUtils.h"

namespace Inkleaf {

using namespace ZM::LK::Core;

namespace {

bool IsSame(const NextMove& one, const NextMove& other) {
  constexpr float kMoved = 0.5f;  // units; the finger starts anew where an object has moved further than this
  return one.gesture == other.gesture &&
         std::ranges::equal(one.way, other.way, [](glm::vec3 a, glm::vec3 b) { return glm::distance(a, b) < kMoved; });
}

TeachHintConfig ConfigFor(const NextMove& move) {
  TeachHintConfig config{.teachState = move.gesture, .originPos = move.way.front(), .endPos = move.way.back()};
  if (IsTap(move.gesture)) {
    config.thing = move.thing;
    config.originScale = glm::vec3(0.7f);
    config.duration = 0.5f;
    config.loopTimes = 3;
    config.interval = 2;
  } else if (move.way.size() > 2) {
    config.via.assign(move.way.begin() + 1, move.way.end() - 1);
  }
  return config;
}

}  // namespace

void MovePointer::Show(const NextMove& move) {
  if (shown && IsSame(*shown, move)) return;
  if (!shown) seconds = 0;
  shown = move;
  if (move.way.empty()) return finger->HideFinger();
  thingPlace = PlaceOfThing().value_or(glm::vec3(0));
  finger->SetHintConfig(ConfigFor(move));
  if (finger->IsShown()) {
    finger->SetOriginPos(move.way.front());  // starts the finger, which is already shown, from the new place
  } else {
    finger->ShowActivityTeachHint();
  }
}

void MovePointer::Hide() {
  if (std::exchange(shown, {}) && engine::World::IsRunning()) finger->StopTeachHint();
}

void MovePointer::Update() {
  seconds += engine::Time::Delta();
  LessonUtils* stage = LessonUtils::Instance();
  const auto place = PlaceOfThing();
  if (!place || !stage) return;
  const glm::vec3 by = *place - std::exchange(thingPlace, *place);
  if (by == glm::vec3(0)) return;
  stage->ShiftHintFinger(by);
  shown->way.front() += by;
}

bool MovePointer::WasSeen() const {
  constexpr float kGesture = 2.8f;  // seconds
  return shown && seconds >= kGesture;
}

bool MovePointer::IsFollowed() const {
  if (!ShowsTap() || !shown->thing) return false;
  const engine::Box thing = engine::ScreenPlace::Around(*shown->thing);
  return std::ranges::any_of(engine::Touches::All(),
                             [&](const engine::Touch& touch) { return thing.Contains(touch.position); });
}

/// In the world that the finger is in, where an object of the interface has another position.
std::optional<glm::vec3> MovePointer::PlaceOfThing() const {
  const engine::Camera* camera = engine::Camera::Main();
  if (!camera || !shown || !shown->thing || shown->way.empty()) return {};
  const auto pixel = engine::ScreenPlace::Of(*shown->thing, shown->thing->transform.Position());
  return pixel ? std::optional(camera->ToWorld(*pixel)) : std::nullopt;
}

}  // namespace Inkleaf
