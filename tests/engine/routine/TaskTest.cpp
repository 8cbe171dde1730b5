#include "engine/routine/Task.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

struct TaskTest : testing::Test {
  World world;
  std::string log;

  Task<int> Count(int to) {
    for (int i = 0; i < to; ++i) co_await Pause(0.1);
    co_return to;
  }
  Task<> Sum() {
    log += std::to_string(co_await Count(2) + co_await Count(3));
    co_await Pause(1);
    log += "never";
  }
  Task<> CatchesCancelled(Task<> other) {
    try {
      co_await other;
    } catch (const Cancelled&) {
      log += "cancelled";
    }
  }
};

struct Reader : Component {
  std::string text;
  Routine Read(Task<std::string> source) {
    try {
      text = co_await source;
    } catch (const std::exception& error) {
      text = error.what();
    }
  }
};

TEST_F(TaskTest, AwaitsOthersInGameTime) {
  const Task<> sum = Sum();
  world.Run(1);
  EXPECT_EQ(log, "5");
  EXPECT_FALSE(sum.IsDone());
  const Task<> watcher = CatchesCancelled(sum);
  sum.Cancel();
  world.Run(2);
  EXPECT_EQ(log, "5cancelled");
  EXPECT_TRUE(watcher.IsDone());
}

TEST_F(TaskTest, WorkersAnswerRoutinesAndBlockingLoads) {
  Reader& reader = SceneObject::Make("reader").Add<Reader>();
  reader.Start(reader.Read(InBackground([] { return std::string("from afar"); })));
  reader.Start(reader.Read(InBackground([]() -> std::string { throw std::runtime_error("lost"); })));
  EXPECT_EQ(InBackground([] { return 42; }).Wait(), 42);
  EXPECT_THROW(InBackground([] { throw std::runtime_error("lost"); }).Wait(), std::runtime_error);
  while (reader.text != "lost") world.Frame(0.001);
}

TEST(TaskAtTheEnd, WhatWaitsForItselfIsDroppedWithTheRun) {
  const auto held = std::make_shared<int>();
  {
    World world;
    Owner owner;
    const Task<> task = TaskSource<>().GetTask();
    task.Then(Bind(&owner, [task, held] {}));
  }
  EXPECT_EQ(held.use_count(), 1);
}

}  // namespace
