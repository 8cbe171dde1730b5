#include "engine/base/MainThread.h"

#include "engine/base/Owner.h"

#include <algorithm>
#include <deque>
#include <iterator>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {
namespace {

struct Queue {
  std::mutex mutex;
  std::vector<std::function<void()>> waiting;
  std::deque<std::function<void()>> running;  // main thread only
  bool open = false;
  std::thread::id main;
};

// Never destroyed, because a worker may still use it at the program's end.
Queue& TheQueue() {
  static auto* queue = new Queue;
  return *queue;
}

}  // namespace

void MainThread::Post(std::function<void()> work) {
  Queue& queue = TheQueue();
  std::lock_guard lock(queue.mutex);
  if (queue.open) queue.waiting.push_back(std::move(work));
}

bool MainThread::IsThis() { return std::this_thread::get_id() == TheQueue().main; }

bool MainThread::HasWork() {
  Queue& queue = TheQueue();
  std::lock_guard lock(queue.mutex);
  return !queue.waiting.empty() || !queue.running.empty();
}

void MainThread::Run() {
  Queue& queue = TheQueue();
  {
    std::lock_guard lock(queue.mutex);
    std::ranges::move(queue.waiting, std::back_inserter(queue.running));
    queue.waiting.clear();
  }
  // A function may block until another one has run; then this function is called recursively.
  while (!queue.running.empty()) {
    const std::function<void()> work = std::move(queue.running.front());
    queue.running.pop_front();
    Guarded(nullptr, work);
  }
}

void MainThread::Begin() {
  Queue& queue = TheQueue();
  std::lock_guard lock(queue.mutex);
  queue.open = true;
  queue.main = std::this_thread::get_id();
}

void MainThread::End() {
  Queue& queue = TheQueue();
  std::vector<std::function<void()>> late;
  std::lock_guard lock(queue.mutex);
  queue.open = false;
  late.swap(queue.waiting);
  queue.running.clear();
}

}  // namespace engine
