#include "common/screen/AspectRatioHelper.h"
#include "common/screen/AutoFitScreen.h"
#include "common/screen/KeepInSquareArea.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

namespace Inkleaf {
namespace {

using engine::SceneObject;

TEST(AutoFitScreen, KeepsClearOfNotches) {
  engine::World world;
  engine::Screen::Set({1000, 2000}, 0, {{0, 80}, {1000, 1950}});
  auto& camera = SceneObject::Make("Camera").Add<engine::Camera>([](auto& made) { made.size = 10; });
  for (const auto& [safe, y] : {std::pair(true, 0.04f), {false, 0.f}}) {
    auto& corner =
        SceneObject::Make("Corner").Add<AutoFitScreen>([safe = safe](auto& made) { made.useSafeArea = safe; });
    EXPECT_FLOAT_EQ(corner.viewPosition.y, y);
    EXPECT_NEAR(corner.GetTransform().Position().x, -5, 1e-4);
    EXPECT_NEAR(corner.GetTransform().Position().y, -10 + 20 * y, 1e-4);
  }
  auto& frames = camera.Object().Add<AspectRatioHelper>();
  frames.Resolutions = {"16:9", "foo", "4:3"};
  frames.ReadData();
  ASSERT_EQ(frames.data.size(), 1u);
  EXPECT_NEAR(frames.data[0].rt.x, 10 * 16 / 9.f, 1e-3);
}

TEST(AutoFitScreen, WaitsForACameraThatComesAfterItAndFollowsTheScreen) {
  engine::World world;
  auto& corner = SceneObject::Make("Corner").Add<AutoFitScreen>();
  SceneObject::Make("Camera").Add<engine::Camera>([](auto& made) { made.size = 10; });
  world.Frame(0.1);
  EXPECT_NEAR(corner.GetTransform().Position().y, -10, 1e-4);
  engine::Screen::Set({900, 300});
  world.Frame(0.1);
  EXPECT_NEAR(corner.GetTransform().Position().x, -30, 1e-4);
}

TEST(KeepInSquareArea, HoldsObjectsInside) {
  engine::World world;
  auto& area = SceneObject::Make("Bee").Add<KeepInSquareArea>([](auto& made) { made.size = {2, 2, 0}; });
  area.GetTransform().SetPosition({3, -5, 7});
  world.Frame(0.1);
  EXPECT_EQ(area.GetTransform().Position(), glm::vec3(1, -1, 0));
}

}  // namespace
}  // namespace Inkleaf
