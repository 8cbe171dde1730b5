#include "common/scrolling/Scroller.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace ZMCommon {

using engine::Box;
using glm::vec2;

namespace {

vec2 Shortened(vec2 vector, float length) {
  const float now = glm::length(vector);
  if (length <= 0) return vec2(0);
  return now > length ? vector * (length / now) : vector;
}

}  // namespace

Scroller::Scroller(const Box& viewport, const Box& container, float maxRelease, float deceleration, Padding past)
    : viewportBounds(viewport),
      containerBounds(container),
      maxReleaseSpeed(maxRelease),
      decelerationSpeed(deceleration),
      padding(past) {}

void Scroller::DoTouch(vec2 position) {
  touchSpeedQueue.Clear();
  scrollerState = ScrollerState::Scrolling;
  speed = vec2(0);
  lastTouchPosition = position;
}

void Scroller::DoUntouch() {
  scrollerState = ScrollerState::Decelerating;
  speed = touchSpeedQueue.IsEmpty() ? vec2(0) : Shortened(touchSpeedQueue.Average(), maxReleaseSpeed);
}

vec2 Scroller::DoUpdate(vec2 position, float deltaTime) {
  if (scrollerState == ScrollerState::Idle || deltaTime <= 0) return vec2(0);  // the game is paused
  const vec2 applied = scrollerState == ScrollerState::Scrolling ? Drag(position, deltaTime) : Decelerate(deltaTime);
  containerBounds.min += applied;
  containerBounds.max += applied;
  return applied;
}

vec2 Scroller::Drag(vec2 position, float deltaTime) {
  const vec2 applied = Corrected(position - lastTouchPosition);
  touchSpeedQueue.Append(applied / deltaTime);
  lastTouchPosition = position;
  return applied;
}

vec2 Scroller::Decelerate(float deltaTime) {
  speed = Shortened(speed, glm::length(speed) - decelerationSpeed * deltaTime);
  const vec2 gap = Gap(), view = viewportBounds.Size();
  const float close = std::max(view.x, view.y) * 1e-4f;  // it comes home in one step, since halves of a rest never end
  glm::bvec2 home(false);
  for (int axis = 0; axis < 2; ++axis) {
    if (gap[axis] == 0) continue;
    home[axis] = std::abs(gap[axis]) <= close;
    speed[axis] = home[axis] ? gap[axis] / deltaTime
                             : std::clamp(gap[axis] * EndZoneRollBackEase, -maxReleaseSpeed, maxReleaseSpeed);
  }
  const vec2 applied = Corrected(speed * deltaTime);
  speed = glm::mix(applied / deltaTime, vec2(0), home);
  if (speed == vec2(0)) scrollerState = ScrollerState::Idle;
  return applied;
}

vec2 Scroller::Gap(vec2 move) const {
  const vec2 low = viewportBounds.min - containerBounds.min - move,
             high = viewportBounds.max - containerBounds.max - move;
  vec2 gap(0);
  for (int axis = 0; axis < 2; ++axis) {
    if (low[axis] < 0 && high[axis] < 0) gap[axis] = std::max(low[axis], high[axis]);
    if (low[axis] > 0 && high[axis] > 0) gap[axis] = std::min(low[axis], high[axis]);
  }
  return gap;
}

vec2 Scroller::PaddingCorrection(vec2 gap) const {
  const auto past = [](float distance, float before, float after) {
    if (after >= 0 && distance > after) return distance - after;
    if (before >= 0 && distance < -before) return distance + before;
    return 0.f;
  };
  return {past(gap.x, padding.Left, padding.Right), past(gap.y, padding.Bottom, padding.Top)};
}

vec2 Scroller::Corrected(vec2 delta) const {
  const vec2 gap = Gap(delta);
  if (gap == vec2(0)) return delta;
  const vec2 correction = PaddingCorrection(gap);
  if (scrollerState == ScrollerState::Scrolling && correction == vec2(0)) return delta * EndZoneSpeedPercentage;
  return delta + correction;
}

}  // namespace ZMCommon
