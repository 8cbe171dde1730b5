#include "common/actions/ActionGroup.h"
#include "engine/scene/World.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZMCommon {
namespace {

using testing::ElementsAre;

std::vector<std::string> told;

/// Ends after so many steps.
struct Walk : TAction {
  int steps = 1;
  int done = 0;
  void StartActionImplementation() override { told.push_back(Object().Name() + " starts"); }
  void ActionEndImplementation() override { told.push_back(Object().Name() + " ends"); }
  void CustomUpdate() override {
    if (++done == steps) ActionEnd();
  }
};

struct ActionTest : testing::Test {
  engine::World world;
  ActionTest() { told.clear(); }

  Walk& MakeWalk(std::string name, int steps) {
    return engine::SceneObject::Make(std::move(name)).Add<Walk>([steps](Walk& walk) { walk.steps = steps; });
  }
  template <class T>
  T& MakeGroup() {
    T& group = engine::SceneObject::Make("group").Add<T>();
    group.Init();
    group.AddAction(MakeWalk("a", 1));
    group.AddAction(MakeWalk("b", 2));
    return group;
  }
  static int StepsUntilEnd(TAction& action) {
    action.StartAction();
    int steps = 0;
    for (; !action.IsActionEnd() && steps < 10; ++steps) action.CustomUpdate();
    return steps;
  }
};

TEST_F(ActionTest, ACompositeGoesOnSideBySide) {
  EXPECT_EQ(StepsUntilEnd(MakeGroup<CompositeAction>()), 3);  // the third finds both ended
  EXPECT_THAT(told, ElementsAre("a starts", "b starts", "a ends", "b ends"));
}

TEST_F(ActionTest, ASequenceGoesOnOneAfterAnother) {
  SequenceAction& sequence = MakeGroup<SequenceAction>();
  EXPECT_EQ(StepsUntilEnd(sequence), 3);
  EXPECT_THAT(told, ElementsAre("a starts", "a ends", "b starts", "b ends"));

  sequence.Reset();
  sequence.CustomUpdate();  // it waits to be started again
  EXPECT_EQ(told.size(), 4u);
}

}  // namespace
}  // namespace ZMCommon
