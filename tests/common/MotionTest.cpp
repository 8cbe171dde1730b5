#include "common/motion/ConstantMotion.h"
#include "common/motion/TransformFollower.h"
#include "common/motion/VehicleHelper.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/stage/Sprite.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

#include <gtest/gtest.h>

namespace Inkleaf {
namespace {

using engine::SceneObject;

TEST(Motion, HoversAndGoesOnWhereItStopped) {
  engine::World world;
  auto& kite = SceneObject::Make("Kite").Add<ZMCommon::ConstantHover>([](auto& made) { made.timePerHover = 2; });
  const auto height = [&kite] { return kite.GetTransform().LocalPosition().y; };
  world.Run(0.5);
  EXPECT_NEAR(height(), 0.3f, 0.01f);
  kite.Toggle(false);
  world.Run(3);
  kite.Toggle(true);
  world.Run(0.5);
  EXPECT_NEAR(height(), 0, 0.03f);
  engine::Tween::MoveLocal(kite.Object(), {5, 0, 0}, 0.5);
  world.Run(1);
  EXPECT_NEAR(height(), 0, 0.03f) << "carried aside, it hovers no higher than before";
}

TEST(Motion, WhatHoversOnAPageStaysAtItsAnchor) {
  engine::World world;
  engine::Screen::Set({1000, 500});
  SceneObject& page = SceneObject::Make("Page");
  page.Add<engine::Canvas>();
  auto& kite = SceneObject::Make("Kite", &page).Add<ZMCommon::ConstantHover>();
  engine::Rectangle::Of(kite).anchor = {{0.5f, 1}, {0.5f, 1}};
  world.Run(2);
  engine::Screen::Set({1000, 700});
  world.Run(2);
  EXPECT_NEAR(kite.GetTransform().Position().y, 700, 0.4f);
}

TEST(Motion, WheelsRollAsFastAsTheirVehicle) {
  engine::World world;
  SceneObject& cart = SceneObject::Make("Cart");
  auto& wheel = SceneObject::Make("Wheel", &cart).Add<engine::Sprite>([](auto& made) { made.size = glm::vec2(1); });
  auto& helper = cart.Add<VehicleHelper>([&](auto& made) { made.tyres = {&wheel}, made.autoStart = true; });
  auto& direction = cart.Add<TransformDirection>();
  world.Step();
  const auto move = [&](float metres) {
    for (int frame = 0; frame < 30; ++frame) {
      cart.transform.SetPosition(cart.transform.Position() + glm::vec3(metres / 30, 0, 0));
      world.Frame(1 / 30.f);
    }
  };
  move(-0.3f);  // the average takes three frames
  EXPECT_LT(direction.GetTransform().LocalScale().x, 0);
  const float before = wheel.GetTransform().LocalAngles().z;
  move(-3);
  const float turned = std::fmod(wheel.GetTransform().LocalAngles().z - before + 720, 360.f);
  EXPECT_NEAR(turned, 171.9f, 12);
  helper.ToggleDrive(false);
}

TEST(Motion, FollowsAxisByAxis) {
  engine::World world;
  SceneObject &target = SceneObject::Make("Target"), &shadow = SceneObject::Make("Shadow");
  target.transform.SetPosition({3, 4, 5});
  target.transform.SetLocalScale({-2, 1, 1});
  shadow.Add<TransformFollowerEX>([&](auto& made) {
    made.Target = &target;
    made.PosX = made.ScaleX = made.AbsoluteScaleX = true;
  });
  world.Step();
  EXPECT_EQ(shadow.transform.Position(), glm::vec3(3, 0, 0));
  EXPECT_EQ(shadow.transform.LocalScale(), glm::vec3(2, 1, 1));
}

}  // namespace
}  // namespace Inkleaf
