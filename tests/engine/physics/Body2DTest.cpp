#include "engine/physics/Body2D.h"
#include "engine/scene/World.h"
#include "engine/stage/Collider.h"

#include <gmock/gmock.h>

namespace engine {
namespace {

struct Body2DTest : testing::Test, Owner {
  World world;

  template <class Shape>
  Body2D& Make(const char* name, glm::vec2 at, BodyKind kind = BodyKind::Dynamic) {
    SceneObject& object = SceneObject::Make(name);
    object.transform.SetPosition({at, 2});
    object.Add<Shape>();
    return object.Add<Body2D>([kind](Body2D& body) { body.kind = kind; });
  }
  Body2D& MakeFloor() {
    Body2D& floor = Make<BoxCollider>("Floor", {0, -0.5f}, BodyKind::Static);
    floor.Object().Need<BoxCollider>().size = {10, 1};
    return floor;
  }
  static glm::vec3 At(const Body2D& body) { return body.GetTransform().Position(); }
};

TEST_F(Body2DTest, FallsOntoTheFloorAndTellsOfIt) {
  MakeFloor();
  Body2D& ball = Make<CircleCollider>("Ball", {0, 2});
  std::vector<std::string> heard;
  ball.onContact.Add(this, [&](const Contact& contact) {
    if (contact.phase == ContactPhase::Stayed) return;
    const bool began = contact.phase == ContactPhase::Began;
    heard.push_back((began ? "on " : "off ") + contact.other->Object().Name());
    if (began) EXPECT_EQ(contact.normal, glm::vec2(0, 1));
  });
  world.Run(0.2);
  EXPECT_NEAR(ball.velocity.y, -9.81f * 0.2f, 0.2f);
  world.Run(2);
  EXPECT_NEAR(At(ball).y, 0.5f, 0.02f);
  EXPECT_EQ(At(ball).z, 2);
  ball.GetTransform().SetPosition({0, 3, 2});  // whoever moves it by hand has the last word
  world.Run(0.1);
  EXPECT_NEAR(At(ball).y, 3, 0.1f);
  EXPECT_THAT(heard, testing::ElementsAre("on Floor", "off Floor"));
}

TEST_F(Body2DTest, MovesEvenlyBetweenSteps) {
  Body2D& ball = Make<CircleCollider>("Ball", {0, 0});
  ball.gravityScale = ball.damping = 0;
  ball.velocity = {6, 0};
  ball.angularVelocity = 90;
  ball.interpolate = true;
  world.Run(0.5);
  for (float before = At(ball).x; before < 6; before = At(ball).x) {
    world.Frame(1 / 60.);
    ASSERT_NEAR(At(ball).x - before, 0.1f, 0.001f);
  }
  EXPECT_NEAR(ball.GetTransform().Angles().z, 90, 2);
}

TEST_F(Body2DTest, ShapesGrowWithTheirObjects) {
  MakeFloor();
  Body2D& ball = Make<CircleCollider>("Ball", {0, 3});
  ball.GetTransform().SetLocalScale({2, 2, 1});
  world.Run(3);
  EXPECT_NEAR(At(ball).y, 1, 0.02f);
}

TEST_F(Body2DTest, AForceSpeedsItUpByItsMassWhateverItsSize) {
  const struct {
    float mass, scale;
    bool collides;
  } cases[] = {{1, 1, true}, {4, 1, true}, {1, 0.01f, true}, {2, 1, false}};
  for (const auto& one : cases) {
    Body2D& bubble = Make<CircleCollider>("Bubble", {0, 0});
    bubble.mass = one.mass, bubble.gravityScale = bubble.damping = 0;
    bubble.Object().Need<Collider>().SetEnabled(one.collides);
    for (int step = 0; step < 50; ++step) {
      bubble.GetTransform().SetLocalScale(glm::vec3(one.scale * static_cast<float>(1 + step)));
      bubble.AddForce({2, 0});
      world.Frame(Time::FixedDelta);
    }
    world.Run(0.5);
    EXPECT_NEAR(bubble.velocity.x, 2 / one.mass, 0.001) << one.mass << " at " << one.scale;
    bubble.Object().Destroy();
    world.Frame(0);
  }
}

TEST_F(Body2DTest, FollowsCollidersThatGrowComeAndGo) {
  SceneObject& floor = MakeFloor().Object();
  Body2D& ball = Make<CircleCollider>("Ball", {0, 0.5f});
  const auto restsAt = [&] {
    world.Run(2);  // and falls asleep
    return At(ball).y;
  };
  EXPECT_NEAR(restsAt(), 0.5, 0.03);
  ball.Object().Need<CircleCollider>().radius = 1;
  EXPECT_NEAR(restsAt(), 1, 0.03);
  BoxCollider& step = floor.Add<BoxCollider>();
  step.size = {10, 2};
  EXPECT_NEAR(restsAt(), 1.5, 0.03);
  step.SetEnabled(false);
  EXPECT_NEAR(restsAt(), 1, 0.03);
  floor.Need<BoxCollider>().Destroy();
  EXPECT_LT(restsAt(), -5);
}

}  // namespace
}  // namespace engine
