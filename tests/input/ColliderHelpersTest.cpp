#include "TouchWorld.h"
#include "engine/fields/Classes.h"
#include "engine/physics/Body2D.h"
#include "engine/stage/Collider.h"
#include "input/ColliderEventListener.h"

using testing::ElementsAre;

namespace Inkleaf {
namespace {

struct ColliderHelpersTest : TouchWorld, engine::Owner {};

TEST_F(ColliderHelpersTest, AFingerScrollsWhatCoversTheView) {
  Make(R"({ "name": "Meadow", "BoxCollider": { "size": [20, 8] }, "ColliderScroller": {} })");
  const auto x = [this] { return Find("Meadow").transform.Position().x; };
  ZMInput::Instance().DisableInput();
  Send(Kind::TouchDown, {500, 250});
  Send(Kind::TouchMove, {600, 300});
  EXPECT_NEAR(x(), 1, 0.001f);
  Send(Kind::TouchUp, {600, 300});
  EXPECT_GT(x(), 1) << "it slides on";
  world.Run(5);
  Send(Kind::TouchDown, {0, 250});
  for (int i = 0; i < 12; ++i) Send(Kind::TouchMove, {100 * i, 250});
  EXPECT_GT(x(), 5);
  Send(Kind::TouchUp, {1100, 250});
  world.Run(5);
  EXPECT_NEAR(x(), 5, 0.01f) << "the view is covered again";
}

TEST_F(ColliderHelpersTest, BodiesTellWhatTheyMeet) {
  RegisterAllClasses();
  Make(R"({ "name": "Ball", "position": [0, 2], "CircleCollider": 0.5, "Body2D": {}, "ColliderEventListener": {} },
    { "name": "Cloud", "position": [0, 1], "BoxCollider": { "size": [3, 0.2] }, "Body2D": { "kind": "Static", "letsThrough": true } },
    { "name": "Floor", "position": [0, -2], "BoxCollider": { "size": [9, 1] }, "Body2D": { "kind": "Static" } })");
  auto& ball = The<ColliderEventListener>("Ball");
  std::vector<std::string> heard;
  const auto name = [&heard](const char* what) {
    return [&heard, what](engine::Collider& other) { heard.push_back(what + other.Object().Name()); };
  };
  ball.OnTriggerEntered.Add(this, name("enters "));
  ball.OnTriggerExited.Add(this, name("leaves "));
  ball.OnCollisionEntered.Add(
      this, [&](const engine::Contact& contact) { name("hits ")(contact.other->Object().Need<engine::Collider>()); });
  world.Run(2);
  EXPECT_THAT(heard, ElementsAre("enters Cloud", "leaves Cloud", "hits Floor"));
}

}  // namespace
}  // namespace Inkleaf
