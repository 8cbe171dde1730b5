#include "lesson/runner/practice/TouchWatch.h"

#include "engine/input/Touches.h"
#include "engine/run/Screen.h"
#include "engine/scene/Time.h"

namespace Inkleaf {

constexpr float kTap = 0.4f;        // seconds; a longer touch moves something
constexpr float kTapWay = 0.03f;    // in parts of the screen's height; a touch that goes further moves something
constexpr float kLongestHalt = 10;  // seconds; a finger that lies still longer moves nothing, and may belong to a palm

void TouchWatch::Update() {
  const auto all = engine::Touches::All();
  if (all.empty()) {
    *this = {};
    return;
  }
  touches = true;
  still += engine::Time::Delta();
  for (const engine::Touch& touch : all) way += glm::length(touch.delta) / static_cast<float>(engine::Screen::Size().y);
  if (way <= kTapWay) return;
  still = way = 0;
  hasMoved = true;
}

bool TouchWatch::IsMoving() const { return !IsResting() && (hasMoved || still > kTap); }
bool TouchWatch::IsResting() const { return still > kLongestHalt; }

}  // namespace Inkleaf
