#pragma once

#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/ui/Rectangle.h"
#include "engine/window/WindowEvents.h"

#include <gmock/gmock.h>

#include <string>

namespace engine {

/// A page on a canvas of 1000 by 500 units, each a pixel, for a finger or two.
struct TestPage : testing::Test {
  using Kind = WindowEvent::Kind;

  World world;
  SceneObject* top = nullptr;

  TestPage() {
    RegisterAllClasses();
    Screen::Set({1000, 500});
  }
  void Make(std::string_view children) {
    top = &Template::Parse(R"({ "Canvas": {}, "children": )" + std::string(children) + "}", "test")->Make();
    world.Frame(0.01);
  }
  SceneObject& Find(std::string_view path) const { return *top->Find(path); }
  template <class T>
  T& The(std::string_view path) const {
    return Find(path).Need<T>();
  }
  Rectangle& Place(std::string_view path) const { return Rectangle::Of(Find(path)); }

  void Send(Kind kind, glm::vec2 pixel, int finger = 0) {
    WindowEvents::Instance().Add({.kind = kind, .finger = finger, .position = pixel});
    world.Frame(0.02);
  }
  void Tap(glm::vec2 pixel) {
    Send(Kind::TouchDown, pixel);
    Send(Kind::TouchUp, pixel);
  }
  /// In steps, each of a frame, and then lets go.
  void Drag(glm::vec2 from, glm::vec2 to, int steps = 10) {
    Send(Kind::TouchDown, from);
    for (int i = 1; i <= steps; ++i)
      Send(Kind::TouchMove, glm::mix(from, to, static_cast<float>(i) / static_cast<float>(steps)));
    Send(Kind::TouchUp, to);
  }
  void Press(const std::string& key, bool control = false, bool shift = false) {
    WindowEvents::Instance().Add({.kind = Kind::KeyDown, .key = key, .shift = shift, .control = control});
    world.Frame(0.02);
  }
  void Type(const std::string& text, Kind kind = Kind::TextTyped) {
    WindowEvents::Instance().Add({.kind = kind, .text = text, .caret = 1});
    world.Frame(0.02);
  }
};

}  // namespace engine
