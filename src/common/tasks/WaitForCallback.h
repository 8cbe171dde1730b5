#pragma once

#include "engine/base/Callback.h"
#include "engine/routine/Routine.h"

#include <memory>

namespace Inkleaf {

/// Lets a routine wait until something calls back:
///
///     co_await WaitForCallback([this](Callback<> done) { hurdle->Jump(done); });
class WaitForCallback {
 public:
  /// Calls `starter` at once, with the callback that it must call at the end and any further arguments.
  template <class Starter, class... Args>
  explicit WaitForCallback(Starter starter, Args&&... args) {
    starter(engine::Callback<>(wait.get(), &Wait::End), std::forward<Args>(args)...);
  }

  auto operator co_await() const {
    return engine::Until([wait = wait] { return wait->over; });
  }

 private:
  struct Wait : engine::Owner {
    bool over = false;
    void End() { over = true; }
  };
  std::shared_ptr<Wait> wait = std::make_shared<Wait>();
};

}  // namespace Inkleaf
