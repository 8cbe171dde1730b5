#include "common/screen/AspectRatioHelper.h"
#include "common/screen/AutoFitScreen.h"
#include "common/screen/KeepInSquareArea.h"
#include "common/screen/ScreenAlign.h"
#include "common/screen/ScreenReferenceTool.h"
#include "common/screen/Screenshot.h"
#include "engine/files/Files.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/stage/Picture.h"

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

TEST(Screenshot, ShowsWhatOneCameraSees) {
  engine::World world;
  EXPECT_THROW(Screenshot::Capture(), std::runtime_error) << "there is no camera";
  auto& camera = SceneObject::Make("Camera").Add<engine::Camera>(
      [](auto& made) { made.background = engine::Color{1, 0.5f, 0, 1}; });
  const auto bytes = Screenshot::Capture(64, 32, &camera);
  EXPECT_EQ(Screenshot::ConvertBytesToSprite(bytes).LocalBounds().max, glm::vec2(0.32f, 0.16f));
  const auto picture = Screenshot::ByteArrayToTexture(bytes);
  EXPECT_EQ(picture->Size(), glm::ivec2(64, 32));
  EXPECT_NEAR(picture->At({60, 30}).g, 0.5f, 0.01f);
  EXPECT_FALSE(camera.target) << "it draws on the screen again";

  const auto file = Screenshot::CaptureAndSaveToDisk("shot");
  EXPECT_EQ(file, engine::Files::DataFolder() / "shot.png");
  EXPECT_TRUE(engine::Files::Delete(file));
}

TEST(ScreenAlign, KeepsAPlaceAcrossTheWidthOfAnotherScreen) {
  engine::World world;
  auto& camera = SceneObject::Make("Camera").Add<engine::Camera>();
  auto& sign = SceneObject::Make("Sign").Add<ScreenAlign>([&](auto& made) { made.cameraToAlignTo = &camera; });
  camera.GetTransform().SetPosition({10, 0, 0});
  const float width = camera.ToWorld(camera.Viewport().max).x - camera.ToWorld(camera.Viewport().min).x;
  sign.distanceFromLeftEdge = 0.25f;
  sign.Align();
  EXPECT_NEAR(sign.GetTransform().Position().x, 10 - width / 4, 1e-3);

  sign.mode = ScreenAlignMode::RelativeToScreenSizeBased;
  sign.oldScreenWidth = 200, sign.oldScreenHeight = 100;
  sign.GetTransform().SetPosition({10 + camera.size, 0, 0});  // three quarters across
  sign.Align();
  EXPECT_NEAR(sign.GetTransform().Position().x, 10 + width / 4, 1e-3);
}

TEST(ScreenReferenceTool, BringsADrawingToTheScreensSize) {
  engine::World world;
  auto& drawing = SceneObject::Make("Drawing");
  auto& picture = drawing.Add<engine::Picture>();
  auto& tool = drawing.Add<ScreenReferenceTool>([](auto& made) { made.corner = {1, 0}; });
  tool.ResetView();
  EXPECT_EQ(drawing.transform.LocalScale().x, 2);
  EXPECT_EQ(drawing.transform.LocalPosition(), glm::vec3(-13, -5, 0));
  tool.SetAsMask();
  EXPECT_EQ(picture.sortingLayer, "Overlay");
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
