#include "devtools/commands/TraceCommand.h"

#include "devtools/commands/Commands.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Time.h"
#include "engine/stage/Camera.h"
#include "engine/tween/SmoothLine.h"
#include "engine/window/WindowEvents.h"
#include "lesson/strokes/TracedStroke.h"

namespace ZM::LK::SVGCharacter {
namespace {

using engine::Ref;
using engine::Routine;
using engine::ScriptError;
using engine::Time;
using Kind = engine::WindowEvent::Kind;

constexpr float kSpeed = 4, kLeastSeconds = 0.5f;  // world units a second, and for a whole stroke
constexpr float kShake = 0.05f, kAstray = 0.7f;    // as fractions of the camera's size
constexpr double kPatience = 30;                   // seconds that a script waits for a stroke

void Touch(Kind kind, glm::vec3 world) {
  const Ref<engine::Camera> camera = engine::Camera::Main();
  engine::WindowEvents::Instance().Add({.kind = kind, .primary = true, .position = camera->ToScreen(world)});
}

TracedStroke* CallingStroke() {
  for (auto* stroke : engine::World::Get().FindAll<TracedStroke>()) {
    if (stroke->IsWriting()) return stroke;
  }
  return nullptr;
}

Routine TraceStrokes(engine::ScriptLine line) {
  const std::map<std::string, Hand> hands = {
      {"steady", Hand::Steady}, {"shaky", Hand::Shaky}, {"straying", Hand::Straying}, {"backwards", Hand::Backwards}};
  if (!hands.contains(line.Text(0))) throw ScriptError("a hand is steady, shaky, straying or backwards");
  const Hand hand = hands.at(line.Text(0));
  for (int i = 0; i < line.Number(1, 1); ++i) {
    co_await engine::Until([] { return CallingStroke() != nullptr; }, kPatience);
    const Ref<TracedStroke> stroke = CallingStroke();
    if (!stroke) throw ScriptError("no stroke waits to be written");
    const std::string path = stroke->Object().Path();
    co_await Trace(stroke, hand);
    const bool written = !stroke || !stroke->IsWriting();
    if (written != (hand == Hand::Steady || hand == Hand::Shaky)) {
      throw ScriptError(path + (written ? " counts as written" : " is not written"));
    }
  }
}

}  // namespace

Routine Trace(Ref<TracedStroke> stroke, Hand hand) {
  const engine::SmoothLine way(stroke->Corners(), true);
  const float size = Ref(engine::Camera::Main())->size;
  const float from = hand == Hand::Backwards ? 1 : way.Project(stroke->InkEnd());
  const float to = hand == Hand::Backwards || hand == Hand::Straying ? 0.5f : 1;
  const float seconds = std::max(way.Length() / kSpeed, kLeastSeconds);

  glm::vec3 at = way.At(from);
  Touch(Kind::TouchDown, at);
  for (float part = 0, time = 0; part < 1;) {
    co_await engine::NextFrame();
    time += Time::Delta();
    part = std::min(time / seconds, 1.f);
    at = way.At(glm::mix(from, to, part));
    if (hand == Hand::Shaky) at += glm::vec3(std::sin(time * 31), std::sin(time * 23), 0) * kShake * size;
    Touch(Kind::TouchMove, at);
  }
  if (hand == Hand::Straying) {
    const glm::vec3 ahead = glm::normalize(way.At(to + 0.01f) - at);
    co_await engine::NextFrame();
    Touch(Kind::TouchMove, at += glm::vec3(-ahead.y, ahead.x, 0) * kAstray * size);
    co_await engine::NextFrame();
    Touch(Kind::TouchMove, at = way.At(1));  // returning to the stroke without lifting the finger must not count
  }
  co_await engine::Seconds(kLeastSeconds / 2);
  Touch(Kind::TouchUp, at);
  co_await engine::NextFrame();
  co_await engine::NextFrame();
}

}  // namespace ZM::LK::SVGCharacter

void Inkleaf::AddTraceCommand() {
  using namespace ZM::LK::SVGCharacter;
  engine::ScriptCommands::Add({"trace", "HAND [STROKES]",
                               "writes the next strokes with a hand that is steady, shaky, straying or backwards",
                               TraceStrokes});
}
