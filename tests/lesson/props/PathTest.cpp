#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"
#include "engine/scene/World.h"
#include "engine/stage/Picture.h"
#include "lesson/props/DottedPath.h"

#include <gtest/gtest.h>

namespace ZM::LK::Core {
namespace {

using engine::SceneObject;

TEST(PathTest, DotsLeadTheWayFromTheMarkThatWasReached) {
  engine::World world;
  RegisterAllClasses();
  SceneObject& path = SceneObject::Make("path");
  for (const float x : {0.f, 4.f, 10.f}) SceneObject::Make("point", &path).transform.SetLocalPosition({x, 0, 0});
  auto& spline = path.Add<engine::Spline>();
  EXPECT_NEAR(spline.Length(0.2f, 0.8f), 6, 1e-3);

  const std::shared_ptr<engine::Template> dot =
      engine::Template::Parse(R"({ "Picture": {}, "SplineFollower": { "speed": 2 }, "DotFollower": {} })", "dot");
  SceneObject& way = SceneObject::Make("way");
  way.SetActive(false);
  way.Add<DotTransit>(
      [&](DotTransit& made) { made.splineComputer = &spline, made.dotObject = engine::Asset<engine::Template>(dot); });
  auto& marks = SceneObject::Make("marks").Add<PathTriggers>();
  marks.triggers = {{"start", 20, {&way}, {}}, {"end", 80, {}, {&way}}};

  marks.SetPercent(0.19);
  EXPECT_FALSE(way.IsActive());
  marks.SetPercent(0.2);
  ASSERT_EQ(way.Children().size(), 3u);
  const SceneObject& last = way.Child(2);
  EXPECT_EQ(last.Name(), "Dot_2");
  EXPECT_NEAR(last.transform.Position().x, 6, 1e-2);
  world.Frame(0);
  world.Run(0.5, 0.05);
  EXPECT_NEAR(last.transform.Position().x, 7, 0.1);
  EXPECT_NEAR(last.Need<engine::Picture>().tint.a, 0.55, 0.1);  // on its way out
  world.Run(0.7, 0.05);
  EXPECT_LT(last.transform.Position().x, 3);  // and again from the beginning
  marks.SetPercent(1);
  EXPECT_FALSE(way.IsActive());
}

}  // namespace
}  // namespace ZM::LK::Core
