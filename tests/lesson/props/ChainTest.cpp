#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Collider.h"
#include "engine/window/WindowEvents.h"
#include "lesson/chains/TapInteract.h"
#include "lesson/props/MonoBase.h"
#include "lesson/touch/TVController.h"

#include <gtest/gtest.h>

namespace ZM::LK::Core {
namespace {

std::string story;

/// A step that ends after a while, or at once.
struct Step : InteractBehaviourTrigger {
  std::string name;
  double seconds = 0;
  void DoMyInteractLogic() override {
    story += name;
    if (seconds > 0) {
      FinishAfter(seconds);
    } else {
      DoMyInteractFinish();
    }
  }
};

struct ChainTest : testing::Test {
  engine::World world;
  ChainTest() { story.clear(); }

  Step& MakeStep(const std::string& name, double seconds = 0,
                 FinishListener::PlayType type = FinishListener::PlayType::WaitForFinish) {
    Step& step = engine::SceneObject::Make(name).Add<Step>();
    step.name = name, step.seconds = seconds, step.playType = type;
    return step;
  }
  FinishListener::FinishCallback Reports(Step& step) {
    return engine::Bind(&step, [](FinishListener&) { story += "."; });
  }
};

TEST_F(ChainTest, WaitsForTheChildrenThatAreToBeWaitedFor) {
  Step& first = MakeStep("a");
  Step& slow = MakeStep("b", 1);
  Step& inner = MakeStep("c", 1);
  slow.AddFinishListener(inner);
  Step& quick = MakeStep("d");
  Step& once = MakeStep("e", 9, FinishListener::PlayType::Once);
  for (Step* child : {&slow, &quick, &once}) first.AddFinishListener(*child);
  first.DoInitialize();
  first.StartInteract(Reports(first));
  EXPECT_EQ(story, "abde");
  first.StartInteract(Reports(first));  // it hasn't reported yet
  world.Run(1.5);
  EXPECT_EQ(story, "abdec");
  world.Run(1);
  EXPECT_EQ(story, "abdec.");
}

TEST_F(ChainTest, ReportsOnceAndMayBeginAnewInTheReport) {
  Step& first = MakeStep("a");
  Step& child = MakeStep("b");
  first.AddFinishListener(child);
  first.DoInitialize();
  int rounds = 0;
  const FinishListener::FinishCallback again(&first, [&](FinishListener&) {
    story += ".";
    if (++rounds < 3) first.StartInteract(Reports(first));
  });
  first.StartInteract(again);
  EXPECT_EQ(story, "ab.ab.");
}

TEST_F(ChainTest, AChildThatIsGoneHoldsNobodyUp) {
  Step& first = MakeStep("a");
  Step& child = MakeStep("b");
  first.AddFinishListener(child);
  first.DoInitialize();
  child.Object().Destroy();
  world.Frame(0.01);
  first.StartInteract(Reports(first));
  EXPECT_EQ(story, "a.");
}

TEST_F(ChainTest, FiveQuickTapsFillTheRapidTap) {
  engine::SceneObject& drum = engine::SceneObject::Make("drum");
  drum.Add<engine::BoxCollider>();
  drum.Add<Inkleaf::ZMRaycastReceiver>();
  TapChecker& checker = drum.Add<TapChecker>();
  RapidTapInteract& rapid = drum.Add<RapidTapInteract>([](RapidTapInteract& made) { made.autoSetup = true; });
  rapid.AddFinishListener(MakeStep("!"));
  world.Frame(0.01);
  for (int i = 0; i < 4; ++i) {
    checker.OnTap({1});
    world.Frame(0.05);
  }
  EXPECT_EQ(story, "");
  checker.OnTap({1});
  world.Frame(0.05);
  EXPECT_EQ(story, "!");
  EXPECT_EQ(rapid.CurrentValue(), 0);
}

TEST_F(ChainTest, TheRunnerStartsInOrderAndForgetsTheDead) {
  struct Leaf : UpdatableMonoBase {
    std::string name;
    engine::Ref<Leaf> next;
    void DoStart() override {
      story += name;
      if (next) next->Initialize();
    }
    void DoUpdate() override { story += "u"; }
  };
  Leaf& first = engine::SceneObject::Make("first").Add<Leaf>();
  Leaf& second = engine::SceneObject::Make("second").Add<Leaf>();
  Leaf& dead = engine::SceneObject::Make("dead").Add<Leaf>();
  first.name = "1", second.name = "2", dead.name = "x";
  first.next = &second;
  first.Initialize();
  dead.Initialize();
  dead.Object().Destroy();
  world.Frame(0.01);
  world.Frame(0.01);
  EXPECT_EQ(story, "12uuuu");
}

TEST_F(ChainTest, ARemoteControlMovesFromThingToThingAndTapsOne) {
  for (const auto& [name, place] :
       {std::pair{"a", glm::vec3(0)}, {"far", glm::vec3(4, 0, 0)}, {"b", glm::vec3(2, 1, 0)}}) {
    auto& thing = engine::SceneObject::Make(name).Add<TapChecker>();
    thing.GetTransform().SetPosition(place);
    thing.OnTap.Add(&thing, [name](const TapInfo&) { story += name; });
    TVController::AddTarget(thing);
  }
  for (const char* key : {"Return", "Left", "Right", "Return", "Down", "Return"}) {
    using engine::WindowEvent, engine::WindowEvents;
    WindowEvents::Instance().Add({.kind = WindowEvent::Kind::KeyDown, .key = key});
    world.Frame(0.02);
    WindowEvents::Instance().Add({.kind = WindowEvent::Kind::KeyUp, .key = key});
    world.Frame(0.02);
  }
  EXPECT_EQ(story, "aba");
}

}  // namespace
}  // namespace ZM::LK::Core
