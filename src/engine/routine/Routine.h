#pragma once

#include "engine/base/Owner.h"
#include "engine/base/Ref.h"
#include "engine/scene/Time.h"

#include <coroutine>
#include <cstdint>
#include <exception>
#include <type_traits>
#include <utility>

namespace engine {

class Component;
class RoutineScheduler;

/// Lets other code control a routine from outside. It is checked each time before the routine continues after a wait.
struct Steering {
  bool paused = false;  // it doesn't continue for now
  bool ended = false;   // it is stopped
  bool cutOff = false;  // set by the routine: it was stopped because its component was destroyed or deactivated
};

/// A function that takes several frames: a method of a component that waits with co_await.
///
///     Routine HintFinger::Pulse() {
///       co_await Seconds(delay);
///       while (target) { Flash(); co_await Seconds(2); }
///     }
///
/// Calling it only creates it; Start(Pulse()) runs it on this component, host.Start(Pulse()) on another. `co_await
/// Other()` runs another routine to its end inside this one. Parameters must be passed by value, because a routine
/// outlives the call that created it; the compiler checks this.
class [[nodiscard]] Routine {
 public:
  class promise_type;
  using Handle = std::coroutine_handle<promise_type>;

  explicit Routine(Handle built);
  Routine(Routine&& other) noexcept;
  Routine& operator=(Routine&&) = delete;
  ~Routine();

  struct Awaiter;
  Awaiter operator co_await() &&;
  /// `co_await Pulse().SteeredBy(steering)` continues when Pulse has finished or was stopped. The steering must
  /// outlive it.
  Routine&& SteeredBy(Steering& steering) &&;

 private:
  friend class RoutineScheduler;
  friend class promise_type;
  Handle handle;
};

namespace detail {

enum class RoutineQueue : std::uint8_t { None, NextEven, NextOdd, Game, Real, Frames, EndOfFrame, Polled };

/// A link of a component's list of routines.
struct RoutineLinks {
  Routine::promise_type* routine = nullptr;
  RoutineLinks* next = nullptr;
  RoutineLinks** before = nullptr;

  void Join(RoutineLinks*& list);
  void Leave();
};

/// A wait that is checked once a frame.
struct PolledWait {
  virtual bool Over() = 0;

 protected:
  ~PolledWait() = default;
};

/// Whether a routine's first parameter is the component whose method it is. A lambda has no complete
/// type yet where this is asked; its captures would be gone after the first wait, so it is refused.
template <class T>
constexpr bool IsComponent() {
  if constexpr (requires { sizeof(std::remove_cvref_t<T>); }) {
    return std::is_base_of_v<Component, std::remove_cvref_t<T>>;
  } else {
    return false;
  }
}

}  // namespace detail

class Routine::promise_type final : public Owner {
 public:
  promise_type() { Init(nullptr); }
  template <class First, class... Rest>
  explicit promise_type(First& first, Rest&...) {
    if constexpr (detail::IsComponent<First>()) {
      Init(const_cast<std::remove_const_t<First>*>(&first));
    } else {
      Init(nullptr);
    }
  }
  ~promise_type() override;

  Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
  std::suspend_always initial_suspend() noexcept { return {}; }
  struct Final {
    bool await_ready() noexcept { return false; }
    std::coroutine_handle<> await_suspend(Handle ended) noexcept;
    void await_resume() noexcept {}
  };
  Final final_suspend() noexcept { return {}; }
  void return_void() {}
  void unhandled_exception() { error = std::current_exception(); }

 private:
  friend class Routine;
  friend struct Routine::Awaiter;
  friend class engine::RoutineScheduler;

  void Init(Component* methodOf);

  // The fields that every step needs come first, because thousands of routines may step in a frame.
  promise_type* root = this;  // the outermost routine: the one that was started
  promise_type* leaf = this;  // the innermost awaited routine, which is waiting now
  std::uint32_t slot = 0;     // its place in the queue
  detail::RoutineQueue queue = detail::RoutineQueue::None;
  bool stepping = false;
  bool over = false;               // reached its end
  bool cut = false;                // ends as soon as its running step waits
  bool anyCut = false;             // this routine or one that it awaits is cut
  bool steered = false;            // this routine or one that it awaits has a Steering
  promise_type* parent = nullptr;  // the routine that awaits this one
  Routine* holder = nullptr;       // the object that owns it: until it is started, or in the parent's frame
  Component* host = nullptr;
  detail::PolledWait* polled = nullptr;
  Steering* steering = nullptr;
  std::exception_ptr error;
  detail::RoutineLinks hostLinks;
  detail::RoutineLinks authorLinks;
};

struct Routine::Awaiter {
  explicit Awaiter(Routine&& routine) : child(std::move(routine)) {}
  bool await_ready() const noexcept { return !child.handle; }
  std::coroutine_handle<> await_suspend(Handle parent);
  void await_resume();
  Routine child;
};
inline Routine::Awaiter Routine::operator co_await() && { return Awaiter(std::move(*this)); }

/// A running routine. It may be empty, and stopping one that has finished does nothing.
class RoutineHandle {
 public:
  RoutineHandle() = default;
  bool IsRunning() const { return static_cast<bool>(routine); }
  explicit operator bool() const { return IsRunning(); }
  /// Its code doesn't continue after the current step.
  void Stop();

  /// co_await handle: waits until it has finished.
  auto operator co_await() const;

 private:
  friend class RoutineScheduler;
  explicit RoutineHandle(Routine::promise_type& started) : routine(&started) {}
  Ref<Routine::promise_type> routine;
};

/// A call scheduled with Component::CallAfter.
class DelayedCall {
 public:
  DelayedCall() = default;
  explicit DelayedCall(std::uint64_t number) : id(number) {}
  void Cancel();
  bool IsWaiting() const;

 private:
  std::uint64_t id = 0;
};

// What a routine can wait for. A wait of 0 s, 0 frames or less ends in the next frame.

struct QueueWait {
  detail::RoutineQueue queue;
  double until;
  bool await_ready() const noexcept { return false; }
  void await_suspend(Routine::Handle routine) const;
  void await_resume() const noexcept {}
};
struct NextFrameWait {
  bool await_ready() const noexcept { return false; }
  void await_suspend(Routine::Handle routine) const;
  void await_resume() const noexcept {}
};
inline NextFrameWait NextFrame() { return {}; }
QueueWait Frames(int count);
QueueWait Seconds(double gameTime);
QueueWait RealSeconds(double seconds);
/// Continues after the frame was drawn.
QueueWait EndOfFrame();

template <class F>
struct ConditionWait final : detail::PolledWait {
  explicit ConditionWait(F test) : condition(std::move(test)) {}
  bool Over() override { return condition(); }
  bool await_ready() { return condition(); }
  void await_suspend(Routine::Handle routine);
  void await_resume() const noexcept {}
  F condition;
};
void WaitPolled(Routine::Handle routine, detail::PolledWait& wait);
template <class F>
void ConditionWait<F>::await_suspend(Routine::Handle routine) {
  WaitPolled(routine, *this);
}
/// Continues at once if the condition is already true; otherwise it is tested once a frame.
template <class F>
ConditionWait<F> Until(F condition) {
  return ConditionWait<F>(std::move(condition));
}
/// Waits for the condition, but at most so many seconds of this clock. Returns whether the condition became true.
///
///     if (!co_await Until([this] { return stored; }, 5)) log::Error("…");
template <class F>
struct TimedWait final : detail::PolledWait {
  TimedWait(F test, double seconds, double (*time)())
      : condition(std::move(test)), clock(time), end(time() + seconds) {}
  bool Over() override { return (came = condition()) || clock() >= end; }
  bool await_ready() { return Over(); }
  void await_suspend(Routine::Handle routine) { WaitPolled(routine, *this); }
  bool await_resume() const noexcept { return came; }
  F condition;
  double (*clock)();
  double end;
  bool came = false;
};
template <class F>
TimedWait<F> Until(F condition, double seconds, double (*clock)() = &Time::Now) {
  return {std::move(condition), seconds, clock};
}
template <class F>
auto While(F condition) {
  return Until([test = std::move(condition)]() mutable { return !test(); });
}

inline auto RoutineHandle::operator co_await() const {
  return Until([handle = *this] { return !handle.IsRunning(); });
}

}  // namespace engine

/// The allowed forms of a routine: a method of a component, or a function whose parameters are passed by value.
template <class... Args>
struct std::coroutine_traits<engine::Routine, Args...> {
  template <class First, class... Rest>
  static constexpr bool Allowed() {
    return (!std::is_reference_v<First> || engine::detail::IsComponent<First>()) && (!std::is_reference_v<Rest> && ...);
  }
  static constexpr bool AllAllowed() {
    if constexpr (sizeof...(Args) == 0) {
      return true;
    } else {
      return Allowed<Args...>();
    }
  }
  static_assert(AllAllowed(), "a routine is a method of a component, and its parameters go by value");
  using promise_type = engine::Routine::promise_type;
};
