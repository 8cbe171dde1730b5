#include "activities/speaking/wheel/SpinningWheel.h"

#include "engine/scene/Time.h"
#include "engine/stage/Camera.h"
#include "engine/tween/Tween.h"
#include "input/ListenToTouches.h"

namespace Inkleaf {

using namespace engine;
using enum TurnTableState;

namespace {
constexpr float kReach = 5;         // in world units; touches further from the middle are ignored
constexpr float kTopSpeed = 1080;   // degrees a second; a finger that crosses the middle seems to be much faster
constexpr float kRunOutSpeed = 60;  // at least, so that it never stops where a slow hand has left it
constexpr float kTapSlides = 15;    // degrees; a finger that has turned it no further has only tapped it
constexpr float kClear = 1.5f, kFaded = 3.5f;  // sectors that pass in a second
}  // namespace

void SpinningWheel::OnEnabled() { ZMCommon::ListenToTouches(*this, true); }
void SpinningWheel::OnDisabled() { ZMCommon::ListenToTouches(*this, false); }

/// Sectors that pass quickly fade into the wheel. Light and dark ones in quick turn would flash, which can cause a
/// seizure.
void SpinningWheel::OnLateFrame() {
  const float angle = GetTransform().LocalAngles().z;
  const float way = std::abs(std::remainder(angle - std::exchange(lastAngle, angle), 360.f));
  if (way == 0 && curState == SuccessTurning) return;  // just released: it runs on in the next frame
  const float now = way * static_cast<float>(sectorCount) / 360 / std::max(Time::Delta(), 0.001f);
  passing += (std::min(now, 2 * kFaded) - passing) * std::min(Time::Delta() / 0.15f, 1.f);  // a finger jerks
  if (sectors) sectors->alpha = 1 - 0.92f * std::clamp((passing - kClear) / (kFaded - kClear), 0.f, 1.f);
}

void SpinningWheel::SetState(TurnTableState state) {
  if (std::exchange(curState, state) != state) onStateChanged(state);
}

void SpinningWheel::Reset() {
  moving.Stop();
  Tween::KillAll(Object());
  Object().transform.SetLocalAngles(glm::vec3(0));
  lastAngle = passing = 0;  // a jump isn't a spin
  SetState(Disable);
}

int SpinningWheel::SectorAt(float angle, int count) {
  const int sector = 360 / count;
  return (static_cast<int>(angle) + sector / 2) / sector % count;
}

glm::vec2 SpinningWheel::FromMiddle(const ZMTouch& touch) const {
  return Ref(Camera::Main())->ToWorld(touch.touchPosition) - Object().transform.Position();
}

void SpinningWheel::OnTouchDown(ZMTouch& touch) {
  if (curState != TurnTableState::Prepare || glm::length(FromMiddle(touch)) > kReach) return;
  fingerId = touch.fingerId;
  lastTouch = FromMiddle(touch);
  lastMoved = Time::Now();
  speed = turned = 0;
  SetState(Touching);
}

void SpinningWheel::OnTouching(ZMTouch& touch) {
  if (curState != Touching || touch.fingerId != fingerId || Time::Now() <= lastMoved) return;
  speed *= std::exp(-Time::Delta() / liftSeconds);
  const glm::vec2 to = FromMiddle(touch), from = std::exchange(lastTouch, to);
  const float sine = from.x * to.y - from.y * to.x;
  if (sine == 0) {  // the finger rests, or is exactly in the middle
    if (Time::Now() - lastMoved > liftSeconds) speed = 0;
    return;
  }
  const float step = glm::degrees(std::atan2(sine, glm::dot(from, to)));
  Object().transform.SetLocalAngles({0, 0, Object().transform.LocalAngles().z + step});
  turned += step;
  const float now = step / static_cast<float>(Time::Now() - std::exchange(lastMoved, Time::Now()));
  if (std::abs(now) > std::abs(speed)) speed = std::clamp(now, -kTopSpeed, kTopSpeed);
}

void SpinningWheel::OnTouchUp(ZMTouch& touch) {
  if (curState != Touching || touch.fingerId != fingerId) return;
  const bool isSpun = std::abs(speed) > minTheta * 60 && std::abs(turned) > kTapSlides;
  moving = Start(isSpun ? RunOut() : SwingBack());
}

Routine SpinningWheel::RunOut() {
  SetState(SuccessTurning);
  const float sector = 360.f / static_cast<float>(sectorCount), from = GetTransform().LocalAngles().z;
  float to = from + std::copysign(std::max(std::abs(speed), kRunOutSpeed), speed) * runOutSeconds / 2;
  if (stopsOnMiddle) to = sector * std::round(to / sector);
  co_await Tween::TurnBy(Object(), {0, 0, to - from}, runOutSeconds).Ease(Ease::OutQuad);
  SetState(Disable);
}

Routine SpinningWheel::SwingBack() {
  const float bounce = Object().transform.LocalAngles().z < 180 ? 15 : -15;
  SetState(Revert);
  co_await Tween::TurnLocal(Object(), glm::vec3(0), 0.3).Ease(Ease::Linear);
  SetState(SpringBack);
  co_await Tween::TurnLocal(Object(), {0, 0, bounce}, 0.2).Loops(2, Loop::BackAndForth);
  Prepare();
}

}  // namespace Inkleaf
