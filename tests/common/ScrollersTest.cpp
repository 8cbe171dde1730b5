#include "common/scrolling/LoopScroller.h"
#include "common/scrolling/Scroller.h"
#include "common/scrolling/UIScrollView.h"
#include "engine/fields/Classes.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TestPage.h"

#include <gmock/gmock.h>

namespace ZMCommon {
namespace {

using engine::Box;
using testing::ElementsAre;

constexpr float kFrame = 1 / 60.f;
const Box kView = Box::At({0, 0}, {100, 50}), kRow = Box::At({0, 0}, {300, 50});

/// How far a row moves when a finger pulls it by so much.
float Pull(Scroller& scroller, float by) {
  scroller.DoTouch({0, 0});
  return scroller.DoUpdate({by, 0}, kFrame).x;
}

TEST(Scroller, FollowsTheFingerAndHoldsBackPastItsEdges) {
  struct Case {
    const char* what;
    Box row;
    Padding padding;
    float pull, moved;
  };
  for (const Case& one : {Case{"inside", kRow, {}, -40, -40},
                          {"past the left edge", kRow, {}, 40, 10},
                          {"past the right edge", Box::At({-200, 0}, {300, 50}), {}, -40, -10},
                          {"a small one inside", Box::At({20, 0}, {30, 20}), {}, 40, 40},
                          {"within the padding", kRow, {.Left = 50}, 50, 12.5f},
                          {"beyond the padding", kRow, {.Left = 50}, 80, 50}}) {
    Scroller scroller(kView, one.row, 2000, 300, one.padding);
    EXPECT_FLOAT_EQ(Pull(scroller, one.pull), one.moved) << one.what;
  }
}

TEST(Scroller, SpringsBackBySteps) {
  Scroller scroller(kView, kRow, 2000, 300);
  float at = Pull(scroller, 80);
  scroller.DoUpdate({80, 0}, kFrame);
  scroller.DoUntouch();
  const float first = scroller.DoUpdate({}, kFrame).x;
  EXPECT_FLOAT_EQ(first, -at / 15) << "four times the gap a second";
  at += first;
  for (int i = 0; i < 120; ++i) at += scroller.DoUpdate({}, kFrame).x;
  EXPECT_NEAR(at, 0, 1e-4);
  EXPECT_EQ(scroller.State(), ScrollerState::Idle);
  EXPECT_EQ(scroller.DoUpdate({500, 0}, kFrame), glm::vec2(0));
}

TEST(Scroller, GoesOnWithTheMeanOfTheLastSpeeds) {
  for (const auto& [most, speed] : {std::pair(2000.f, 200.f), {150.f, 150.f}}) {
    Scroller scroller(kView, Box::At({-5000, 0}, {10000, 50}), most, 0);
    scroller.DoTouch({0, 0});
    float x = 0;
    for (float step : {9000.f, 100.f, 100.f, 200.f, 300.f, 300.f}) scroller.DoUpdate({x += step * kFrame, 0}, kFrame);
    scroller.DoUpdate({x, 0}, 0);  // the game stood still
    scroller.DoUntouch();
    EXPECT_NEAR(scroller.DoUpdate({}, kFrame).x, speed * kFrame, 1e-3) << "the first of six doesn't count";
  }
}

TEST(LoopScroller, GoesRound) {
  engine::World world;
  std::vector<engine::SceneObject*> objects;
  for (int i = 0; i < 4; ++i) objects.push_back(&engine::SceneObject::Make(std::to_string(i)));
  auto& loop = engine::SceneObject::Make("Loop").Add<LoopScroller>();
  std::string told;
  loop.OnLoopScroll.Add(
      &loop, [&](bool onLeft, engine::SceneObject& object) { told += object.Name() + (onLeft ? "<" : ">"); });
  loop.SetScrollObjects(objects, 2);
  const auto row = [&] {
    std::vector<float> all;
    for (auto* object : objects) all.push_back(object->transform.LocalPosition().x);
    return all;
  };
  EXPECT_THAT(row(), ElementsAre(-4, -2, 0, 2));
  loop.Scroll(0);
  EXPECT_THAT(row(), ElementsAre(4, -2, 0, 2));
  loop.Scroll(1);
  EXPECT_THAT(row(), ElementsAre(-3, -1, 1, 3));
  EXPECT_EQ(told, "0>0<");
  EXPECT_EQ(LoopScroller::CalculateObjectCount(2, 7), 5);
}

struct ScrollPages : engine::TestPage {
  ScrollPages() { RegisterAllClasses(); }
};

TEST_F(ScrollPages, ARowIsPulledSideways) {
  Make(R"([{ "name": "View", "size": [400, 100], "TouchArea": {}, "UIScrollView": "Row", "children": [
    { "name": "Row", "anchor": "left", "size": [900, 100] } ]}])");
  const auto x = [&] { return Place("View/Row").Offset().x; };
  Send(Kind::TouchDown, {600, 250});
  Send(Kind::TouchMove, {580, 250});
  Send(Kind::TouchMove, {480, 250});
  EXPECT_NEAR(x(), -100, 1) << "from where the drag began";
  Send(Kind::TouchUp, {480, 250});
  world.Run(0.2);
  EXPECT_LT(x(), -150) << "it goes on";
  world.Run(10);
  EXPECT_NEAR(x(), -500, 0.1) << "and comes back to its end";
  engine::Screen::Set(engine::Screen::Size() / 2);
  world.Run(0.1);
  Drag({300, 125}, {220, 125}, 4);
  world.Run(10);
  EXPECT_NEAR(x(), -500, 0.1) << "in a smaller window too";
}

TEST_F(ScrollPages, AnEndlessListNeverShowsAnEnd) {
  std::string items;
  for (int i = 0; i < 7; ++i) items += R"({ "size": [300, 100] },)";
  Make(
      R"([{ "name": "View", "anchor": "top", "offset": [0, -100], "size": [300, 300], "TouchArea": {},
    "ScrollView": { "horizontal": false, "content": "List" }, "ZMInfiniteScrollPositioner": { "InitializeOnAwake": true },
    "children": [{ "name": "List", "anchor": "top stretch", "Column": { "spacing": 10 }, "children": [)" +
      items + "]}]}]");
  for (const float way : {200.f, -200.f}) {
    for (int i = 0; i < 12; ++i) {
      Drag({500, 250 - way / 2}, {500, 250 + way / 2}, 4);
      engine::Box shown;
      for (const auto* child : Find("View/List").Children()) shown.Add(child->Need<engine::Rectangle>().WorldBox());
      EXPECT_LE(shown.min.y, 100);
      EXPECT_GE(shown.max.y, 400);
    }
  }
}

}  // namespace
}  // namespace ZMCommon
