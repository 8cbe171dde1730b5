#include "engine/scene/World.h"

#include <gtest/gtest.h>

#include <string>
#include <vector>

using namespace engine;

namespace {

std::vector<std::string> heard;

/// Writes down every call that it gets.
struct Witness : Component {
  std::function<void(const std::string&)> onCall;

  void Hear(const std::string& what) {
    heard.push_back(Object().Name() + " " + what);
    if (onCall) onCall(what);
  }
  void OnCreated() override { Hear("created"); }
  void OnEnabled() override { Hear("enabled"); }
  void OnStarted() override { Hear("started"); }
  void OnFixedStep() override { Hear("fixed"); }
  void OnFrame() override { Hear("frame"); }
  void OnLateFrame() override { Hear("late"); }
  void OnDisabled() override { Hear("disabled"); }
  void OnDestroyed() override { Hear("destroyed"); }
};

struct SceneObjectTest : testing::Test {
  World world;
  SceneObjectTest() { heard.clear(); }
};

using Lines = std::vector<std::string>;

TEST_F(SceneObjectTest, LivesThroughItsMomentsInOrder) {
  SceneObject& snail = SceneObject::Make("snail");
  snail.Add<Witness>();
  EXPECT_EQ(heard, (Lines{"snail created", "snail enabled"}));

  heard.clear();
  world.Frame(0.02);
  EXPECT_EQ(heard, (Lines{"snail started", "snail fixed", "snail frame", "snail late"}));

  heard.clear();
  const Ref<SceneObject> held = &snail;
  snail.Destroy();
  world.Frame(0.01);
  EXPECT_EQ(heard, (Lines{"snail disabled", "snail destroyed"}));
  EXPECT_FALSE(held);
  EXPECT_THROW(held->Name(), MissingReference);
}

TEST_F(SceneObjectTest, InactiveObjectsWaitForTheirFirstActivation) {
  SceneObject& page = SceneObject::Make("page");
  page.SetActive(false);
  SceneObject& button = SceneObject::Make("button", &page);
  button.Add<Witness>();
  world.Frame(0.02);
  EXPECT_TRUE(heard.empty());

  page.SetActive(true);
  button.SetActive(false);
  button.SetActive(true);
  EXPECT_EQ(heard, (Lines{"button created", "button enabled", "button disabled", "button enabled"}));
}

TEST_F(SceneObjectTest, DestroyHidesAtOnceAndEndsLater) {
  SceneObject& card = SceneObject::Make("card");
  SceneObject& icon = SceneObject::Make("icon", &card);
  Witness& witness = icon.Add<Witness>();
  const Ref<Witness> held = &witness;
  icon.Destroy();
  EXPECT_EQ(card.Find("icon"), nullptr);
  EXPECT_EQ(card.GetBelow<Witness>(Include::Inactive), nullptr);
  EXPECT_TRUE(held);

  SceneObject& next = SceneObject::Make("icon", &card);
  next.Add<Witness>();
  heard.clear();
  next.DestroyNow();
  EXPECT_EQ(heard, (Lines{"icon disabled", "icon destroyed"}));
  world.Frame(0);
  EXPECT_FALSE(held);
}

TEST_F(SceneObjectTest, AComponentMayDestroyItsParentInAnyCall) {
  for (const std::string moment : {"enabled", "started", "fixed", "frame", "late", "disabled", "destroyed"}) {
    for (const bool now : {false, true}) {
      SceneObject& parent = SceneObject::Make("parent");
      SceneObject& child = SceneObject::Make("child", &parent);
      const Ref<SceneObject> held = &parent;
      child.Add<Witness>([&](Witness& witness) {
        witness.onCall = [&, moment, now](const std::string& what) {
          if (what == moment) now ? parent.DestroyNow() : parent.Destroy();
        };
      });
      if (!child.IsDestroyed()) child.Add<Witness>();
      world.Frame(0.02);
      if (held) parent.Destroy();
      world.Frame(0.02);
      EXPECT_FALSE(held) << moment;
    }
  }
}

TEST_F(SceneObjectTest, AnErrorCostsOnlyItsOwnComponentTheStep) {
  SceneObject::Make("first").Add<Witness>().onCall = [](const std::string& what) {
    if (what == "frame") throw std::runtime_error("on purpose");
  };
  SceneObject::Make("second").Add<Witness>();
  world.Frame(0.01);
  world.Frame(0.01);
  EXPECT_EQ(std::count(heard.begin(), heard.end(), "second frame"), 2);
  EXPECT_EQ(std::count(heard.begin(), heard.end(), "first late"), 2);
}

TEST_F(SceneObjectTest, ParentsMoveTheirChildren) {
  SceneObject& boat = SceneObject::Make("boat");
  SceneObject& duck = SceneObject::Make("duck", &boat);
  boat.transform.SetLocalAngles({0, 0, 90});
  boat.transform.SetLocalScale({2, 2, 1});
  duck.transform.SetLocalPosition({1, 0, 0});
  EXPECT_NEAR(duck.transform.Position().y, 2, 1e-5);
  EXPECT_NEAR(duck.transform.Angles().z, 90, 1e-3);

  duck.SetParent(nullptr);
  EXPECT_NEAR(duck.transform.LocalPosition().y, 2, 1e-5);
  EXPECT_NEAR(duck.transform.LocalScale().x, 2, 1e-5);
  duck.SetParent(&boat, false);
  EXPECT_NEAR(duck.transform.Position().x, -4, 1e-4);
  EXPECT_THROW(boat.SetParent(&duck), std::logic_error);
}

TEST(Angles, ComeBackAsTheyWereSet) {
  for (const glm::vec3 angles :
       {glm::vec3(0, 0, 250), glm::vec3(30, 40, 50), glm::vec3(0, 180, 0), glm::vec3(310, 20, 359)}) {
    const glm::vec3 back = AnglesFromRotation(RotationFromAngles(angles));
    for (int i = 0; i < 3; ++i) EXPECT_NEAR(back[i], angles[i], 1e-2) << angles.x << " " << angles.y << " " << angles.z;
  }
}

}  // namespace
