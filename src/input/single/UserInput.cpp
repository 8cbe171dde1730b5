#include "input/single/UserInput.h"

#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "input/ZMInput.h"

namespace Education {

using engine::Time;
using engine::World;
using ZMCommon::ZMInput;

UserInput::UserInput(std::unique_ptr<IGestureDetector> detector, std::unique_ptr<ITouchValidator> touchValidator)
    : gestureDetector(std::move(detector)), validator(std::move(touchValidator)) {
  ZMInput::Instance().OnTouchDown.Add(this, &UserInput::HandleTouchDown);
}

void UserInput::Dispose() {
  auto* input = World::IsRunning() ? World::Get().ExistingPersistent<ZMInput>() : nullptr;
  if (!input) return;
  input->OnTouchDown.RemoveAllOf(this);
  input->OnTouching.RemoveAllOf(this);
  input->OnTouchUp.RemoveAllOf(this);
}

void UserInput::HandleTouchDown(ZMTouch& touch) {
  if (!activated || touchID || !validator->TouchDownIsValid(touch)) return;
  ZMInput& input = ZMInput::Instance();
  input.OnTouchDown.Remove(this, &UserInput::HandleTouchDown);
  input.OnTouching.Add(this, &UserInput::HandleTouching);
  input.OnTouchUp.Add(this, &UserInput::HandleTouchUp);
  touchID = touch.fingerId;
  oldPosition = touch.touchPosition;
  if (gestureDetector) gestureDetector->TouchDown(oldPosition);
  if (listener) listener->DoTouchDown(oldPosition);
}

void UserInput::HandleTouching(ZMTouch& touch) {
  if (!activated || touch.fingerId != touchID) return;
  const glm::vec2 delta = touch.touchPosition - oldPosition;
  oldPosition = touch.touchPosition;
  if (!validator->TouchingIsValid(touch, delta)) return;
  if (gestureDetector) gestureDetector->Touching(oldPosition, Time::Delta());
  if (listener) listener->DoTouching(delta);
}

void UserInput::HandleTouchUp(ZMTouch& touch) {
  if (touch.fingerId != touchID) return;
  if (gestureDetector) gestureDetector->TouchUp(touch.touchPosition, Time::Delta());
  touchID.reset();
  if (listener) listener->DoTouchUp();
  ZMInput& input = ZMInput::Instance();
  input.OnTouching.Remove(this, &UserInput::HandleTouching);
  input.OnTouchUp.Remove(this, &UserInput::HandleTouchUp);
  input.OnTouchDown.Add(this, &UserInput::HandleTouchDown);
}

void UserInput::Deactivate() {
  activated = false;
  if (!touchID) return;
  ZMTouch ended(*touchID, engine::TouchPhase::Ended, oldPosition, {0, 0}, Time::Delta(), false, false);
  HandleTouchUp(ended);
}

}  // namespace Education
