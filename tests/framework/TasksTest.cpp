/*
 * Checks how routines, delayed calls and worker jobs run in a simulated world whose time a test
 * moves on with Frame, Run or Settle. A Worker component adds text to `done` at the steps of its
 * routines and keeps in `stopped` how a task ended, so a string comparison shows what has run so
 * far and in which order. Jobs on other threads report through atomics or by queueing calls for
 * the main thread.
 */
#include "common/tasks/WaitForCallback.h"
#include "common/timing/Later.h"
#include "engine/base/MainThread.h"
#include "engine/scene/World.h"
#include "framework/tasks/ZMBaseTask.h"
#include "framework/tasks/ZMBaseThreadManager.h"
#include "framework/tasks/ZMBaseThreadPool.h"

#include <gtest/gtest.h>

#include <atomic>
#include <latch>
#include <optional>

namespace ZM::Base {
namespace {

struct TasksTest : testing::Test {
  struct Worker : engine::Component {
    std::string done;
    // Empty until the end of a task is heard, which keeps "not yet" apart from false (ran to its
    // end) and true (was stopped).
    std::optional<bool> stopped;
    engine::Callback<> callMe;

    engine::Routine Work() {
      done += "a";
      co_await engine::Seconds(2);
      done += "b";
    }
    engine::Routine WaitForAnswer() {
      co_await Inkleaf::WaitForCallback([this](engine::Callback<> answer) { callMe = answer; });
      done += "answered";
    }
    void OnFinished(bool manual) { stopped = manual; }
    void Call() { done += "!"; }
  };

  engine::World world;
  Worker& worker = engine::SceneObject::Make("Worker").Add<Worker>();
};

TEST_F(TasksTest, EightJobsRunAtOnceAndTheNinthWaits) {
  // The latch opens only when eight jobs stand at it together, so with fewer threads none of them
  // would get past it. A ninth that began beside them could read `ended` as 0, which the last
  // check refuses.
  std::latch together(8);
  std::atomic<int> begun = 0, ended = 0, endedBeforeNinth = 0;
  for (int i = 0; i < 9; ++i) {
    ZMBaseThreadManager::RunAsync([&] {
      // The increment gives each job its own number, so this branch belongs to whichever job
      // begins last, not to the one queued last.
      if (++begun == 9) return void(endedBeforeNinth = ended.load());
      together.arrive_and_wait();
      ++ended;
    });
  }
  world.Settle();
  EXPECT_GE(endedBeforeNinth, 1);
}

TEST_F(TasksTest, TheProductsTasksBeginAtOnceAndTheFrameworksAFrameLater) {
  ZMCommon::Task ours(worker.Work());
  // The first task has already run up to its wait inside the constructor. The second adds its "a"
  // only in the next frame, so a handler added right after construction misses nothing.
  EXPECT_EQ(worker.done, "a");
  ZMBaseTask base(worker.Work());
  EXPECT_EQ(worker.done, "a");
  base.Finished().Add(&worker, &Worker::OnFinished);
  world.Frame(0.1);
  EXPECT_EQ(worker.done, "aa");
  EXPECT_TRUE(base.Running());
  world.Run(2.5);
  EXPECT_EQ(worker.done, "aabb");
  EXPECT_EQ(worker.stopped, false);
  EXPECT_FALSE(base.Running());
}

TEST_F(TasksTest, AStopIsHeardAtTheEndOfTheWait) {
  ZMCommon::Task task(worker.Work());
  task.Finished().Add(&worker, &Worker::OnFinished);
  task.Stop();
  world.Run(1.9);
  EXPECT_EQ(worker.stopped, std::nullopt);
  world.Run(0.2);
  EXPECT_EQ(worker.stopped, true);
  EXPECT_EQ(worker.done, "a");
}

TEST_F(TasksTest, ATaskWhoseComponentIsDestroyedWasStopped) {
  Worker& other = engine::SceneObject::Make("Other").Add<Worker>();
  ZMCommon::Task begun(other.Work());
  ZMBaseTask notBegun(other.Work());
  std::vector<bool> heard;
  for (auto* finished : {&begun.Finished(), &notBegun.Finished()}) {
    // Bound to `worker`, not to `other`, because the handlers must outlive the component that is
    // destroyed.
    finished->Add(&worker, [&heard](bool stopped) { heard.push_back(stopped); });
  }
  other.Object().Destroy();
  world.Run(0.1);
  EXPECT_EQ(heard, std::vector({true, true}));
}

TEST_F(TasksTest, APausedTaskKeepsItsPlace) {
  ZMCommon::Task task(worker.Work());
  task.Pause();
  // Longer than the routine's two seconds, yet no "b" comes. After Unpause a single frame is
  // enough, so the wait isn't begun again.
  world.Run(5);
  EXPECT_EQ(worker.done, "a");
  EXPECT_TRUE(task.Running());
  task.Unpause();
  world.Frame(0.1);
  EXPECT_EQ(worker.done, "ab");
}

TEST_F(TasksTest, ARoutineWaitsForACallback) {
  ZMCommon::Task task(worker.WaitForAnswer());
  world.Run(1);
  EXPECT_EQ(worker.done, "");
  worker.callMe();
  world.Frame(0.1);
  EXPECT_EQ(worker.done, "answered");
}

TEST_F(TasksTest, DelayedCallsTakeGameTimeOrRealTime) {
  // At half speed two seconds of game time take four real ones: the real-time call comes within
  // the first 2.1 s, the other by 4.1 s.
  engine::Time::SetScale(0.5);
  ZMBaseInvokeHelper::Invoke(Bind(&worker, [this] { worker.done += "game"; }), 2);
  ZMBaseInvokeHelper::InvokeRealTime(Bind(&worker, [this] { worker.done += "real"; }), 2);
  world.Run(2.1);
  EXPECT_EQ(worker.done, "real");
  world.Run(2);
  EXPECT_EQ(worker.done, "realgame");

  ZMBaseInvokeHelper::Invoke(Bind(&worker, &Worker::Call), 1);
  ZMBaseInvokeHelper::CleanInvokes();
  world.Run(3);
  EXPECT_EQ(worker.done, "realgame");
}

TEST_F(TasksTest, WorkersHandTheirResultsToTheMainThread) {
  std::string heard;
  ZMBaseThreadManager::RunAsync([&heard] {
    const bool elsewhere = !engine::MainThread::IsThis();
    // The throwing call is queued first to show that those behind it still run.
    ZMBaseThreadManager::QueueOnMainThread([] { throw std::runtime_error("one that fails"); });
    ZMBaseThreadManager::QueueOnMainThread(
        [&heard, elsewhere] { heard += elsewhere && engine::MainThread::IsThis() ? "now" : "?"; });
    ZMBaseThreadManager::QueueOnMainThread([&heard] { heard += " later"; }, 0.5);
  });
  EXPECT_EQ(heard, "");
  world.Settle();
  EXPECT_EQ(heard, "now");
  world.Run(0.4);
  EXPECT_EQ(heard, "now");
  world.Run(0.2);
  EXPECT_EQ(heard, "now later");
}

TEST(ThreadPool, EndsAllItsTasksBeforeItself) {
  std::atomic<int> ended = 0;
  ZMBaseThreadPool pool(3);
  for (int i = 0; i < 50; ++i) {
    pool.QueueTask([&, i] {
      if (i == 7) throw std::runtime_error("one that fails");
      ++ended;
    });
  }
  // Returns only after the queued tasks have run: 50 less the one that throws leaves 49. Queueing
  // afterwards is a logic_error.
  pool.Dispose();
  EXPECT_EQ(ended, 49);
  EXPECT_THROW(pool.QueueTask([] {}), std::logic_error);
}

}  // namespace
}  // namespace ZM::Base
