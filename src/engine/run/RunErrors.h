#pragma once

#include "engine/run/Script.h"

#include <string>
#include <vector>

namespace engine {

/// Collects the errors logged while it exists. A scripted run fails on all errors that its `expect` lines don't name.
class RunErrors {
 public:
  RunErrors();
  RunErrors(const RunErrors&) = delete;
  ~RunErrors();

  /// While one exists, loggers that are switched off still report their errors. May be called from any thread.
  static bool AreCollected();

  /// A line for each error that wasn't expected, and for each expected one that never came. Empty where all is well.
  std::string Against(const Script& script) const;

 private:
  int listener;
  std::vector<std::string> errors;  // each once
};

}  // namespace engine
