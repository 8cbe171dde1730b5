/*
 * Averages the frame rate over updateInterval and writes it to the Text beside it. OnStarted keeps
 * one instance for the whole World; OnFrame gathers samples and shows them when timeleft runs out.
 */
#include "qa/console/FPSReadOut.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

#include <cmath>

namespace ZMCommon {

engine::Color FPSReadOut::ColorOf(double framesPerSecond) {
  if (framesPerSecond >= 30) return {0.18f, 0.55f, 0.34f};
  return framesPerSecond > 10 ? engine::Color{0.8f, 0.1f, 0.1f} : engine::Color{0.85f, 0.65f, 0};
}

void FPSReadOut::OnStarted() {
  struct First {
    engine::Ref<FPSReadOut> readOut;
  };
  // A reference, so that the assignment below stores this instance in the World.
  auto& first = engine::World::Get().Part<First>().readOut;
  if (first) return Object().Destroy();
  first = this;
  engine::World::Get().scenes.Keep(Object());
}

void FPSReadOut::OnFrame() {
  const double delta = engine::Time::Delta();
  if (delta <= 0) return;  // the game is paused
  // Dividing the scale by the scaled delta gives real frames: at scale 0.5, a delta of 0.01 counts
  // as 50.
  accum += engine::Time::Scale() / delta;
  ++frames;
  timeleft -= delta;
  if (timeleft > 0) return;
  // rounded as it is displayed, so that the colour fits the text
  const double rate = std::round(accum / frames * 100) / 100;
  auto& text = Object().Need<engine::Text>();
  // A rate of 29.996 is 30 by now, so it is green.
  if (updateColor) text.color = ColorOf(rate);
  text.SetText(fmt::format("{:.{}f}", rate, decimals));
  timeleft = updateInterval;
  accum = frames = 0;
}

}  // namespace ZMCommon
