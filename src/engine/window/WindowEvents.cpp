#include "engine/window/WindowEvents.h"

#include "engine/scene/World.h"

#include <limits>

namespace engine {

WindowEvents::WindowEvents() {
  World::Get().AddToPhase(Phase::Input, this, [this] { HandOn(); });
}

WindowEvents& WindowEvents::Instance() { return World::Get().Part<WindowEvents>(); }

void WindowEvents::HandOn() {
  // The two lists are swapped, so that both keep their memory. Events that are added by handlers wait for the next
  // frame.
  std::vector<WindowEvent> events = std::move(spare);
  events.swap(waiting);
  for (const WindowEvent& event : events) {
    Take(event);
    onEvent(event);
  }
  events.clear();
  spare = std::move(events);
}

double WindowEvents::Unattended() const {
  return inFront ? Time::Real() - lastEvent : std::numeric_limits<double>::infinity();
}

void WindowEvents::Take(const WindowEvent& event) {
  World& world = World::Get();
  lastEvent = Time::Real();
  switch (event.kind) {
    case WindowEvent::Kind::KeyDown:
      if (!event.repeat) keys[event.key] = {.wentDown = Time::Frame(), .held = true};
      break;
    case WindowEvent::Kind::KeyUp:
      keys[event.key].wentUp = Time::Frame();
      keys[event.key].held = false;
      break;
    case WindowEvent::Kind::Paused: world.RaisePause(true); break;
    case WindowEvent::Kind::Resumed: world.RaisePause(false); break;
    case WindowEvent::Kind::FocusGained:
    case WindowEvent::Kind::FocusLost:
      inFront = event.kind == WindowEvent::Kind::FocusGained;
      world.RaiseFocus(inFront);
      break;
    case WindowEvent::Kind::Quit: world.RequestQuit(); break;
    default: break;
  }
}

WindowEvents::Key WindowEvents::KeyNamed(std::string_view name) const {
  const auto found = keys.find(name);
  return found == keys.end() ? Key() : found->second;
}

}  // namespace engine
