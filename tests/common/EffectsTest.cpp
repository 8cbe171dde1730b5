#include "common/effects/EffectController.h"
#include "common/effects/EffectPlayer.h"
#include "common/invokables/BcCachePosition.h"
#include "engine/fields/Classes.h"
#include "engine/scene/World.h"
#include "engine/stage/Groups.h"

#include <gtest/gtest.h>

namespace Inkleaf {
namespace {

using engine::Particles;
using engine::SceneObject;

struct Effects : testing::Test {
  engine::World world;

  Effects() { RegisterAllClasses(); }

  /// A rocket of a second that ends in sparks of half a second.
  static engine::Asset<engine::Template> Rocket() {
    return engine::Template::Parse(R"({
      "Particles": { "bursts": 1, "spread": 0, "speed": [2, 2], "life": [1, 1], "order": 2, "atDeath": "Sparks" },
      "children": [ { "name": "Sparks", "Particles": { "bursts": 12, "life": [0.5, 0.5], "order": 1 } } ] })",
                                   "Rocket");
  }
  template <class T>
  static T& Player(bool group = true) {
    return SceneObject::Make("Player").Add<T>([&](T& made) {
      made.particleTemplate = Rocket();
      made.sortingOrder = 5;
      made.addSortingGroup = group;
    });
  }
};

TEST_F(Effects, BeginAfterTheirDelay) {
  auto& player = Player<EffectPlayer>();
  EXPECT_FALSE(player.IsPlaying());
  player.Play(3);
  EXPECT_TRUE(player.IsPlaying());
  const auto* rocket = player.Object().GetBelow<Particles>();
  world.Run(1);
  player.Play(1);
  world.Run(0.95);
  EXPECT_FALSE(rocket->IsPlaying());
  world.Run(0.1);
  EXPECT_TRUE(rocket->IsPlaying()) << "a second after the second call";
  EXPECT_EQ(player.Object().Need<engine::SortingGroup>().order, 5);

  player.Play(1);
  player.Stop();
  world.Run(2);
  EXPECT_FALSE(player.IsPlaying());
}

TEST_F(Effects, SparksFollowTheRocketAndAllIsCleanedUp) {
  auto& player = Player<EffectPlayerAutoDestroy>(false);
  const engine::Ref<SceneObject> object = &player.Object();
  player.Play(0);
  const auto parts = object->GetAllBelow<Particles>();
  EXPECT_EQ(parts.at(0)->order, 7);
  EXPECT_EQ(parts.at(1)->order, 11) << "as a part of its own and as one that follows";
  world.Run(0.9);
  EXPECT_EQ(parts.at(1)->Count(), 0);
  world.Run(0.2);
  EXPECT_EQ(parts.at(1)->Count(), 12);
  EXPECT_NEAR(parts.at(1)->FlownBounds().Center().y, 2, 0.3) << "where the rocket ended";
  world.Run(0.6);
  EXPECT_FALSE(object);
}

TEST_F(Effects, ParticlesFlyInTheirSpace) {
  auto& player = Player<EffectPlayer>();
  SceneObject& cloud = SceneObject::Make("Cloud");
  player.SetSimulationSpace(engine::ParticleSpace::Custom, &cloud);
  player.Play(0);
  world.Run(0.5);
  const auto* rocket = player.Object().GetBelow<Particles>();
  const float before = rocket->FlownBounds().Center().x;
  player.GetTransform().SetPosition({9, 0, 0});
  EXPECT_NEAR(rocket->FlownBounds().Center().x, before, 1e-3f);
  cloud.transform.SetPosition({3, 0, 0});
  EXPECT_NEAR(rocket->FlownBounds().Center().x, before + 3, 1e-3f);
}

TEST_F(Effects, AControllerPlacesSortsAndTintsOneInstance) {
  using ZumokoWorld::Core::Effects::EffectController;
  SceneObject& hand = SceneObject::Make("Hand");
  hand.transform.SetPosition({2, 3, 0});
  auto& controller = SceneObject::Make("Controller").Add<EffectController>();
  controller.attachPoint = &hand;
  controller.sortingOrder = 4;
  controller.color = {1, 0, 0, 1};
  controller.fxTemplate = engine::Template::Parse(R"({ "EffectData": { "fx": ["Glow", "Sparks"] }, "children": [
      { "name": "Glow", "Particles": { "rate": 9, "colors": ["#00FF00"] } },
      { "name": "Sparks", "Particles": { "rate": 9, "colors": ["#00FF00", "#0000FF"] } } ] })",
                                                  "Effect");
  controller.Play(0.04f);
  EXPECT_TRUE(controller.IsPlaying()) << "so short a delay is none";
  const auto& parts = controller.Effect()->particles;
  EXPECT_EQ(parts[0]->GetTransform().Position(), glm::vec3(2, 3, 0));
  EXPECT_EQ(parts[0]->order, 4);
  EXPECT_EQ(parts[0]->colors, (std::vector<engine::Color>{{1, 0, 0}}));
  EXPECT_EQ(parts[1]->colors, (std::vector<engine::Color>{{1, 0, 0}, {0, 0, 1}}));

  controller.Stop();
  world.Run(2);
  controller.Play(0.5f);
  EXPECT_EQ(hand.Children().size(), 1u) << "the same instance";
  EXPECT_FALSE(controller.IsPlaying());
  world.Run(0.6);
  EXPECT_TRUE(controller.IsPlaying());

  controller.Play(engine::Color{1, 1, 0, 1}, 0);
  EXPECT_EQ(parts[0]->colors, (std::vector<engine::Color>{{1, 1, 0}}));
  EXPECT_EQ(parts[1]->colors, (std::vector<engine::Color>{{1, 1, 0}, {0, 0, 1}}));
  controller.Play(engine::Template::Parse(R"({ "name": "Other", "EffectData": {} })", "Other"), 0);
  world.Frame(0.1);
  ASSERT_EQ(hand.Children().size(), 1u) << "in place of the first";
  EXPECT_EQ(hand.Children()[0]->Name(), "Other");
  controller.Object().Destroy();
  world.Frame(0.1);
  EXPECT_TRUE(hand.Children().empty());
}

TEST_F(Effects, ThingsGlideBackToTheirPlace) {
  auto& home =
      SceneObject::Make("Snail").Add<ZumokoWorld::Playables::ComponentUtils::Invokables::BcCacheLocalPosition>();
  int back = 0;
  const auto count = [&] { ++back; };
  home.GetTransform().SetLocalPosition({4, 0, 0});
  home.ReturnToPosition(engine::Bind(&home, count));
  home.ReturnToPosition(engine::Bind(&home, count));
  world.Run(0.6);
  EXPECT_EQ(home.GetTransform().LocalPosition(), glm::vec3(0));
  EXPECT_EQ(back, 1) << "it was on its way already";
  home.GetTransform().SetLocalPosition({4, 0, 0});
  home.InvokeAction();
  world.Run(0.25);
  home.SetEnabled(false);
  const glm::vec3 halfway = home.GetTransform().LocalPosition();
  home.SetEnabled(true);
  world.Run(1);
  EXPECT_EQ(home.GetTransform().LocalPosition(), halfway);
  EXPECT_EQ(home.cachedPosition, halfway);
}

}  // namespace
}  // namespace Inkleaf
