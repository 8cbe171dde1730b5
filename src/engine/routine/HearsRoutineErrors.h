#pragma once

namespace engine {

/// For components that need to know when one of their routines has ended with an error. The error is already logged.
struct HearsRoutineErrors {
  virtual ~HearsRoutineErrors() = default;
  virtual void OnRoutineFailed() = 0;
};

}  // namespace engine
