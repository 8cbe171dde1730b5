#pragma once

#include "engine/base/MainThread.h"
#include "engine/base/Owner.h"

#include <functional>
#include <optional>
#include <utility>

namespace engine {

namespace detail {
void QueueWork(std::function<void()> work);
/// Waits for all background work. A World does this when it ends, because the workers use its parts.
void FinishWork();
}  // namespace detail

/// Runs `work` on another thread and passes its result to `then` on the main thread, between frames. `work` must not
/// use anything that the main thread changes. If it throws, the error is logged and `then` gets a default-constructed
/// result.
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
