/*
 * Runs queued tasks on a fixed set of threads. One mutex guards both queues and the flags, and one
 * condition variable announces their changes. A worker sleeps until it is first in freeWorkers and
 * a task is waiting, or until the pool is disposed of.
 */
#include "framework/tasks/ZMBaseThreadPool.h"

#include "engine/base/Owner.h"

#include <pthread.h>

#include <stdexcept>

namespace ZM::Base {

ZMBaseThreadPool::ZMBaseThreadPool(int size) {
  // Filled before any thread starts, because Work calls front() and relies on a waiting worker
  // being in the list.
  for (int i = 0; i < size; ++i) freeWorkers.push_back(i);
  for (int i = 0; i < size; ++i) {
    threads.emplace_back([this, i] { Work(i); });
    pthread_setname_np(threads.back().native_handle(), ("Worker " + std::to_string(i)).c_str());
  }
}

void ZMBaseThreadPool::QueueTask(std::function<void()> action) {
  const std::lock_guard lock(mutex);
  if (disposed) throw std::logic_error("This ThreadPool instance has already been disposed");
  if (disallowAdd) {
    throw std::logic_error("This ThreadPool instance is in the process of being disposed, can't add anymore");
  }
  tasks.push_back(std::move(action));
  changed.notify_all();
}

void ZMBaseThreadPool::Work(int index) {
  std::unique_lock lock(mutex);
  for (;;) {
    changed.wait(lock, [&] { return disposed || (!tasks.empty() && freeWorkers.front() == index); });
    if (disposed) return;
    std::function<void()> task = std::move(tasks.front());
    tasks.pop_front();
    freeWorkers.pop_front();
    // Wakes the worker that is now first, and Dispose, which waits for an empty queue.
    changed.notify_all();
    lock.unlock();
    try {
      task();
    } catch (...) {
      engine::ReportError(nullptr);
    }
    // Destroys what the task captured before the mutex is taken again.
    task = nullptr;
    lock.lock();
    freeWorkers.push_back(index);
  }
}

void ZMBaseThreadPool::Dispose() {
  {
    std::unique_lock lock(mutex);
    if (std::exchange(disallowAdd, true)) return;
    changed.wait(lock, [this] { return tasks.empty(); });
    disposed = true;
    changed.notify_all();
  }
  // Joined without the mutex, which workers need to finish their tasks and see disposed.
  for (std::thread& thread : threads) thread.join();
}

}  // namespace ZM::Base
