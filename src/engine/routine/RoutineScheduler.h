#pragma once

#include "engine/base/Callback.h"
#include "engine/routine/Routine.h"

#include <array>
#include <vector>

namespace engine {

/// Resumes routines when their waits are over, and makes the delayed calls. A waiting routine costs
/// nothing but its memory. One belongs to each World.
class RoutineScheduler {
 public:
  RoutineScheduler();
  ~RoutineScheduler();

  RoutineHandle Start(Routine routine, Component& host);
  void Stop(Routine::promise_type& started);
  /// Stops all routines that run on a component; with `authored`, also its methods that run on other components.
  void StopAllOf(Component& component, bool authored);

  void Wait(Routine::promise_type& routine, detail::RoutineQueue queue, double until);
  void WaitPolled(Routine::promise_type& routine, detail::PolledWait& wait);

  DelayedCall CallAfter(double seconds, Component& host, Callback<> call);
  void Cancel(std::uint64_t call);
  void CancelCallsOf(const Component& host);
  bool IsWaiting(std::uint64_t call) const;

  /// The scheduler of the running World.
  static RoutineScheduler& Current();
  void WaitForFrame(Routine::promise_type& routine);

  /// Called at the start of a frame: from now on "the next frame" is the one after it.
  void BeginFrame() { odd = !odd; }
  /// Resumes routines whose wait for time, frames or a condition is over, then makes the delayed calls that are due.
  void RunFrame();
  void RunEndOfFrame();

 private:
  friend class Routine::promise_type;
  struct Timer {
    double due;
    std::uint64_t order;
    Routine::promise_type* routine;
  };
  struct Call {
    double due;
    std::uint64_t id;
    std::int64_t askedIn;  // frame
    Ref<Component> host;
    Callback<> call;
    static bool Later(const Call& a, const Call& b) { return a.due != b.due ? a.due > b.due : a.id > b.id; }
  };

  std::vector<Routine::promise_type*>& List(detail::RoutineQueue queue);
  std::vector<Timer>& Heap(detail::RoutineQueue queue);
  static void Place(std::vector<Timer>& heap, std::size_t at, Timer timer);
  static void SiftUp(std::vector<Timer>& heap, std::size_t at, Timer timer);
  static void SiftDown(std::vector<Timer>& heap, std::size_t at, Timer timer);
  static void RemoveAt(std::vector<Timer>& heap, std::size_t at);

  void LeaveQueue(Routine::promise_type& root);
  void Resume(Routine::promise_type& root);
  bool MayGoOn(Routine::promise_type& root);  // false while a Steering holds the routine back
  void Cut(Routine::promise_type& part);
  void CutNow(Routine::promise_type& part);
  void Finish(Routine::promise_type& root);
  void ResumeList(std::vector<Routine::promise_type*>& list);
  void ResumeDue(std::vector<Timer>& heap, double now);
  void MakeCalls();

  std::array<std::vector<Routine::promise_type*>, 2> next;  // routines that began to wait in even and in odd frames
  bool odd = false;
  std::vector<Routine::promise_type*> endOfFrame, polled;
  std::array<std::vector<Timer>, 3> timers;  // game time, real time, frames
  std::vector<Call> calls;
  std::uint64_t lastOrder = 0;
  std::uint64_t lastCall = 0;
};

}  // namespace engine
