#pragma once

#include "engine/base/MainThread.h"
#include "engine/base/Owner.h"

#include <functional>
#include <optional>
#include <utility>

namespace engine {

namespace detail {
void QueueWork(std::function<void()> work);
/// Waits for all of it, as a world does at its end: what workers use may be gone afterwards.
void FinishWork();
}  // namespace detail

/// Does work on another thread and hands its result to `then` on the main one, between frames. The work
/// touches nothing that others may use meanwhile. An error in it is logged, and `then` gets a result made
/// from nothing.
template <class Work, class Then>
void RunInBackground(Work work, Then then) {
  using Result = decltype(work());
  detail::QueueWork([work = std::move(work), then = std::move(then)]() mutable {
    Result result{};
    Guarded(nullptr, [&] { result = work(); });
    MainThread::Post([then = std::move(then), result = std::move(result)]() mutable { then(std::move(result)); });
  });
}

}  // namespace engine
