#include "lesson/runner/practice/TouchWatch.h"

#include "engine/input/Touches.h"
#include "engine/run/Screen.h"
#include "engine/scene/Time.h"

namespace Inkleaf {

void TouchWatch::Update() {
  constexpr float kTap = 0.4f;      // seconds; a longer touch moves something
  constexpr float kTapWay = 0.03f;  // in parts of the screen's height; a touch that goes further moves something
  constexpr float kLongestHalt =
      10;  // seconds; a finger that lies still longer moves nothing, and may belong to a palm

  const auto all = engine::Touches::All();
  touches = !all.empty();
  if (!touches) {
    *this = {};
    return;
  }
  still += engine::Time::Delta();
  for (const engine::Touch& touch : all) way += glm::length(touch.delta) / static_cast<float>(engine::Screen::Size().y);
  if (way > kTapWay) {
    still = way = 0;
    moves = true;
  }
  rests = still > kLongestHalt;
  moves = !rests && (moves || still > kTap);
}

}  // namespace Inkleaf
