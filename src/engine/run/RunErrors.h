#pragma once

#include "engine/run/Script.h"

#include <string>
#include <vector>

namespace engine {

/// The errors that are logged while it exists. A scripted run has none but those that its `expect` lines name.
class RunErrors {
 public:
  RunErrors();
  RunErrors(const RunErrors&) = delete;
  ~RunErrors();

  /// While they are, a logger that is switched off still passes its errors on. Any thread may ask.
  static bool AreCollected();

  /// A line for each error that wasn't expected, and for each expected one that never came. Empty where all is well.
  std::string Against(const Script& script) const;

 private:
  int listener;
  std::vector<std::string> errors;  // each once
};

}  // namespace engine
