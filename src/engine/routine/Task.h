#pragma once

#include "engine/base/Callback.h"
#include "engine/base/MainThread.h"
#include "engine/routine/Routine.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <utility>
#include <variant>
#include <vector>

namespace engine {

/// Thrown into the code that awaits a cancelled task.
class Cancelled : public std::runtime_error {
 public:
  Cancelled() : std::runtime_error("cancelled") {}
};

namespace detail {

/// The state shared by a task and everything that waits for it. Main thread only.
class TaskState {
 public:
  ~TaskState();

  bool IsDone() const { return done; }
  bool IsCancelled() const { return cancelled; }
  void Cancel();
  /// Called between frames after the task has finished.
  void WhenDone(std::function<void()> call);
  /// Called at once if the task is cancelled while it is running, to stop the work behind it.
  void WhenCancelled(std::function<void()> call) { cancelCalls.push_back(std::move(call)); }
  void Fail(std::exception_ptr with);
  void Rethrow() {
    told = true;
    if (error) std::rethrow_exception(error);
  }
  std::exception_ptr Error() {
    told = true;
    return error;
  }
  void Wait();

 protected:
  void Finish();

 private:
  friend struct WaitingTasks;
  std::vector<std::function<void()>> doneCalls, cancelCalls;
  std::exception_ptr error;
  bool done = false, cancelled = false, told = false;
};

template <class T>
struct TaskResult final : TaskState {
  std::optional<T> value;
  void Set(T result) {
    if (IsDone()) return;
    value = std::move(result);
    Finish();
  }
  T& Take() {
    Rethrow();
    return *value;
  }
};
template <>
struct TaskResult<void> final : TaskState {
  void Set() {
    if (!IsDone()) Finish();
  }
  void Take() { Rethrow(); }
};

template <class T>
struct TaskPromise;

}  // namespace detail

/// Asynchronous work without an owner, which ends with a result or an error. It starts when it is called, runs on the
/// main thread, and can be awaited by routines and other tasks. Errors that nobody handles are logged.
///
///     Task<std::string> Greeting() { co_return "你好, " + co_await AskName(); }
template <class T = void>
class [[nodiscard]] Task {
 public:
  using promise_type = detail::TaskPromise<T>;
  using State = detail::TaskResult<T>;

  Task() = default;
  explicit Task(std::shared_ptr<State> of) : state(std::move(of)) {}

  explicit operator bool() const { return state != nullptr; }
  bool IsDone() const { return state && state->IsDone(); }
  bool IsCancelled() const { return state && state->IsCancelled(); }
  /// Requests its end; code that awaits it gets a Cancelled exception.
  void Cancel() const {
    if (state) state->Cancel();
  }
  /// Lets it run without waiting for it.
  void Forget() const {}
  /// The result. Throws the task's error, or an error if it hasn't finished yet.
  decltype(auto) Result() const {
    if (!IsDone()) throw std::logic_error("the task isn't done yet");
    return state->Take();
  }
  std::exception_ptr Error() const { return IsDone() ? state->Error() : nullptr; }
  /// Blocks the program until it has finished, while other results are still processed. Only for the few blocking
  /// loads.
  decltype(auto) Wait() const {
    state->Wait();
    return state->Take();
  }
  /// Calls back, between frames, when it has finished with a result or an error, or was cancelled.
  void Then(Callback<> call) const {
    state->WhenDone([call = std::move(call)] { call(); });
  }

  // co_await, in a routine or in another task.
  struct Awaiter final : detail::PolledWait {
    explicit Awaiter(std::shared_ptr<State> of) : state(std::move(of)) {}
    bool Over() override { return state->IsDone(); }
    bool await_ready() const { return state->IsDone(); }
    void await_suspend(Routine::Handle routine) { WaitPolled(routine, *this); }
    template <class Other>
    void await_suspend(std::coroutine_handle<detail::TaskPromise<Other>> task) {
      // A task that was cancelled while it waited doesn't continue.
      state->WhenDone([task, waiting = std::weak_ptr(task.promise().state)] {
        if (const auto still = waiting.lock(); still && !still->IsDone()) task.resume();
      });
    }
    [[nodiscard]] decltype(auto) await_resume() { return state->Take(); }
    std::shared_ptr<State> state;
  };
  Awaiter operator co_await() const { return Awaiter(state); }

 private:
  std::shared_ptr<State> state;
};

/// Creates a task whose result is set by other code, such as a request, a worker thread or a child's answer.
template <class T = void>
class TaskSource {
 public:
  Task<T> GetTask() const { return Task<T>(state); }
  template <class... V>
  void Finish(V&&... value) const {
    state->Set(std::forward<V>(value)...);
  }
  void Fail(const std::string& why) const { state->Fail(std::make_exception_ptr(std::runtime_error(why))); }
  void Fail(std::exception_ptr error) const { state->Fail(std::move(error)); }
  bool IsCancelled() const { return state->IsCancelled(); }

 private:
  std::shared_ptr<detail::TaskResult<T>> state = std::make_shared<detail::TaskResult<T>>();
};

/// Waits inside a task, in game time. `co_await Pause(0)` continues in the next frame.
Task<> Pause(double seconds);

/// Runs work on another thread, as a task.
template <class Work>
auto InBackground(Work work) -> Task<decltype(work())>;

namespace detail {

std::uint64_t KeepTaskFrame(std::coroutine_handle<> frame);
void DropTaskFrame(std::uint64_t number);
/// Ends a task's code where it waits. Between frames all of them wait.
void EndTaskFrame(std::uint64_t number);
void QueueWork(std::function<void()> work);

template <class T>
struct TaskPromiseBase {
  std::shared_ptr<TaskResult<T>> state = std::make_shared<TaskResult<T>>();

  Task<T> get_return_object() {
    number = KeepTaskFrame(std::coroutine_handle<TaskPromise<T>>::from_promise(static_cast<TaskPromise<T>&>(*this)));
    state->WhenCancelled([frame = number] { MainThread::Post([frame] { EndTaskFrame(frame); }); });
    return Task<T>(state);
  }
  std::suspend_never initial_suspend() noexcept { return {}; }
  std::suspend_never final_suspend() noexcept {
    DropTaskFrame(number);
    return {};
  }
  void unhandled_exception() { state->Fail(std::current_exception()); }

 private:
  std::uint64_t number = 0;
};
template <class T>
struct TaskPromise : TaskPromiseBase<T> {
  void return_value(T value) { this->state->Set(std::move(value)); }
};
template <>
struct TaskPromise<void> : TaskPromiseBase<void> {
  void return_void() { state->Set(); }
};

}  // namespace detail

template <class Work>
auto InBackground(Work work) -> Task<decltype(work())> {
  using Result = decltype(work());
  TaskSource<Result> source;
  auto shared = std::make_shared<TaskSource<Result>>(source);
  detail::QueueWork([work = std::move(work), shared = std::move(shared)]() mutable {
    std::function<void()> answer;
    try {
      if constexpr (std::is_void_v<Result>) {
        work();
        answer = [shared] { shared->Finish(); };
      } else {
        answer = [shared, result = std::make_shared<Result>(work())] { shared->Finish(std::move(*result)); };
      }
    } catch (...) {
      answer = [shared, error = std::current_exception()] { shared->Fail(error); };
    }
    shared.reset();
    MainThread::Post(std::move(answer));
  });
  return source.GetTask();
}

}  // namespace engine
