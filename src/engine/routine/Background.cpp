/*
 * Runs queued functions on up to eight detached threads. QueueWork adds a job and starts a thread
 * if too few are free; the threads take jobs from the front of the queue. One mutex guards the
 * queue and both counters, and FinishWork waits, within its time limit, until nothing is queued or
 * running.
 */
#include "engine/routine/Background.h"

#include "engine/scene/World.h"

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>

namespace engine::detail {
namespace {

struct Pool {
  std::mutex mutex;
  std::condition_variable wake, idle;
  struct Job {
    std::function<void()> work;
    World::Pending pending;
  };
  std::deque<Job> waiting;
  unsigned threads = 0, busy = 0;

  /// Starts another thread if none is free, up to eight.
  void Grow() {
    // With two threads, one of them busy, a single waiting job is left to the free one; a second
    // waiting job starts a third thread.
    if (threads == 8 || waiting.size() <= threads - busy) return;
    ++threads;
    std::thread([this] { Work(); }).detach();
  }
  void Work() {
    std::unique_lock lock(mutex);
    for (;;) {
      wake.wait(lock, [this] { return !waiting.empty(); });
      // An optional, so that the work's captures and the pending marker are destroyed outside the
      // lock and before busy falls.
      std::optional<Job> job = std::move(waiting.front());
      waiting.pop_front();
      ++busy;
      lock.unlock();
      job->work();
      job.reset();
      lock.lock();
      --busy;
      idle.notify_all();
    }
  }
};

Pool& ThePool() {
  // Never destroyed, because its threads run until the program ends.
  static auto* pool = new Pool;
  return *pool;
}

}  // namespace

void QueueWork(std::function<void()> work) {
  Pool& pool = ThePool();
  {
    std::lock_guard lock(pool.mutex);
    pool.waiting.push_back({std::move(work), World::Pending("a worker")});
    pool.Grow();
  }
  pool.wake.notify_one();
}

void FinishWork() {
  constexpr std::chrono::seconds kPatience(5);  // don't hang when the application closes
  Pool& pool = ThePool();
  std::unique_lock lock(pool.mutex);
  pool.idle.wait_for(lock, kPatience, [&pool] { return pool.waiting.empty() && pool.busy == 0; });
}

}  // namespace engine::detail
