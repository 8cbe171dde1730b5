#pragma once

#include "engine/base/Log.h"

#include <string>
#include <vector>

/// Hears the log as long as it stands. Lines that go wrong begin with their severity: "error: …".
class LogLines {
 public:
  LogLines();
  ~LogLines();
  LogLines(const LogLines&) = delete;

  /// Those that came since the last call.
  std::vector<std::string> Take();

 private:
  std::vector<std::string> lines;
  int id;
};
