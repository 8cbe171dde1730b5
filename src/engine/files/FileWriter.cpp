#include "engine/files/FileWriter.h"

#include "engine/files/Files.h"

#include <deque>
#include <mutex>

namespace engine {
namespace {

struct Queue {
  struct Job {
    std::filesystem::path file;
    std::function<std::string()> make;
    TaskSource<bool> written;
  };
  std::mutex pen;  // held by who writes
  std::mutex mutex;
  std::deque<Job> jobs;
  bool served = false;  // a worker will come for them

  std::optional<Job> Next() {
    const std::lock_guard lock(mutex);
    served = !jobs.empty();
    if (!served) return std::nullopt;
    Job job = std::move(jobs.front());
    jobs.pop_front();
    return job;
  }
};

// Never destroyed: a worker may end after the program's last line.
Queue& TheQueue() {
  static auto* queue = new Queue;
  return *queue;
}

}  // namespace

Task<bool> FileWriter::Write(std::filesystem::path file, std::string content) {
  return Write(std::move(file), [content = std::move(content)]() mutable { return std::move(content); });
}

Task<bool> FileWriter::Write(std::filesystem::path file, std::function<std::string()> make) {
  Queue& queue = TheQueue();
  const std::lock_guard lock(queue.mutex);
  queue.jobs.push_back({std::move(file), std::move(make), {}});
  if (!std::exchange(queue.served, true)) detail::QueueWork(Finish);
  return queue.jobs.back().written.GetTask();
}

void FileWriter::Finish() {
  Queue& queue = TheQueue();
  const std::lock_guard lock(queue.pen);
  while (std::optional<Queue::Job> job = queue.Next()) {
    bool good = false;
    Guarded(nullptr, [&] { good = Files::Write(job->file, job->make()); });
    MainThread::Post([written = std::move(job->written), good] { written.Finish(good); });
  }
}

}  // namespace engine
