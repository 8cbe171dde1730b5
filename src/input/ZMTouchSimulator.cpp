#include "input/ZMTouchSimulator.h"

#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/window/Keys.h"
#include "input/ZMInput.h"

using engine::Keys;
using engine::TouchPhase;

namespace Inkleaf {

void ZMTouchSimulator::OnStarted() {
  if (!engine::Camera::Main())
    engine::log::Warning("to work with {} you need to have the main camera with the main camera tag",
                         Class().ShortName());
  if (engine::Application::Platform() != engine::RunPlatform::Editor) return Destroy();
  engine::World::Get().scenes.Keep(Object());
}

void ZMTouchSimulator::PlayTouch(TouchPhase phase, glm::vec2 position) {
  touch.deltaPosition = position - touch.touchPosition;
  touch.touchPosition = position;
  touch.deltaTime = engine::Time::Delta();
  touch.touchPhase = phase;
  ZMInput::Instance().HandleFakeTouch(touch);
}

void ZMTouchSimulator::KeepTouch(glm::vec2 position) {
  PlayTouch(position == touch.touchPosition ? TouchPhase::Stationary : TouchPhase::Moved, position);
}

void ZMKeyboardTouchSimulator::OnStarted() {
  ZMTouchSimulator::OnStarted();
  if (engine::World::Get().FindAll<ZMKeyboardTouchSimulator>().size() > 1) Destroy();
}

void ZMKeyboardTouchSimulator::OnFrame() {
  const auto held = [](const char* key) { return Keys::IsHeld(key) ? 1.f : 0.f; };
  const glm::vec2 way(held("Right") - held("Left"), held("Up") - held("Down"));
  currentPosition += way * speed * engine::Time::Delta();
  constexpr auto kFinger = "Right Alt";
  if (Keys::WentDown(kFinger)) {
    PlayTouch(TouchPhase::Began, currentPosition);
  } else if (Keys::WentUp(kFinger)) {
    PlayTouch(TouchPhase::Ended, currentPosition);
  } else if (Keys::IsHeld(kFinger)) {
    KeepTouch(currentPosition);
  }
}

void ZMDoubleTouchSimulator::OnFrame() {
  const glm::vec2 mouse = engine::Touches::LastPosition();
  constexpr auto kMirror = "Left Alt";
  if (Keys::WentDown(kMirror)) {
    startPosition = mouse;
  } else if (Keys::WentUp(kMirror)) {
    PlayTouch(TouchPhase::Ended, touch.touchPosition);
  } else if (Keys::IsHeld(kMirror)) {
    const glm::vec2 mirrored = startPosition * 2.f - mouse;
    const auto pressed = engine::Touches::All();
    if (pressed.empty()) {
      PlayTouch(TouchPhase::Moved, mirrored);
    } else if (pressed[0].phase == TouchPhase::Began || pressed[0].IsOver()) {
      PlayTouch(pressed[0].phase, mirrored);
    } else {
      KeepTouch(mirrored);
    }
  }
}

}  // namespace Inkleaf
