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
    bool (*write)(const std::filesystem::path&, std::string_view);
    TaskSource<bool> written;
  };
  std::mutex pen;  // locked while a file is written
  std::mutex mutex;
  std::deque<Job> jobs;
  bool served = false;  // a worker has been started for the jobs

  std::optional<Job> Next() {
    const std::lock_guard lock(mutex);
    served = !jobs.empty();
    if (!served) return std::nullopt;
    Job job = std::move(jobs.front());
    jobs.pop_front();
    return job;
  }
};

// Never destroyed, because a worker may still use it at the program's end.
Queue& TheQueue() {
  static auto* queue = new Queue;
  return *queue;
}

Task<bool> Add(Queue::Job job) {
  Queue& queue = TheQueue();
  const std::lock_guard lock(queue.mutex);
  queue.jobs.push_back(std::move(job));
  if (!std::exchange(queue.served, true)) detail::QueueWork(FileWriter::Finish);
  return queue.jobs.back().written.GetTask();
}

}  // namespace

Task<bool> FileWriter::Write(std::filesystem::path file, std::string content) {
  return Write(std::move(file), [content = std::move(content)]() mutable { return std::move(content); });
}

Task<bool> FileWriter::Write(std::filesystem::path file, std::function<std::string()> make) {
  return Add({std::move(file), std::move(make), &Files::Write, {}});
}

Task<bool> FileWriter::Append(std::filesystem::path file, std::string text) {
  return Add({std::move(file), [text = std::move(text)]() mutable { return std::move(text); }, &Files::Append, {}});
}

void FileWriter::Finish() {
  Queue& queue = TheQueue();
  const std::lock_guard lock(queue.pen);
  while (std::optional<Queue::Job> job = queue.Next()) {
    bool good = false;
    Guarded(nullptr, [&] { good = job->write(job->file, job->make()); });
    MainThread::Post([written = std::move(job->written), good] { written.Finish(good); });
  }
}

}  // namespace engine
