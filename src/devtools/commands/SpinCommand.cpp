#include "activities/speaking/wheel/SpinningWheel.h"
#include "devtools/commands/Commands.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/Time.h"
#include "engine/stage/Camera.h"
#include "engine/window/WindowEvents.h"

namespace Inkleaf {

using namespace engine;

namespace {

Routine Spin(ScriptLine line) {
  const auto waiting = [] {
    SpinningWheel* wheel = World::Get().Find<SpinningWheel>();
    return wheel && wheel->State() == TurnTableState::Prepare ? wheel : nullptr;
  };
  if (!co_await Until([waiting] { return waiting() != nullptr; }, 30)) throw ScriptError("no wheel waits to be turned");

  const auto touch = [middle = waiting()->Object().transform.Position()](WindowEvent::Kind kind, float degrees) {
    const glm::vec3 at = middle + 2.5f * glm::vec3(std::sin(glm::radians(degrees)), std::cos(glm::radians(degrees)), 0);
    WindowEvents::Instance().Add({.kind = kind, .primary = true, .position = Ref(Camera::Main())->ToScreen(at)});
  };
  constexpr float dragSeconds = 0.2f;
  const float speed = static_cast<float>(line.Number(0)) / (dragSeconds + SpinningWheel::runOutSeconds / 2);
  float time = 0;
  touch(WindowEvent::Kind::TouchDown, 0);
  for (co_await NextFrame(); time < dragSeconds; co_await NextFrame()) {
    time += Time::Delta();
    touch(WindowEvent::Kind::TouchMove, speed * time);
  }
  touch(WindowEvent::Kind::TouchUp, speed * time);
  co_await NextFrame();
  co_await NextFrame();
}

}  // namespace

void AddSpinCommand() {
  ScriptCommands::Add({"spin", "DEGREES", "spins the wheel clockwise by DEGREES as soon as it waits", Spin});
}

}  // namespace Inkleaf
