#pragma once

#include "engine/loop/RunOptions.h"

namespace engine {

/// One run of the application from its first scene to its end.
class MainLoop {
 public:
  explicit MainLoop(RunOptions options) : options(std::move(options)) {}

  /// Returns where and why the script failed; empty if it succeeded or there was none.
  std::string Run();

 private:
  void Begin();

  RunOptions options;
};

}  // namespace engine
