/*
 * Owns coroutine frames and links routines that await each other into a chain. The outermost one
 * is the root, and its leaf is the innermost one, which the scheduler resumes. Awaiting a routine
 * moves the leaf inwards and runs the child at once; the child's end moves the leaf back to its
 * parent. The waits further down only hand the routine to one of the scheduler's queues.
 */
#include "engine/routine/Routine.h"

#include "engine/routine/RoutineScheduler.h"
#include "engine/scene/World.h"

namespace engine {

using detail::RoutineQueue;
using Promise = Routine::promise_type;

Routine::Routine(Handle built) : handle(built) { handle.promise().holder = this; }

// The scheduler destroys frames through the promise's holder and clears the handle there. If a
// move didn't update that pointer, the new owner would destroy the frame a second time.
Routine::Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {
  if (handle) handle.promise().holder = this;
}

Routine::~Routine() {
  if (handle) handle.destroy();
}

Routine&& Routine::SteeredBy(Steering& steering) && {
  steering.cutOff = !handle;
  if (handle) handle.promise().steering = &steering;
  return std::move(*this);
}

// `before` points to the pointer that leads to this link, either the list's head or the previous
// link's `next`, so Leave needs no search.
void detail::RoutineLinks::Join(RoutineLinks*& list) {
  next = list;
  before = &list;
  if (next) next->before = &next;
  list = this;
}

void detail::RoutineLinks::Leave() {
  if (!before) return;
  *before = next;
  if (next) next->before = before;
  before = nullptr;
}

void Promise::Init(Component* methodOf) {
  hostLinks.routine = authorLinks.routine = this;
  if (methodOf) authorLinks.Join(methodOf->authored);
}

Promise::~promise_type() {
  hostLinks.Leave();
  authorLinks.Leave();
}

std::coroutine_handle<> Promise::Final::await_suspend(Handle ended) noexcept {
  Promise& child = ended.promise();
  // A root has no routine to return to. Control goes back to RoutineScheduler::Resume, which sees
  // `over` and destroys the frame.
  if (!child.parent) {
    child.over = true;
    return std::noop_coroutine();
  }
  child.root->leaf = child.parent;
  return Handle::from_promise(*child.parent);
}

std::coroutine_handle<> Routine::Awaiter::await_suspend(Handle parent) {
  Promise& awaiting = parent.promise();
  Promise& inner = child.handle.promise();
  inner.parent = &awaiting;
  inner.root = awaiting.root;
  if (inner.steering) inner.root->steered = true;
  awaiting.root->leaf = &inner;
  return child.handle;
}

void Routine::Awaiter::await_resume() {
  // It has no handle if it was stopped because the component that it belongs to was destroyed or deactivated.
  if (child.handle && child.handle.promise().error) std::rethrow_exception(child.handle.promise().error);
}

void RoutineHandle::Stop() {
  if (routine) World::Get().routines.Stop(*routine);
}

void DelayedCall::Cancel() {
  if (id && World::IsRunning()) World::Get().routines.Cancel(id);
}
bool DelayedCall::IsWaiting() const { return id && World::IsRunning() && World::Get().routines.IsWaiting(id); }

// The deadline is absolute: Frames(3) called in frame 10 waits until frame 13.
QueueWait Frames(int count) { return {RoutineQueue::Frames, static_cast<double>(Time::Frame()) + count}; }
QueueWait Seconds(double gameTime) { return {RoutineQueue::Game, Time::Now() + gameTime}; }
QueueWait RealSeconds(double seconds) { return {RoutineQueue::Real, Time::Real() + seconds}; }
QueueWait EndOfFrame() { return {RoutineQueue::EndOfFrame, 0}; }

void NextFrameWait::await_suspend(Routine::Handle routine) const {
  RoutineScheduler::Current().WaitForFrame(routine.promise());
}
void QueueWait::await_suspend(Routine::Handle routine) const {
  World::Get().routines.Wait(routine.promise(), queue, until);
}
void WaitPolled(Routine::Handle routine, detail::PolledWait& wait) {
  World::Get().routines.WaitPolled(routine.promise(), wait);
}

}  // namespace engine
