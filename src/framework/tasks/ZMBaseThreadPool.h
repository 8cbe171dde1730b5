#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace ZM::Base {

/// A few threads of its own for work that must not share the engine's workers. Tasks start in the order in which they
/// were queued, each on the thread that has been free for longest.
class ZMBaseThreadPool {
 public:
  explicit ZMBaseThreadPool(int size);
  ~ZMBaseThreadPool() { Dispose(); }

  /// Throws once the pool is being disposed of.
  void QueueTask(std::function<void()> action);
  /// Waits for all tasks, and then ends the threads.
  void Dispose();

 private:
  void Work(int index);

  std::mutex mutex;
  std::condition_variable changed;
  std::deque<int> freeWorkers;
  std::deque<std::function<void()>> tasks;
  bool disallowAdd = false;
  bool disposed = false;
  std::vector<std::thread> threads;
};

}  // namespace ZM::Base
