/*
 * Decides when each started routine takes its next step. A root is in at most one queue, and
 * `queue` and `slot` tell where, so that it can be taken out without a search. RunFrame resumes
 * due timers, then the routines waiting for this frame, then those whose polled condition came
 * true, and finally makes delayed calls; RunEndOfFrame serves its own list. Each step goes through
 * Resume, which applies steering first and afterwards finishes or cuts the routine if needed. A
 * frame is never destroyed while its code is running.
 */
#include "engine/routine/RoutineScheduler.h"

#include "engine/base/Log.h"
#include "engine/routine/HearsRoutineErrors.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <cmath>

namespace engine {

using detail::RoutineQueue;
using Promise = Routine::promise_type;

namespace {
RoutineScheduler* current = nullptr;
}
RoutineScheduler::RoutineScheduler() { current = this; }
RoutineScheduler::~RoutineScheduler() { current = nullptr; }
RoutineScheduler& RoutineScheduler::Current() { return *current; }

// RunFrame walks the other list, next[!odd], so a routine that waits again during that walk isn't
// resumed twice in one frame.
void RoutineScheduler::WaitForFrame(Promise& routine) {
  Promise& root = *routine.root;
  auto& list = next[odd];
  root.queue = odd ? RoutineQueue::NextOdd : RoutineQueue::NextEven;
  root.slot = static_cast<std::uint32_t>(list.size());
  list.push_back(&root);
}

RoutineHandle RoutineScheduler::Start(Routine routine, Component& host) {
  if (!routine.handle) return {};
  if (!host.Object().IsActiveInScene() || host.IsDestroyed()) {
    log::Warning("{} is not active, so no routine was started on it", host.Label());
    return {};
  }
  // Taking the handle out keeps the parameter's destructor from destroying the frame, which from
  // here on belongs to the scheduler.
  Promise& root = std::exchange(routine.handle, nullptr).promise();
  root.holder = nullptr;
  root.host = &host;
  root.hostLinks.Join(host.hosted);
  // Made before the first step, because that step may already end the routine and destroy the
  // promise.
  const RoutineHandle started(root);
  Resume(root);
  return started;
}

bool RoutineScheduler::MayGoOn(Promise& root) {
  bool paused = false;
  Promise* ended = nullptr;
  // Goes from the innermost routine outwards, so the outermost ended one wins, and a pause inside
  // it no longer counts. If A awaits B and B awaits C, with C paused and B ended, B is destroyed
  // together with C and A continues at once. With C ended and B paused, only C is destroyed and B
  // keeps waiting.
  for (Promise* part = root.leaf; part; part = part->parent) {
    if (!part->steering) continue;
    if (part->steering->ended) {
      ended = part;
      paused = false;
    } else if (part->steering->paused) {
      paused = true;
    }
  }
  if (ended) {
    root.leaf = ended->parent;
    std::exchange(ended->holder->handle, nullptr).destroy();
  }
  if (paused) Wait(*root.leaf, RoutineQueue::NextEven, 0);
  return !paused;
}

void RoutineScheduler::Resume(Promise& root) {
  if (root.steered && !MayGoOn(root)) [[unlikely]]
    return;
  root.stepping = true;
  Routine::Handle::from_promise(*root.leaf).resume();
  root.stepping = false;
  if (root.over) return Finish(root);
  if (!root.anyCut) [[likely]]
    return;
  // Something was cut during the step, when its frame couldn't be destroyed. Cutting the outermost
  // marked routine also ends those inside it. None is found if the marked routine reached its end
  // in this step.
  Promise* outermost = nullptr;
  for (Promise* part = root.leaf; part; part = part->parent) {
    if (part->cut) outermost = part;
  }
  if (outermost) CutNow(*outermost);
}

void RoutineScheduler::Finish(Promise& root) {
  if (root.error) {
    try {
      std::rethrow_exception(root.error);
    } catch (...) {
      ReportError(root.host);
    }
  }
  // Copied out because the host is stored in the frame that the next line destroys. The component
  // is told last, when the routine is already gone.
  const Ref<Component> failed = root.error ? root.host : nullptr;
  Routine::Handle::from_promise(root).destroy();
  if (auto* hears = dynamic_cast<HearsRoutineErrors*>(failed.Get())) {
    Guarded(failed.Get(), [&] { hears->OnRoutineFailed(); });
  }
}

void RoutineScheduler::Stop(Promise& started) { Cut(started); }

void RoutineScheduler::Cut(Promise& part) {
  part.cut = part.root->anyCut = true;
  if (!part.root->stepping) CutNow(part);
}

void RoutineScheduler::CutNow(Promise& part) {
  Promise& root = *part.root;
  // This must come before a frame is destroyed: the queue points to the root, and a polled wait is
  // an object inside the waiting routine's frame.
  LeaveQueue(root);
  if (part.steering) part.steering->cutOff = true;
  if (&part == &root) {
    if (root.holder) root.holder->handle = nullptr;  // it was created but never started
    Routine::Handle::from_promise(root).destroy();
    return;
  }
  // Its component is destroyed. The routine that awaits it continues in the next frame.
  root.leaf = part.parent;
  root.anyCut = false;  // the outermost cut routine has ended all routines inside it
  // The holder lies in the parent's frame. Its empty handle tells Awaiter::await_resume that the
  // routine was stopped, and keeps the holder from destroying the frame again.
  std::exchange(part.holder->handle, nullptr).destroy();
  Wait(*root.leaf, RoutineQueue::NextEven, 0);
}

void RoutineScheduler::StopAllOf(Component& component, bool authored) {
  // Cutting routines changes the list, so they are collected first.
  const auto cutAll = [this](detail::RoutineLinks*& list) {
    // References rather than pointers, because cutting one routine also destroys those that it
    // awaits, which may be in this list too.
    std::vector<Ref<Promise>> all;
    for (detail::RoutineLinks* at = list; at; at = at->next) all.emplace_back(at->routine);
    for (const Ref<Promise>& one : all) {
      if (one) Cut(*one);
    }
  };
  if (component.hosted) cutAll(component.hosted);
  if (authored && component.authored) cutAll(component.authored);
}

std::vector<Promise*>& RoutineScheduler::List(RoutineQueue queue) {
  switch (queue) {
    case RoutineQueue::NextEven: return next[0];
    case RoutineQueue::NextOdd: return next[1];
    case RoutineQueue::EndOfFrame: return endOfFrame;
    default: return polled;
  }
}

std::vector<RoutineScheduler::Timer>& RoutineScheduler::Heap(RoutineQueue queue) {
  // Relies on Game, Real and Frames being consecutive in RoutineQueue; they give 0, 1 and 2, the
  // order that RunFrame uses.
  return timers[static_cast<std::size_t>(queue) - static_cast<std::size_t>(RoutineQueue::Game)];
}

void RoutineScheduler::Wait(Promise& routine, RoutineQueue queue, double until) {
  Promise& root = *routine.root;
  const double now = queue == RoutineQueue::Game     ? Time::Now()
                     : queue == RoutineQueue::Real   ? Time::Real()
                     : queue == RoutineQueue::Frames ? static_cast<double>(Time::Frame())
                                                     : 0;
  // Only a deadline in the future goes into a heap. One that is already reached becomes a wait for
  // the next frame; in the heap, ResumeDue would resume it again in the same loop, without end for
  // a routine that keeps waiting 0 s.
  if (queue >= RoutineQueue::Game && queue <= RoutineQueue::Frames && until > now) {
    root.queue = queue;
    auto& heap = Heap(queue);
    heap.emplace_back();
    // The new entry is only a gap that SiftUp fills. The running number lets routines with equal
    // deadlines continue in the order in which they began to wait.
    SiftUp(heap, heap.size() - 1, {until, ++lastOrder, &root});
    return;
  }
  if (queue != RoutineQueue::EndOfFrame) return WaitForFrame(root);
  root.queue = queue;
  root.slot = static_cast<std::uint32_t>(endOfFrame.size());
  endOfFrame.push_back(&root);
}

void RoutineScheduler::WaitPolled(Promise& routine, detail::PolledWait& wait) {
  Promise& root = *routine.root;
  root.queue = RoutineQueue::Polled;
  root.polled = &wait;
  root.slot = static_cast<std::uint32_t>(polled.size());
  polled.push_back(&root);
}

void RoutineScheduler::LeaveQueue(Promise& root) {
  const RoutineQueue queue = std::exchange(root.queue, RoutineQueue::None);
  if (queue == RoutineQueue::None) return;
  if (queue >= RoutineQueue::Game && queue <= RoutineQueue::Frames) {
    RemoveAt(Heap(queue), root.slot);
  } else {
    // The entry is emptied, not erased: erasing would shift the slots of the others, and the list
    // may be being walked just now.
    List(queue)[root.slot] = nullptr;
  }
}

// A heap in which each routine knows its index, so that a stopped one can be removed at once.
void RoutineScheduler::Place(std::vector<Timer>& heap, std::size_t at, Timer timer) {
  heap[at] = timer;
  timer.routine->slot = static_cast<std::uint32_t>(at);
}
namespace {
bool Earlier(const auto& a, const auto& b) { return a.due != b.due ? a.due < b.due : a.order < b.order; }
}  // namespace
void RoutineScheduler::SiftUp(std::vector<Timer>& heap, std::size_t at, Timer timer) {
  while (at > 0) {
    const std::size_t above = (at - 1) / 2;
    if (!Earlier(timer, heap[above])) break;
    Place(heap, at, heap[above]);
    at = above;
  }
  Place(heap, at, timer);
}
void RoutineScheduler::SiftDown(std::vector<Timer>& heap, std::size_t at, Timer timer) {
  for (;;) {
    std::size_t below = 2 * at + 1;
    if (below >= heap.size()) break;
    if (below + 1 < heap.size() && Earlier(heap[below + 1], heap[below])) ++below;
    if (!Earlier(heap[below], timer)) break;
    Place(heap, at, heap[below]);
    at = below;
  }
  Place(heap, at, timer);
}
void RoutineScheduler::RemoveAt(std::vector<Timer>& heap, std::size_t at) {
  const Timer last = heap.back();
  heap.pop_back();
  if (at == heap.size()) return;
  // The last timer may come from another branch, so it can belong above the gap as well as below.
  // From the deadlines 1, 10, 2, 11, 12, 3, removing the 11 puts the 3 under the 10, and it must
  // rise: 1, 3, 2, 10, 12.
  if (at > 0 && Earlier(last, heap[(at - 1) / 2])) {
    SiftUp(heap, at, last);
  } else {
    SiftDown(heap, at, last);
  }
}

void RoutineScheduler::ResumeDue(std::vector<Timer>& heap, double now) {
  // The front is read anew each time, because a step can add timers or remove others.
  while (!heap.empty() && heap.front().due <= now) {
    Promise& root = *heap.front().routine;
    LeaveQueue(root);
    Resume(root);
  }
}

void RoutineScheduler::ResumeList(std::vector<Promise*>& list) {
  for (std::size_t i = 0; i < list.size(); ++i) {
    Promise* root = list[i];
    if (!root) continue;
    root->queue = RoutineQueue::None;
    Resume(*root);
  }
  list.clear();
}

void RoutineScheduler::RunFrame() {
  ResumeDue(timers[0], Time::Now());
  ResumeDue(timers[1], Time::Real());
  ResumeDue(timers[2], static_cast<double>(Time::Frame()));
  ResumeList(next[!odd]);  // routines that began to wait in the last frame; new ones go to the other list

  // Routines that start polling during this loop are appended behind this count and are first
  // asked in the next frame.
  const std::size_t asked = polled.size();
  for (std::size_t i = 0; i < asked; ++i) {
    Promise* root = polled[i];
    if (!root) continue;
    bool over = true;
    try {
      over = root->polled->Over();
    } catch (...) {
      ReportError(root->host);  // the wait ends, or it would fail in every frame
    }
    // The condition may itself have stopped the routine, which empties its entry.
    if (!over || polled[i] != root) continue;
    polled[i] = nullptr;
    root->queue = RoutineQueue::None;
    Resume(*root);
  }
  std::erase(polled, nullptr);
  // Erasing the empty entries moved the others forward, and LeaveQueue needs their true index.
  for (std::size_t i = 0; i < polled.size(); ++i) polled[i]->slot = static_cast<std::uint32_t>(i);

  MakeCalls();
}

void RoutineScheduler::RunEndOfFrame() {
  const std::size_t count = endOfFrame.size();
  for (std::size_t i = 0; i < count; ++i) {
    Promise* root = std::exchange(endOfFrame[i], nullptr);
    if (!root) continue;
    root->queue = RoutineQueue::None;
    Resume(*root);
  }
  // Routines that start waiting during this phase continue in the next frame.
  endOfFrame.erase(endOfFrame.begin(), endOfFrame.begin() + static_cast<std::ptrdiff_t>(count));
  for (std::size_t i = 0; i < endOfFrame.size(); ++i) {
    if (endOfFrame[i]) endOfFrame[i]->slot = static_cast<std::uint32_t>(i);
  }
}

DelayedCall RoutineScheduler::CallAfter(double seconds, Component& host, Callback<> call) {
  // A negative delay counts as 0, so a call is never due before the moment it was asked for.
  calls.push_back({Time::Now() + std::max(seconds, 0.0), ++lastCall, Time::Frame(), &host, std::move(call)});
  std::push_heap(calls.begin(), calls.end(), Call::Later);
  return DelayedCall(lastCall);
}

void RoutineScheduler::Cancel(std::uint64_t id) {
  for (Call& call : calls) {
    // The entry stays, since taking it out of the middle would break the heap's order. IsWaiting
    // recognises it by its empty callback.
    if (call.id == id) call.call = nullptr;
  }
}

void RoutineScheduler::CancelCallsOf(const Component& host) {
  for (Call& call : calls) {
    if (call.host == &host) call.call = nullptr;
  }
}

bool RoutineScheduler::IsWaiting(std::uint64_t id) const {
  return std::any_of(calls.begin(), calls.end(), [id](const Call& call) { return call.id == id && call.call; });
}

void RoutineScheduler::MakeCalls() {
  const double now = Time::Now();
  // A call scheduled in this frame is made in the next frame at the earliest, even after 0 s. No call behind it in the
  // heap is due.
  while (!calls.empty() && calls.front().due <= now && calls.front().askedIn < Time::Frame()) {
    std::pop_heap(calls.begin(), calls.end(), Call::Later);
    // Taken out of the heap before it runs, because the call may schedule others and so move the
    // vector's elements.
    const Call call = std::move(calls.back());
    calls.pop_back();
    if (call.host && !call.host->IsDestroyed()) call.call();
  }
}

}  // namespace engine
