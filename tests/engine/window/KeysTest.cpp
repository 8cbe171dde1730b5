#include "engine/scene/World.h"
#include "engine/window/Keys.h"
#include "engine/window/WindowEvents.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(KeysTest, GoDownAreHeldAndGoUp) {
  World world;
  const auto frame = [&](std::optional<WindowEvent::Kind> kind = {}, bool repeat = false) {
    if (kind) WindowEvents::Instance().Add({.kind = *kind, .key = "Return", .repeat = repeat});
    world.Frame(0.02);
    std::string state;
    if (Keys::WentDown("Return")) state += "down ";
    if (Keys::IsHeld("Return")) state += "held ";
    if (Keys::WentUp("Return")) state += "up ";
    return state;
  };
  EXPECT_EQ(frame(), "");
  EXPECT_EQ(frame(WindowEvent::Kind::KeyDown), "down held ");
  EXPECT_EQ(frame(), "held ");
  EXPECT_EQ(frame(WindowEvent::Kind::KeyDown, true), "held ") << "it repeats by itself";
  EXPECT_EQ(frame(WindowEvent::Kind::KeyUp), "up ");
  EXPECT_EQ(frame(), "");
}
