#pragma once

#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/window/WindowEvents.h"
#include "input/ZMInput.h"

#include <gmock/gmock.h>

#include <string>
#include <vector>

namespace Inkleaf {

/// A flat world seen by a camera: 100 pixels to a unit, with the middle of the world at (500, 250).
struct TouchWorld : testing::Test {
  using Kind = engine::WindowEvent::Kind;

  engine::World world;
  engine::SceneObject* top = nullptr;

  TouchWorld() {
    RegisterAllClasses();
    engine::Screen::Set({1000, 500}, 254);  // 100 pixels a centimetre
  }
  void Make(const std::string& children) {
    top = &engine::Template::Parse(
               R"({ "children": [{ "name": "Camera", "Camera": { "size": 2.5 }, "ZMRaycastCamera": {} },)" + children +
                   "]}",
               "test")
               ->Make();
    world.Frame(0.02);
  }
  engine::SceneObject& Find(std::string_view path) const { return *top->Find(path); }
  template <class T>
  T& The(std::string_view path) const {
    return Find(path).Need<T>();
  }

  void Queue(Kind kind, glm::vec2 pixel, int finger = 0) {
    engine::WindowEvents::Instance().Add({.kind = kind, .finger = finger, .position = pixel});
  }
  void Send(Kind kind, glm::vec2 pixel, int finger = 0) {
    Queue(kind, pixel, finger);
    world.Frame(0.02);
  }
};

}  // namespace Inkleaf
