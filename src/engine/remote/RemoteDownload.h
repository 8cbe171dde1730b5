#pragma once

#include "engine/routine/Task.h"

#include <cstdint>
#include <memory>

namespace engine {

/// A download of some bundles, started by RemoteContent::Download. It continues even if nobody keeps this object.
class RemoteDownload {
 public:
  /// `co_await download.Ended()`: throws if it failed. The part that has arrived is kept, and the next download of the
  /// same bundles continues from there.
  const Task<>& Ended() const { return task; }
  void Cancel() const { task.Cancel(); }

  /// The number of bytes that were missing when it started.
  std::uint64_t Size() const { return state->size; }
  /// How much has been downloaded, from 0 to 1.
  float Progress() const;

 private:
  friend class RemoteContent;
  struct Fetch;
  struct State {
    std::uint64_t size = 0;
    std::uint64_t done = 0;  // without the bundle that is being downloaded
    std::weak_ptr<Fetch> current;
  };

  std::shared_ptr<State> state = std::make_shared<State>();
  Task<> task;
};

}  // namespace engine
