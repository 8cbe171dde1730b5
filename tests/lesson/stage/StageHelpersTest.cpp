#include "engine/fields/Classes.h"
#include "engine/fields/RegisterClass.h"
#include "engine/scene/World.h"
#include "engine/stage/Picture.h"
#include "lesson/chains/FinishListeners.h"
#include "lesson/props/tweens/TransformInfo.h"
#include "lesson/stage/hosts/AnimalSoundHelper.h"
#include "lesson/stage/hosts/ZumoTeaching.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

namespace Inkleaf::CommonUtils {
namespace {

using engine::SceneObject;

struct StageHelpers : testing::Test {
  engine::World world;
  int done = 0;
  engine::Callback<> Count(SceneObject& owner) {
    return engine::Bind(&owner, [this] { ++done; });
  }
};

TEST_F(StageHelpers, BringObjectsBackToWhereTheyWere) {
  SceneObject& house = SceneObject::Make("House");
  SceneObject& snail = SceneObject::Make("Snail", &house);
  snail.transform.SetLocalPosition({1, 0, 0});
  snail.transform.SetLocalScale({2, 2, 1});
  const TransformInfo inWorld(snail), inHouse(snail, Space::Self);
  house.transform.SetPosition({5, 0, 0});
  DOTransformInfo(snail, inWorld, Count(snail), 0.5);
  world.Run(0.6);
  EXPECT_NEAR(snail.transform.Position().x, 1, 1e-4);
  DOTransformInfo(snail, inHouse, Count(snail), 0.5);
  world.Run(0.6);
  EXPECT_NEAR(snail.transform.Position().x, 6, 1e-4);
  EXPECT_EQ(done, 2) << "once for all three motions";
  DOTransformInfo(snail, inWorld, Count(snail), 0.5);
  engine::Tween::KillAll(snail);
  world.Run(0.6);
  EXPECT_EQ(done, 2);
}

TEST_F(StageHelpers, CopiesJumpOntoTheirTarget) {
  RegisterAllClasses();
  SceneObject& star = SceneObject::Make("Star");
  SceneObject& basket = SceneObject::Make("Basket");
  basket.transform.SetPosition({3, -2, 0});
  basket.transform.SetAngles({0, 0, 30});
  SceneObject& copy = DoCopyAndJumpTo(star, basket, 0.5, 0.2, {0, 1, 0});
  world.Run(0.1);
  EXPECT_EQ(copy.transform.Position(), glm::vec3(0));
  world.Run(0.8);
  EXPECT_EQ(copy.Parent(), &basket);
  EXPECT_EQ(copy.transform.LocalPosition(), glm::vec3(0, 1, 0));
  EXPECT_EQ(copy.transform.LocalScale(), glm::vec3(1));

  auto& picture = star.Add<engine::Picture>();
  TweenColor(picture, {1, 0, 0, 1}, 0.2, false, Count(star));
  world.Run(0.3);
  EXPECT_EQ(picture.tint, (engine::Color{1, 0, 0, 1}));
  EXPECT_EQ(done, 0) << "only a recorded one tells";
}

struct Hosts : engine::Owner, IStageHosts {
  std::vector<std::string> zumo, fenno;
  void PlayZumoAnimation(const std::string& animation, float) override { zumo.push_back(animation); }
  void PlayFennoAnimation(const std::string& animation, float) override { fenno.push_back(animation); }
};

TEST_F(StageHelpers, HostsTakeTurnsWhileTheyTeach) {
  Hosts hosts;
  engine::Asset<SoundInfo> spoken(std::make_shared<SoundInfo>()), other(std::make_shared<SoundInfo>());
  spoken->name = "hello_Zumoko";
  other->name = "hello";
  auto& teacher = SceneObject::Make("Teacher").Add<ZM::LK::Core::InteractBehaviourTrigger>();
  const auto teaching = teacher.Start(corPlayZumoTeach({spoken, other, nullptr}, &hosts));
  world.Run(0.2);
  EXPECT_FALSE(teaching.IsRunning());
  ASSERT_EQ(hosts.zumo.size(), 3u);
  EXPECT_THAT(zumoTalkAnimation, testing::Contains(hosts.zumo[0]));
  EXPECT_THAT(fennoReactionAnimation, testing::Contains(hosts.fenno[0]));
  EXPECT_EQ(hosts.zumo[1], "");
  EXPECT_EQ(hosts.fenno[2], "Idle");
}

TEST_F(StageHelpers, CharactersAnswerInTheirOwnVoices) {
  using namespace ZM::LK::Core;
  EXPECT_EQ(AnimalSoundHelper::SoundName(LessonAnimalType::Zumoko, AnimalToneType::Confused), "Zumoko_Nagetive");
  EXPECT_EQ(AnimalSoundHelper::SoundName(LessonAnimalType::FennoCrawl, AnimalToneType::Yeah), "Fenno_Positive");
  EXPECT_EQ(AnimalSoundHelper::SoundName(LessonAnimalType::Orvik, AnimalToneType::Hi), "IG_VO_Role_Orvik_Hi");
  auto sound = std::make_shared<ZMCommon::SoundInfo>();
  sound->name = "Fenno_Hi";
  SceneObject& voice = SceneObject::Make("Voice");
  auto& list = voice.Add<ZMCommon::SoundList>([&](auto& made) { made.sounds = {sound}; });
  auto& player = voice.Add<ZMCommon::SoundPlayer>([&](auto& made) { made.soundLists = {&list}; });
  player.Initialize();
  voice.Add<AnimalSoundHelper>().PlayAnimalSound(LessonAnimalType::Fenno, AnimalToneType::Hi);
  EXPECT_TRUE(player.IsSoundPlaying("Fenno_Hi"));
}

}  // namespace
}  // namespace Inkleaf::CommonUtils
