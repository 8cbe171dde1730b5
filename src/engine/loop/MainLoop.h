#pragma once

#include "engine/loop/RunOptions.h"

namespace engine {

/// One run of the application from its first scene to its end.
class MainLoop {
 public:
  explicit MainLoop(RunOptions options) : options(std::move(options)) {}

  /// Returns where a script broke; empty when the run held, or nobody played a script.
  std::string Run();

 private:
  void Begin();

  RunOptions options;
};

}  // namespace engine
