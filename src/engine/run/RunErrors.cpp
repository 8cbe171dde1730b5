/*
 * Gathers logged errors through a log listener and compares them with a script's `expect` lines
 * once the run is over. The constructor and destructor also keep a count of living collectors,
 * which is atomic because other threads may ask for it.
 */
#include "engine/run/RunErrors.h"

#include "engine/base/Log.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <atomic>

namespace engine {
namespace {

std::atomic<int> collectors{0};

}  // namespace

RunErrors::RunErrors()
    : listener(log::AddListener([this](const LogEntry& line) {
        if (line.severity == Severity::Message || line.severity == Severity::Warning) return;
        std::string error = line.trace.empty() ? line.text : fmt::format("{} [{}]", line.text, line.trace);
        // Repeated errors are kept once. The trace is part of the comparison, so the same text
        // from two places counts as two errors.
        if (std::ranges::find(errors, error) == errors.end()) errors.push_back(std::move(error));
      })) {
  ++collectors;
}

RunErrors::~RunErrors() {
  --collectors;
  log::RemoveListener(listener);
}

bool RunErrors::AreCollected() { return collectors > 0; }

std::string RunErrors::Against(const Script& script) const {
  // Comes before the list is copied, since an error that reached the listener later would be
  // missing from the result.
  log::Deliver();
  std::vector<std::string> faults, unexpected = errors;
  for (const ScriptLine& line : script.Lines()) {
    if (line.command != "expect") continue;
    const auto named = [&](const std::string& error) { return error.find(line.Text(0)) != std::string::npos; };
    // Searches the full list, not what is left of it, so two `expect` lines may name the same
    // error. One line also covers several: "missing" strikes out both "missing a" and "missing b".
    if (std::ranges::none_of(errors, named)) faults.push_back(script.Place(line) + "no such error was logged");
    std::erase_if(unexpected, named);
  }
  for (const std::string& error : unexpected)
    faults.push_back(fmt::format("{}: an error that it doesn't expect: {}", script.Name(), error));
  return fmt::to_string(fmt::join(faults, "\n"));
}

}  // namespace engine
