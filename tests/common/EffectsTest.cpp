#include "common/RegisterCommon.h"
#include "common/effects/EffectPlayer.h"
#include "engine/scene/World.h"
#include "engine/stage/Groups.h"
#include "engine/stage/RegisterStage.h"

#include <gtest/gtest.h>

namespace Inkleaf {
namespace {

using engine::Particles;
using engine::SceneObject;

struct Effects : testing::Test {
  engine::World world;

  Effects() {
    engine::RegisterStage();
    RegisterCommon();
  }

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
  EXPECT_NEAR(parts.at(1)->WorldBounds().Center().y, 2, 0.3) << "where the rocket ended";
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
  const float before = rocket->WorldBounds().Center().x;
  player.GetTransform().SetPosition({9, 0, 0});
  EXPECT_NEAR(rocket->WorldBounds().Center().x, before, 1e-3f);
  cloud.transform.SetPosition({3, 0, 0});
  EXPECT_NEAR(rocket->WorldBounds().Center().x, before + 3, 1e-3f);
}

}  // namespace
}  // namespace Inkleaf
