#include "engine/scene/Time.h"

#include "engine/scene/Sleep.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <chrono>

namespace engine {
namespace {

struct Slept {
  double seconds = 0;
};

}  // namespace

void Sleep(double seconds) { World::Get().Part<Slept>().seconds += seconds; }

double Time::Now() { return World::Get().clock.now; }
float Time::Delta() {
  const auto& clock = World::Get().clock;
  return clock.inFixedStep ? FixedDelta : clock.delta;
}
double Time::UnscaledNow() { return World::Get().clock.unscaled; }
float Time::UnscaledDelta() { return World::Get().clock.unscaledDelta; }
double Time::Real() {
  const auto& clock = World::Get().clock;
  return World::Get().Part<Slept>().seconds + (clock.liveSince > 0 ? Steady() - clock.liveSince : clock.unscaled);
}
float Time::SmoothDelta() { return World::Get().clock.smooth; }
std::int64_t Time::Frame() { return World::Get().clock.frame; }
float Time::StepPart() { return static_cast<float>(World::Get().clock.stepRest / FixedDelta); }
float Time::Scale() { return World::Get().clock.scale; }
void Time::SetScale(float scale) { World::Get().clock.scale = std::max(scale, 0.f); }
int Time::TargetRate() { return World::Get().clock.targetRate; }
void Time::SetTargetRate(int rate) { World::Get().clock.targetRate = std::clamp(rate, 1, 240); }

double Time::Steady() {
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

}  // namespace engine
