#pragma once

#include "engine/scene/World.h"
#include "input/ZMInput.h"

namespace ZMCommon {

/// Subscribes a listener's OnTouchDown, OnTouching and OnTouchUp, or unsubscribes them. The listener never gets a touch
/// twice.
template <class Listener>
void ListenToTouches(Listener& listener, bool on) {
  if (!engine::World::IsRunning()) return;
  const auto wire = [&](engine::Event<ZMTouch&>& event, auto handler) {
    event.Remove(engine::Bind(&listener, handler));
    if (on) event.Add(engine::Bind(&listener, handler));
  };
  ZMInput& input = ZMInput::Instance();
  wire(input.OnTouchDown, &Listener::OnTouchDown);
  wire(input.OnTouching, &Listener::OnTouching);
  wire(input.OnTouchUp, &Listener::OnTouchUp);
}

}  // namespace ZMCommon
