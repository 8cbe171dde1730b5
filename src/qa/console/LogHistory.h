#pragma once

#include "engine/base/Log.h"
#include "engine/fields/Describe.h"

#include <cstdint>
#include <deque>
#include <vector>

namespace ZMCommon {

/// A filter for kinds of log lines. Asserts and exceptions count as errors.
struct LogMask {
  bool message = true, warning = true, error = true;

  bool Includes(engine::Severity type) const;
};
ENGINE_DESCRIBE(LogMask, (), (message, warning, error))

/// The newest lines of the log.
class LogHistory {
 public:
  static constexpr std::size_t maxEntries = 1000;

  struct Entry {
    std::uint64_t number;  // unique for each line
    std::size_t key;       // the same for lines with the same text from the same place
    engine::Severity type;
    std::string log, stacktrace;
    float details = 0;  // the height of the details in the console's list; 0 if they are hidden
  };
  struct Counts {
    int messages = 0, warnings = 0, errors = 0;
    void Add(engine::Severity type, int by);
    friend bool operator==(const Counts&, const Counts&) = default;
  };

  void Add(const engine::LogEntry& line);
  void Clear();
  const std::deque<Entry>& Entries() const { return entries; }
  const Counts& Totals() const { return totals; }

  /// Returns the first entry of each key.
  std::vector<Entry*> Collapsed();
  std::vector<Entry*> All();

 private:
  std::deque<Entry> entries;
  Counts totals;
  std::uint64_t lastNumber = 0;
};

}  // namespace ZMCommon
