#include "engine/run/Screen.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

/// Screen.cpp has another one, just as hidden and of the same name.
struct State {
  int value = 7;
};

TEST(WorldTest, PartsOfTheSameNameAreNotMixedUp) {
  World world;
  Screen::Set({800, 600});
  EXPECT_EQ(world.Part<State>().value, 7);
  EXPECT_EQ(Screen::Size(), glm::ivec2(800, 600));
}

}  // namespace
}  // namespace engine
