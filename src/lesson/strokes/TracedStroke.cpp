#include "lesson/strokes/TracedStroke.h"

#include "engine/input/Touches.h"
#include "engine/scene/Time.h"
#include "engine/stage/Camera.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <utility>

namespace ZM::LK::SVGCharacter {
namespace {

constexpr float kReach = 0.2f;  // of the camera's size

}  // namespace

/// A finger near the stroke can write at once, even if a palm came down just before it.
void TracedStroke::OnCreated() {
  engine::Touches::OnTargetAsked().Add(this, [this](glm::vec2 pixel, bool& found) {
    if (found || !IsRunning() || !IsWriting()) return;
    const float reach = kReach * engine::Ref(engine::Camera::Main())->size;
    const auto isNear = [&](glm::vec2 end) { return glm::distance(InWorld(pixel), end) <= reach; };
    found = isNear(InkEnd()) || isNear(Corners().front());
  });
}

std::optional<Core::NextMove> TracedStroke::FindNextMove() const {
  if (!IsWriting()) return {};
  const std::vector<glm::vec3> corners = Corners();
  const glm::vec3 ink = InkEnd();
  const auto reached = std::ranges::min_element(corners, {}, [ink](glm::vec3 one) { return glm::distance(one, ink); });
  if (reached == corners.end()) return {};
  // In quarters of the stroke, because even a tap on a curve reaches its next corner.
  const auto done = 4 * (reached - corners.begin()) / std::max<std::ptrdiff_t>(std::ssize(corners) - 1, 1);
  Core::NextMove move{Core::TeachState::PaintingMove, {ink}, static_cast<int>(done)};
  move.way.insert(move.way.end(), std::min(reached + 1, corners.end() - 1), corners.end());
  return move;
}

glm::vec2 TracedStroke::InWorld(glm::vec2 pixel) { return engine::Ref(engine::Camera::Main())->ToWorld(pixel); }

std::vector<glm::vec2> TracedStroke::WayOf(const ZMCommon::ZMTouch& touch) {
  const int steps = std::max(static_cast<int>(std::lround(engine::Time::Delta() * 60)), 1);
  std::vector<glm::vec2> way;
  for (int left = steps - 1; left >= 0; --left) {
    const float part = static_cast<float>(left) / static_cast<float>(steps);
    way.push_back(InWorld(touch.touchPosition - touch.deltaPosition * part));
  }
  return way;
}

bool TracedStroke::TakesBrush(const ZMCommon::ZMTouch& touch, bool comesDown, const engine::Spline& line, float written,
                              float reach) {
  const glm::vec2 finger = InWorld(touch.touchPosition);
  const auto isNear = [&](float part) { return glm::distance(finger, glm::vec2(line.At(part))) <= reach; };
  const bool atBrush = isNear(written);
  if (comesDown) {
    const bool onInk = !atBrush && isNear(line.Project(finger, 0, written));
    fingerOnInk = onInk ? touch.fingerId : ZMCommon::ZMTouch::NoFinger;
    return atBrush;
  }
  return atBrush && std::exchange(fingerOnInk, ZMCommon::ZMTouch::NoFinger) == touch.fingerId;
}

}  // namespace ZM::LK::SVGCharacter
