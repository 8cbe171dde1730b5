#include "common/timing/Later.h"
#include "common/timing/Timer.h"
#include "engine/scene/World.h"
#include "support/TestScenes.h"

#include <gtest/gtest.h>

namespace Inkleaf {
namespace {

using engine::SceneObject;

struct Page : engine::Component {
  int calls = 0;
  void Call() { ++calls; }
};

struct TimingTest : testing::Test {
  engine::World world;
  SceneObject& object = SceneObject::Make("Page");
  Page& page = object.Add<Page>();
  struct Listener : engine::Owner {
    int calls = 0;
    void Call() { ++calls; }
  } listener;
  engine::Callback<> call{&listener, &Listener::Call};
};

TEST_F(TimingTest, InvokeHelperCountsSecondsOrEndsOfFrames) {
  InvokeHelper::InvokeFrame(call, 0);
  EXPECT_EQ(listener.calls, 1);
  InvokeHelper::Invoke(call, 0);
  InvokeHelper::InvokeFrame(call, 1);
  EXPECT_EQ(listener.calls, 1);
  world.Frame(0.1);
  EXPECT_EQ(listener.calls, 3);

  InvokeHelper::Invoke(call, 1.0).Stop();
  world.Run(2);
  EXPECT_EQ(listener.calls, 3);
}

TEST_F(TimingTest, CallsOfTheInvokeHelperStayBehindWithTheirScene) {
  const TestScenes scenes{"Next"};
  InvokeHelper::Invoke(call, 1.0);
  DelayInvoker::Instance().Start(DelayInvoker::InvokeRoutine(nullptr, 1, call));  // its owner is gone
  DelayInvoker::Instance().Start(DelayInvoker::InvokeRoutine(&page, 1, call));    // and will be
  auto& kept = world.Persistent<Page>("Kept");
  DelayInvoker::Instance().Start(DelayInvoker::InvokeRoutine(&kept, 1, call));
  ASSERT_TRUE(world.scenes.Load("Next"));
  InvokeHelper::Invoke(call, 0.5);
  world.Run(2);
  EXPECT_EQ(listener.calls, 2);
}

TEST_F(TimingTest, CallsOfAComponentEndWithIt) {
  InvokeExtensions::Invoke(page, call, 0.5);
  InvokeExtensions::InvokeFrame(page, call, 0);
  EXPECT_EQ(listener.calls, 1);
  object.SetActive(false);
  EXPECT_FALSE(InvokeExtensions::Invoke(page, call, 0.5));
  object.SetActive(true);
  world.Run(1);
  EXPECT_EQ(listener.calls, 1);
  InvokeExtensions::InvokeFrame(page, call, 2);
  world.Frame(0.1);
  EXPECT_EQ(listener.calls, 1);
  world.Frame(0.1);
  EXPECT_EQ(listener.calls, 2);
}

TEST_F(TimingTest, ASlotHoldsOneRoutine) {
  engine::RoutineHandle slot;
  CommonUtils::StartRoutine(page, InvokeExtensions::DelayRun(call, 0.5), slot);
  CommonUtils::StartRoutine(page, InvokeExtensions::DelayRun(call, 0.5), slot);
  CommonUtils::DelayCall(nullptr, call, 0.5);
  world.Run(1);
  EXPECT_EQ(listener.calls, 1);
}

TEST_F(TimingTest, TimersCountDownWhileTheyRun) {
  const int runs = Timer::StartTimer(10, call);
  const int held = Timer::StartTimer(10, call, false);
  world.Run(4);
  Timer::PauseTimer(runs);
  Timer::ResumeTimer(held);
  world.Run(4);
  EXPECT_NEAR(Timer::StopTimer(runs), 6, 0.01);
  EXPECT_EQ(Timer::StopTimer(runs), 0);
  world.Run(5.9);
  EXPECT_EQ(listener.calls, 0);
  world.Run(0.2);
  EXPECT_EQ(listener.calls, 1);
  EXPECT_EQ(Timer::StopTimer(held), 0);
}

TEST_F(TimingTest, TimersCountTheTimeInTheBackground) {
  Timer::StartTimer(10, call);
  world.Run(1);
  world.RaisePause(true);
  engine::Time::SetScale(0);
  world.Run(4);
  engine::Time::SetScale(1);
  world.RaisePause(false);
  world.Run(4.9);
  EXPECT_EQ(listener.calls, 0);
  world.Run(0.2);
  EXPECT_EQ(listener.calls, 1);
}

TEST_F(TimingTest, ATimerMayStopAnotherThatIsDue) {
  int second = 0;
  Timer::StartTimer(0, Bind(&listener, [&] { Timer::StopTimer(second); }));
  second = Timer::StartTimer(0, call);
  world.Frame(0.1);
  world.Frame(0.1);
  EXPECT_EQ(listener.calls, 0);
}

}  // namespace
}  // namespace Inkleaf
