#include "engine/ui/Grid.h"
#include "engine/ui/Line.h"
#include "engine/ui/TestPage.h"
#include "engine/ui/Text.h"

using namespace engine;
using glm::vec2;

namespace {

struct ArrangerTest : TestPage {
  /// The lower left corners of all children of the first object, and their sizes.
  std::string Places() const {
    std::string all;
    for (SceneObject* child : top->Child(0).Children()) {
      if (!child->IsActive()) continue;
      const Box box = Rectangle::Of(*child).WorldBox();
      all += fmt::format("{:.0f},{:.0f} {:.0f}x{:.0f}; ", box.min.x, box.min.y, box.Size().x, box.Size().y);
    }
    return all;
  }
};

TEST_F(ArrangerTest, LaysOutLinesAndGrids) {
  struct Case {
    std::string_view arranger, children, places;
  };
  constexpr std::string_view kTwo = R"({ "size": [100, 50] }, { "size": [200, 80] })";
  constexpr std::string_view kSeven = "{}, {}, {}, {}, {}, {}, {}";
  const Case cases[] = {
      {R"("anchor": "bottom left", "Row": { "spacing": 10, "padding": [1, 2, 3, 4] })", kTwo,
       "1,17 100x50; 111,2 200x80; "},
      {R"("anchor": "stretch", "Row": { "align": "top right" })", kTwo, "700,450 100x50; 800,420 200x80; "},
      {R"("anchor": "stretch", "Column": { "align": "top stretch", "spacing": 10 })", kTwo,
       "0,450 1000x50; 0,360 1000x80; "},
      {R"("anchor": "stretch", "Row": { "align": "stretch" })",
       R"({ "size": 100 }, { "size": 0, "grow": 1 }, { "size": 100, "grow": 2 })",
       "0,0 100x500; 100,0 267x500; 367,0 633x500; "},
      {R"("size": [300, 100], "anchor": "bottom left", "Row": {})", R"({ "size": 200, "grow": 1 }, { "size": 200 })",
       "0,-50 100x200; 100,-50 200x200; "},
      {R"("anchor": "stretch", "Row": {})",
       R"({ "size": 100, "loose": true, "anchor": "top left" }, { "size": 100, "active": false }, { "size": 100 })",
       "0,400 100x100; 450,200 100x100; "},
      {R"("anchor": "stretch", "Grid": { "columns": 3, "cell": 100, "align": "top", "alignLastLine": true })", kSeven,
       "350,400 100x100; 450,400 100x100; 550,400 100x100; 350,300 100x100; 450,300 100x100; 550,300 100x100; 450,200 "
       "100x100; "},
      {R"("size": [250, null], "anchor": "bottom left", "Grid": { "cell": 100, "spacing": 10, "fromRight": true, "byColumns": false })",
       "{}, {}, {}", "110,110 100x100; 0,110 100x100; 110,0 100x100; "},
      {R"("size": [250, 250], "anchor": "bottom left", "Grid": { "rows": 2, "cell": 100, "byColumns": true })",
       "{}, {}, {}", "0,150 100x100; 0,50 100x100; 100,150 100x100; "},
  };
  for (const Case& one : cases) {
    Make(fmt::format(R"([ {{ {}, "children": [ {} ] }} ])", one.arranger, one.children));
    EXPECT_EQ(Places(), one.places) << one.arranger;
  }
}

TEST_F(ArrangerTest, MakesRoomForTexts) {
  Make(
      R"([ { "name": "Card", "size": [200, null], "Column": { "padding": 10 }, "children": [ { "name": "Text", "Text": { "text": "garden garden garden garden", "size": 30 } } ] } ])");
  const float lines = Place("Card").Size().y;
  EXPECT_GT(lines, 70);
  EXPECT_LE(Place("Card/Text").Size().x, 180);
  The<Text>("Card/Text").SetText("garden");
  EXPECT_LT(Place("Card").Size().y, lines / 1.5f);  // at once
}

TEST_F(ArrangerTest, LeavesThingsInPlaceWhenSwitchedOff) {
  Make(
      R"([ { "name": "Row", "anchor": "stretch", "Row": { "align": "stretch" }, "children": [ { "name": "A", "size": 100 }, { "name": "B", "size": 100, "grow": 1 } ] } ])");
  const Box before = Place("Row/B").WorldBox();
  Find("Row/B").transform.SetLocalPosition(Find("Row/B").transform.LocalPosition() + glm::vec3(7, 0, 0));
  world.Frame(0.01);
  EXPECT_EQ(Place("Row/B").WorldBox().min.x, before.min.x + 7);  // it may shake while its row stays the same
  The<Row>("Row").SetEnabled(false);
  Place("Row/A").SetWidth(300);
  world.Frame(0.01);
  EXPECT_EQ(Place("Row/B").Size(), before.Size());
  The<Row>("Row").SetEnabled(true);
  world.Frame(0.01);
  EXPECT_EQ(Place("Row/B").WorldBox().min.x, 300);
}

}  // namespace
