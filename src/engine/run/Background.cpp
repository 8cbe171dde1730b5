#include "engine/run/Background.h"

#include "engine/scene/World.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace engine::detail {
namespace {

struct Pool {
  std::mutex mutex;
  std::condition_variable wake;
  struct Job {
    std::function<void()> work;
    World::Pending pending;
  };
  std::deque<Job> waiting;

  Pool() {
    const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, 4u);
    for (unsigned i = 0; i < count; ++i) std::thread([this] { Work(); }).detach();
  }
  void Work() {
    for (;;) {
      std::unique_lock lock(mutex);
      wake.wait(lock, [this] { return !waiting.empty(); });
      const Job job = std::move(waiting.front());
      waiting.pop_front();
      lock.unlock();
      job.work();
    }
  }
};

}  // namespace

void QueueWork(std::function<void()> work) {
  // Never destroyed: its threads end with the program.
  static auto* pool = new Pool;
  {
    std::lock_guard lock(pool->mutex);
    pool->waiting.push_back({std::move(work), World::Pending("a worker")});
  }
  pool->wake.notify_one();
}

}  // namespace engine::detail
