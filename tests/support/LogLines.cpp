/*
 * Collects log lines from its construction on; Deliver runs before listening starts and again
 * before the lines are handed over.
 */
#include "support/LogLines.h"

#include <utility>

LogLines::LogLines() {
  engine::log::Deliver();
  id = engine::log::AddListener([this](const engine::LogEntry& line) {
    // Indexed by severity, so the order must match the enum.
    const char* const marks[] = {"error: ", "assert: ", "warning: ", "", "exception: "};
    lines.push_back(marks[static_cast<int>(line.severity)] + line.text);
  });
}
LogLines::~LogLines() { engine::log::RemoveListener(id); }

std::vector<std::string> LogLines::Take() {
  engine::log::Deliver();
  return std::exchange(lines, {});
}
