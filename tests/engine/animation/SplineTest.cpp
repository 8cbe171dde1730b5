#include "engine/animation/Tube.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Groups.h"
#include "engine/stage/Photographer.h"
#include "engine/stage/Polyline.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

struct SplineTest : testing::Test {
  World world;

  Spline& Through(std::vector<glm::vec2> places, SplineKind kind = SplineKind::Linear) {
    auto& spline = SceneObject::Make("Spline").Add<Spline>();
    for (const glm::vec2 place : places) spline.points.push_back({{place, 0}});
    spline.kind = kind;
    return spline;
  }
};

TEST_F(SplineTest, EachKindHasItsOwnMiddleAndTheSameEnds) {
  using enum SplineKind;
  Spline& spline = Through({{-3, 0}, {0, 3}, {3, 0}});
  for (SplinePoint& point : spline.points) point.tangent = point.tangent2 = point.position;
  for (const auto [kind, height] : {std::pair(Hermite, 3), {BSpline, 2}, {Bezier, 3}, {Linear, 3}}) {
    spline.kind = kind;
    EXPECT_NEAR(spline.At(0.5f).y, height, 1e-4);
    EXPECT_LT(glm::distance(spline.At(1), {3, 0, 0}), 1e-5);
  }
  spline.GetTransform().SetLocalScale({2, 2, 1});
  EXPECT_NEAR(spline.Length(0.25f, 0.75f), 6 * std::sqrt(2.f), 1e-4);
}

TEST_F(SplineTest, ProjectsOnlyInsideItsWindow) {
  const Spline& hairpin = Through({{0, 0}, {4, 0}, {4, 2}, {0, 2}});
  EXPECT_FLOAT_EQ(hairpin.Project({1, 1.9f}), 0.9f);
  EXPECT_FLOAT_EQ(hairpin.Project({1, 1.9f}, -1, 0.3f), 0.1f);
  EXPECT_FLOAT_EQ(hairpin.Project({1, 1.9f}, 0.2f, 0.3f), 0.2f);
}

TEST_F(SplineTest, InkIsSeenUpToItsClipAndOnlyInsideShapesElsewhere) {
  Screen::Set({100, 100});
  auto& camera = SceneObject::Make("Camera").Add<Camera>();
  camera.size = 5, camera.background = Color{0, 0, 0};
  auto& shape = SceneObject::Make("Shape").Add<Polyline>();
  shape.points = {{-4, 0}, {4, 0}}, shape.width = 1, shape.tint = {1, 0, 0};
  SceneObject& object = Through({{-4, 0}, {4, 0}}).Object();
  auto& ink = object.Add<Tube>();
  ink.width = 3, ink.clipTo = 0.5f;

  // Whether there is ink: on the shape, beside it, beyond the clip. Last, that the shape itself is still seen.
  const auto seen = [&] {
    const Texture picture = world.Part<Photographer>().Take();
    return std::vector{picture.At({30, 50}).g, picture.At({30, 60}).g, picture.At({80, 50}).g, picture.At({80, 50}).r};
  };
  const std::vector<float> free{1, 1, 0, 1}, confined{1, 0, 0, 1};
  ink.material = Material::DrawnInside;
  EXPECT_EQ(seen(), free);
  shape.material = Material::Mask;
  EXPECT_EQ(seen(), confined);
  ink.material = Material::Written;
  EXPECT_EQ(seen(), free);
  object.Add<Mask>().shape = &shape;
  EXPECT_EQ(seen(), confined);
}

}  // namespace
}  // namespace engine
