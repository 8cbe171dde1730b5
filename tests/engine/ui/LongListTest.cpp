#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"
#include "engine/scene/World.h"
#include "engine/stage/Stage.h"
#include "engine/ui/Line.h"
#include "engine/ui/ScrollView.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

struct Ruler : Component, Measured {
  float height = 50;
  mutable int asked = 0;
  float WantedWidth() const override { return 100; }
  float WantedHeight(float) const override { return ++asked, height; }
  std::uint64_t Fingerprint() const override { return static_cast<std::uint64_t>(height); }
};

TEST(LongListTest, OnlyWhatHasChangedIsLaidOutAndOnlyWhatIsNearIsDrawn) {
  RegisterAllClasses();
  World world;
  SceneObject& page = Template::Parse(R"({ "Canvas": {}, "children": [
    { "name": "Badge", "size": 40 },
    { "name": "View", "size": [300, 200], "Clip": {}, "ScrollView": {}, "children": [
      { "name": "Content", "anchor": "top", "Column": {} } ] } ] })",
                                      "page")
                          ->Make();
  SceneObject& content = *page.Find("View/Content");
  const auto row = Template::Parse(R"({ "Panel": {} })", "row");
  for (int i = 0; i < 1000; ++i) row->Make(&content).Add<Ruler>();
  Ruler& last = content.Child(999).Need<Ruler>();
  const auto height = [&] { return Rectangle::Of(content).Size().y; };
  world.Run(0.1);
  EXPECT_EQ(height(), 50000);

  last.asked = 0;
  Rectangle::Of(*page.Find("Badge")).SetSize(glm::vec2(60));
  page.Find("View")->Need<ScrollView>().SetPosition({0, 0.5f});
  world.Run(0.1);
  EXPECT_EQ(last.asked, 0);
  const std::size_t drawn = world.Part<Stage>().Build().Items().size();
  EXPECT_TRUE(drawn >= 4 && drawn < 60) << drawn;

  content.Child(500).Need<Ruler>().height = 60;
  content.Need<Column>().padding.y = 5;
  world.Step();
  EXPECT_EQ(height(), 50015) << "what is in sight counts in the same frame";
  last.height = 70;
  world.Run(0.1);
  EXPECT_EQ(height(), 50035);
}

}  // namespace
