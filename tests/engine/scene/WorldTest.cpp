#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "support/TestScenes.h"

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

TEST(WorldTest, WhoLoadsAnotherSceneEndsAtOnceButKeepsItsMemoryThroughTheFrame) {
  struct Door : Component {
    std::shared_ptr<int> memory = std::make_shared<int>();
  };
  const TestScenes scenes{"Next"};
  World world;
  const Ref<Door> door = &SceneObject::Make("Door").Add<Door>();
  const std::weak_ptr<int> memory = door->memory;
  world.scenes.Load("Next");
  EXPECT_FALSE(door);
  EXPECT_FALSE(memory.expired());
  world.Frame(0);
  EXPECT_TRUE(memory.expired());
}

}  // namespace
}  // namespace engine
