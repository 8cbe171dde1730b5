#include "engine/routine/Task.h"

#include "engine/scene/World.h"

#include <chrono>
#include <map>
#include <thread>
#include <unordered_set>
#include <utility>
#include <vector>

namespace engine {
namespace detail {
namespace {

/// The coroutine frames of running tasks. The remaining ones are destroyed at the end of the run.
struct TaskFrames {
  std::map<std::uint64_t, std::coroutine_handle<>> frames;
  std::uint64_t last = 0;
  ~TaskFrames() {
    while (!frames.empty()) frames.extract(frames.begin()).mapped().destroy();
  }
};

/// Waits of Pause.
struct Pauses {
  struct Entry {
    double until;
    std::int64_t askedIn;
    TaskSource<> source;
  };
  std::vector<Entry> entries;

  Pauses() {
    World::Get().AddToPhase(Phase::Tweens, nullptr, [this] { Step(); });
  }
  void Step() {
    std::vector<TaskSource<>> over;
    std::erase_if(entries, [&over](const Entry& entry) {
      if (entry.until > Time::Now() || entry.askedIn >= Time::Frame()) return false;
      over.push_back(entry.source);
      return true;
    });
    for (const TaskSource<>& source : over) source.Finish();
  }
};

}  // namespace

/// The tasks with waiting callbacks. A callback may keep the task alive that it waits for, so the remaining callbacks
/// are destroyed here at the end of the run.
struct WaitingTasks {
  std::unordered_set<TaskState*> states;
  ~WaitingTasks() {
    std::vector<std::vector<std::function<void()>>> left;  // destroyed after all states are cleared
    for (TaskState* state : states) left.push_back(std::exchange(state->doneCalls, {}));
  }
};

std::uint64_t KeepTaskFrame(std::coroutine_handle<> frame) {
  auto& all = World::Get().Part<TaskFrames>();
  all.frames[++all.last] = frame;
  return all.last;
}
void DropTaskFrame(std::uint64_t number) { World::Get().Part<TaskFrames>().frames.erase(number); }
void EndTaskFrame(std::uint64_t number) {
  if (auto ended = World::Get().Part<TaskFrames>().frames.extract(number)) ended.mapped().destroy();
}

TaskState::~TaskState() {
  if (!doneCalls.empty()) World::Get().Part<WaitingTasks>().states.erase(this);
  if (!error || told || cancelled) return;
  try {
    std::rethrow_exception(error);
  } catch (...) {
    ReportError(nullptr);
  }
}

void TaskState::WhenDone(std::function<void()> call) {
  if (done) {
    MainThread::Post(std::move(call));
  } else {
    if (doneCalls.empty()) World::Get().Part<WaitingTasks>().states.insert(this);
    doneCalls.push_back(std::move(call));
  }
}

void TaskState::Finish() {
  done = true;
  cancelCalls.clear();
  if (!doneCalls.empty()) World::Get().Part<WaitingTasks>().states.erase(this);
  for (auto& call : std::exchange(doneCalls, {})) MainThread::Post(std::move(call));
}

void TaskState::Fail(std::exception_ptr with) {
  if (done) return;
  error = std::move(with);
  Finish();
}

void TaskState::Cancel() {
  if (done) return;
  cancelled = true;
  const auto calls = std::exchange(cancelCalls, {});
  Fail(std::make_exception_ptr(Cancelled()));
  for (const auto& call : calls) call();
}

void TaskState::Wait() {
  while (!done) {
    World::Get().DeliverAnswers();
    if (!done) std::this_thread::sleep_for(std::chrono::microseconds(200));
  }
}

}  // namespace detail

Task<> Pause(double seconds) {
  TaskSource<> source;
  World::Get().Part<detail::Pauses>().entries.push_back({Time::Now() + seconds, Time::Frame(), source});
  return source.GetTask();
}

}  // namespace engine
