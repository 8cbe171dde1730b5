#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Text.h"

#include <gmock/gmock.h>

using namespace engine;
using glm::vec2;

namespace {

struct RectangleTest : testing::Test {
  World world;
  RectangleTest() { RegisterAllClasses(); }
  /// A canvas of 1000 by 500, shown at twice its size.
  SceneObject& MakeOnCanvas(std::string_view children) {
    Screen::Set({2000, 1000});
    return Template::Parse(R"({ "Canvas": { "reference": [1000, 500] }, "children": )" + std::string(children) + "}",
                           "test")
        ->Make();
  }
  static Rectangle& Of(SceneObject& top, std::string_view path) { return Rectangle::Of(*top.Find(path)); }
};

TEST_F(RectangleTest, KeepsAPositionFromBeforeItsFirstLayout) {
  SceneObject& top = MakeOnCanvas(R"([ { "name": "Box", "size": 10, "anchor": "top", "offset": [0, -5] } ])");
  SceneObject& box = *top.Find("Box");
  box.transform.SetLocalPosition({30, 40, 0});
  world.Run(0.1);
  EXPECT_EQ(vec2(box.transform.LocalPosition()), vec2(30, 40));
  Rectangle& copy = Duplicate(box).Need<Rectangle>();
  copy.offset = {1, 2};
  EXPECT_EQ(copy.Offset(), vec2(1, 2)) << "where its original stands is nobody's wish";
}

TEST_F(RectangleTest, HangsAtItsAnchor) {
  struct Case {
    std::string_view fields;
    Box inPixels;
  };
  const Case cases[] = {
      {R"("size": [100, 50])", {{900, 450}, {1100, 550}}},
      {R"("size": [100, 50], "anchor": "top left", "offset": [10, -10])", {{20, 880}, {220, 980}}},
      {R"("anchor": "stretch", "margin": [10, 20, 30, 40])", {{20, 40}, {1940, 920}}},
      {R"("size": [null, 50], "anchor": "bottom stretch", "margin": 10)", {{20, 20}, {1980, 120}}},
      {R"("size": 100, "anchor": [0.25, 1], "pivot": [0, 1])", {{500, 800}, {700, 1000}}},
      {R"("size": 10, "least": [100, 50])", {{900, 450}, {1100, 550}}},
  };
  for (const Case& one : cases) {
    SceneObject& top = MakeOnCanvas(R"([ { "name": "Box", )" + std::string(one.fields) + "} ]");
    EXPECT_EQ(Of(top, "Box").WorldBox(), one.inPixels) << one.fields;
  }
}

TEST_F(RectangleTest, IsRightAtOnceAndOnHiddenObjects) {
  SceneObject& top = MakeOnCanvas(R"([ { "name": "Page", "active": false, "anchor": "stretch", "children": [
      { "name": "Plain", "children": [ { "name": "Half", "anchor": [0, 0, 0.5, 1] }, { "name": "Label", "Text": "你好" } ] } ] } ])");
  EXPECT_EQ(Of(top, "Page/Plain/Half").Size(), vec2(500, 500));
  Of(top, "Page").SetMargin({0, 0, 600, 0});
  EXPECT_EQ(Of(top, "Page/Plain/Half").Size(), vec2(200, 500));

  Rectangle& label = Of(top, "Page/Plain/Label");
  const float before = label.Size().x;
  EXPECT_GT(before, 0);
  label.Object().Need<Text>().SetText("你好你好");
  EXPECT_NEAR(label.Size().x, before * 2, 2);
}

TEST_F(RectangleTest, FollowsThoseWhoMoveItsObject) {
  SceneObject& top = MakeOnCanvas(
      R"([ { "name": "Box", "anchor": "left", "size": 100 }, { "name": "Other", "anchor": "right", "size": 100 } ])");
  Rectangle& box = Of(top, "Box");
  box.SetOffset({30, 0});
  box.GetTransform().SetPosition(box.GetTransform().Position() + glm::vec3(20, 0, 0));
  EXPECT_EQ(box.Offset(), vec2(40, 0));
  world.Frame(0.1);
  EXPECT_EQ(box.Offset(), vec2(40, 0));

  const Box place = box.WorldBox();
  box.Object().SetParent(&Of(top, "Other").Object());
  world.Frame(0.1);
  EXPECT_EQ(box.WorldBox(), place);
}

struct Hearer : Component {
  int heard = 0;
  vec2 size{0};
  void OnRectChanged() override { ++heard, size = Rectangle::Of(*this).Size(); }
};

TEST_F(RectangleTest, TellsItsComponentsOfANewSize) {
  SceneObject& top = MakeOnCanvas(R"([ { "name": "Page", "anchor": "stretch" } ])");
  Hearer& hearer = top.Find("Page")->Add<Hearer>();
  world.Run(0.1);
  EXPECT_EQ(hearer.heard, 1);
  Screen::Set({1000, 2000});
  world.Run(0.1);
  EXPECT_EQ(hearer.heard, 2);
  EXPECT_EQ(hearer.size, vec2(1000, 2000));  // all of the reference stays in view
}

TEST_F(RectangleTest, KeepsShapesAndClearOfNotches) {
  SceneObject& top = MakeOnCanvas(R"([
    { "name": "Free", "Image": {} }, { "name": "Wide", "size": [300, null], "Image": {} },
    { "name": "Screen", "size": [400, 400], "aspect": 2 },
    { "name": "Safe", "anchor": "stretch", "SafeArea": {} } ])");
  // 100 by 50 in the file
  top.Find("Free")->Need<Image>().SetPicture(std::const_pointer_cast<VectorPicture>(
      VectorPicture::Parse("<svg viewBox='0 0 100 50'><rect width='100' height='50'/></svg>")));
  top.Find("Wide")->Need<Image>().SetPicture(top.Find("Free")->Need<Image>().picture);
  EXPECT_EQ(Of(top, "Free").Size(), vec2(100, 50));
  EXPECT_EQ(Of(top, "Wide").Size(), vec2(300, 150));
  EXPECT_EQ(Of(top, "Screen").Size(), vec2(400, 200));
  Screen::Set({2000, 1000}, 0, {{100, 0}, {1900, 960}});
  world.Run(0.1);
  EXPECT_EQ(Of(top, "Safe").WorldBox(), (Box{{100, 0}, {1900, 960}}));
}

TEST_F(RectangleTest, LiesBeforeACameraOfItsOwn) {
  Screen::Set({2000, 1000});
  SceneObject& top = Template::Parse(R"({ "children": [
    { "name": "Eye", "position": [7, 3], "Camera": { "size": 2, "depth": 98 } },
    { "name": "Page", "Canvas": { "reference": [1000, 500], "camera": "Eye" }, "children": [
      { "name": "Button", "size": 100, "anchor": "bottom left", "TouchArea": {} } ] },
    { "name": "Over", "Canvas": { "order": -5 }, "children": [ { "name": "Corner", "size": 100, "anchor": "bottom left", "TouchArea": {} } ] } ] })",
                                     "test")
                         ->Make();
  world.Frame(0.1);
  const Box box = Of(top, "Page/Button").WorldBox();
  const Canvas& canvas = top.Find("Page")->Need<Canvas>();
  EXPECT_NEAR(canvas.ToScreen({box.max, 0}).x, 200, 0.1);
  EXPECT_NEAR(box.min.y, 1, 0.001);  // two units below the middle of what the camera sees
  EXPECT_EQ(Pointers::At({150, 150}), top.Find("Page/Button"));
  EXPECT_EQ(Pointers::At({50, 50}), top.Find("Over/Corner"));  // whatever its order, it lies over all cameras
}

}  // namespace
