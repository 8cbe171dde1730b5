#pragma once

#include "engine/routine/Task.h"

#include <cstdint>
#include <memory>

namespace engine {

/// Some bundles on their way. RemoteContent::Download makes it. It goes on without anybody holding it.
class RemoteDownload {
 public:
  /// `co_await download.Ended()`: throws when it failed. What has come until then is kept, and the next
  /// download of the same goes on from there.
  const Task<>& Ended() const { return task; }
  void Cancel() const { task.Cancel(); }

  /// Bytes that were missing at its start.
  std::uint64_t Size() const { return state->size; }
  /// From 0 to 1.
  float Progress() const;

 private:
  friend class RemoteContent;
  struct Fetch;
  struct State {
    std::uint64_t size = 0;
    std::uint64_t done = 0;  // without the bundle that is on its way
    std::weak_ptr<Fetch> current;
  };

  std::shared_ptr<State> state = std::make_shared<State>();
  Task<> task;
};

}  // namespace engine
