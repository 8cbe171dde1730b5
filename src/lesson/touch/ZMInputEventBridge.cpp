#include "lesson/touch/ZMInputEventBridge.h"

#include "engine/scene/World.h"
#include "input/ZMInput.h"

namespace ZM::LK::Core {

using ZMCommon::ZMInput;
using ZMCommon::ZMTouch;

void ZMInputEventBridge::AddInputEvent(engine::Callback<const CameraInputInfo&> callback) {
  if (InputDelegate) return;
  InputDelegate = std::move(callback);
  ZMInput& input = ZMInput::Instance();
  input.OnTouchDown.Add(this, &ZMInputEventBridge::OnTouchDown);
  input.OnTouching.Add(this, &ZMInputEventBridge::OnTouching);
  input.OnTouchUp.Add(this, &ZMInputEventBridge::OnTouchUp);
}

void ZMInputEventBridge::CleanInputEvent() {
  if (!engine::World::IsRunning()) return;
  ZMInput& input = ZMInput::Instance();
  input.OnTouchDown.RemoveAllOf(this);
  input.OnTouching.RemoveAllOf(this);
  input.OnTouchUp.RemoveAllOf(this);
  InputDelegate = nullptr;
}

void ZMInputEventBridge::OnTouchDown(ZMTouch& touch) {
  if (fingerID) return;
  fingerID = touch.fingerId;
  InputDelegate({CameraInputEventPhase::Start, touch.touchPosition, touch.deltaPosition});
}
void ZMInputEventBridge::OnTouching(ZMTouch& touch) {
  if (fingerID == touch.fingerId)
    InputDelegate({CameraInputEventPhase::Touching, touch.touchPosition, touch.deltaPosition});
}
void ZMInputEventBridge::OnTouchUp(ZMTouch& touch) {
  if (fingerID != touch.fingerId) return;
  fingerID.reset();
  InputDelegate({CameraInputEventPhase::End, touch.touchPosition, touch.deltaPosition});
}

}  // namespace ZM::LK::Core
