#include "input/ZMTouch.h"

#include "engine/fields/Enum.h"
#include "input/ZMRaycastReceiver.h"

namespace ZMCommon {

ZMTouch& ZMTouch::Init(int finger, engine::TouchPhase phase, glm::vec2 position, glm::vec2 delta, float time,
                       bool overUI, bool fake) {
  fingerId = finger;
  touchPhase = phase;
  touchPosition = startPosition = position;
  deltaPosition = delta;
  deltaTime = time;
  isOverUI = overUI;
  isFake = fake;
  return *this;
}

void ZMTouch::Reset() {
  Init(NoFinger, engine::TouchPhase::Canceled, {0, 0}, {0, 0}, 0, false, false);
  raycastReceiver = nullptr;
}

std::string ZMTouch::ToString() const {
  const auto yesOrNo = [](bool value) { return value ? "True" : "False"; };
  return fmt::format(
      "finger id : {}\ntouchPhase : {}\ntouchPosition : ({:.1f}, {:.1f})\ndeltaPosition : ({:.1f}, {:.1f})\n"
      "deltaTime : {}\nisOverUI : {}\nisFake : {}",
      fingerId, engine::EnumName(touchPhase), touchPosition.x, touchPosition.y, deltaPosition.x, deltaPosition.y,
      deltaTime, yesOrNo(isOverUI), yesOrNo(isFake));
}

}  // namespace ZMCommon
