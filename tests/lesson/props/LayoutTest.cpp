#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/window/WindowEvents.h"
#include "lesson/props/layout/ExtensionMethods.h"
#include "lesson/props/layout/SVGScroller.h"
#include "lesson/props/layout/ScrollerItemManager.h"
#include "lesson/props/layout/TransformList.h"
#include "lesson/props/views/FontUpdater.h"

#include <gtest/gtest.h>

#include <optional>

namespace ZM::LK::Core {
namespace {

using engine::SceneObject;

TEST(LayoutTest, AStripFollowsTheFingerAndKnowsItsEnds) {
  engine::World world;
  engine::Camera& camera = SceneObject::Make("camera").Add<engine::Camera>();
  auto& window = SceneObject::Make("window").Add<engine::BoxCollider>([](auto& box) { box.size = {4, 2}; });
  auto& strip = SceneObject::Make("strip").Add<engine::BoxCollider>();
  for (int i = 0; i < 5; ++i) SceneObject::Make("thing", &strip.Object());
  auto& scroller = SceneObject::Make("scroller").Add<SVGScroller>([&](SVGScroller& made) {
    made.scrollerView = &window, made.container = &strip, made.camera = &camera;
    made.ChildBound = {1, 1}, made.ChildGap = {0.5f, 0};
    made.VerticalScroll = false;
  });
  scroller.ResetHoriontalWidth();
  scroller.ResetChildPosition();
  EXPECT_EQ(strip.Object().Child(4).transform.LocalPosition().x, 6);
  scroller.SetDeltaX(99);
  EXPECT_EQ(scroller.DeltaX(), 3);
  scroller.SetDeltaX(0);
  world.Frame(0.01);

  using Kind = engine::WindowEvent::Kind;
  for (const auto& [kind, x] : {std::pair(Kind::TouchDown, 1.f), {Kind::TouchMove, 0.f}, {Kind::TouchUp, 0.f}}) {
    engine::WindowEvents::Instance().Add({.kind = kind, .position = camera.ToScreen({x, x, 0})});
    world.Frame(0.01);
    if (kind == Kind::TouchMove) EXPECT_NEAR(scroller.DeltaX(), 1, 1e-3);
  }
  world.Run(2);
  EXPECT_GT(scroller.DeltaX(), 1.2);  // it goes on by itself
  EXPECT_EQ(strip.GetTransform().LocalPosition().y, 0);
}

TEST(LayoutTest, ThingsOfAStripLiveWhileTheyAreSeen) {
  std::string story;
  float strip = 0;
  ScrollerItemManager<char> items{
      {{{0, 0}, {1, 1}}, {{2, 0}, {3, 1}}},
      [&] { return strip; },
      [] { return engine::Box{{0, 0}, {2, 1}}; },
      [&](int index) { return story += '+', story += static_cast<char>('a' + index), story.back(); },
      [&](char item) { story += '-', story += item; }};
  items.DoUpdate();
  items.DoUpdate();
  EXPECT_EQ(story, "+a+b");  // the second one touches the window's edge
  strip = 0.5f;
  items.DoUpdate();
  EXPECT_EQ(story, "+a+b-b");
  EXPECT_FALSE(items.TryGetValue(1));
}

TEST(LayoutTest, AGridOfPlacesIsChosenByTheirNumber) {
  engine::World world;
  SceneObject& all = SceneObject::Make("all");
  for (const glm::vec2 num : {glm::vec2(3, 1), glm::vec2(5, 1), glm::vec2(1, 5)}) {
    auto& list = SceneObject::Make("list", &all).Add<TransformList>();
    list.childNum = num, list.childSize = {2, 2}, list.childGap = {1, 1};
    list.createChildrenByRect();
    list.createChildrenByRect();
    EXPECT_EQ(list.TheList.size(), num.x * num.y);
  }
  const SceneObject& last = *all.Child(0).Need<TransformList>().TheList[2];
  EXPECT_EQ(last.Name(), "child_2_0");
  EXPECT_EQ(last.transform.LocalPosition(), glm::vec3(3, 0, 0));
  auto& manager = all.Add<TransformManager>();
  manager.initData();
  EXPECT_EQ(manager.GetTransformListByChildNum(3), manager.GetTransformList(0));
  EXPECT_EQ(manager.GetTransformListByChildNum(4), manager.GetTransformList(1));
}

TEST(LayoutTest, ListsAsText) {
  const std::vector<std::optional<int>> list{1, {}, 3};
  EXPECT_EQ(ExtensionMethods::ForEachToString(list), "1, Null!, 3, ");
  EXPECT_EQ(ExtensionMethods::ForEachToString(list, ";"), "1;null;3");
}

TEST(FontUpdaterTest, LabelsTakeTheFontThatCameLater) {
  engine::World world;
  auto& label = SceneObject::Make("label").Add<engine::Text>([](auto& made) { made.font = "Ink"; });
  auto& updater = SceneObject::Make("updater").Add<Inkleaf::FontUpdater>();
  updater.textArr = {nullptr, &label};
  updater.UpdateFonts();
  EXPECT_EQ(label.font, "Ink");
  Inkleaf::FontUpdater::CacheFont("Ink", "Later Ink");
  updater.UpdateFonts();
  EXPECT_EQ(label.font, "Later Ink");
}

}  // namespace
}  // namespace ZM::LK::Core
