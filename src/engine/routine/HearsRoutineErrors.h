#pragma once

namespace engine {

/// A component that wants to know when a routine on it has ended with an error. That is in the log by then.
struct HearsRoutineErrors {
  virtual ~HearsRoutineErrors() = default;
  virtual void OnRoutineFailed() = 0;
};

}  // namespace engine
