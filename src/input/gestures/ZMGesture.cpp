#include "input/gestures/ZMGesture.h"

#include <algorithm>

namespace Inkleaf {

void ZMGesture::Reset() {
  state = ZMGestureState::Idle;
  trackedTouches.clear();
}

void ZMGesture::SetState(ZMGestureState newState) {
  state = newState;
  if (state == ZMGestureState::FailedOrEnded) Reset();
  if (state == ZMGestureState::Recognized || IsRecognizing()) TriggerEvent();
}

bool ZMGesture::IsTracked(const ZMTouch& touch) const {
  return std::ranges::find(trackedTouches, &touch, &engine::Ref<ZMTouch>::Get) != trackedTouches.end();
}

}  // namespace Inkleaf
