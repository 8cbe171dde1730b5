#pragma once

#include "engine/base/Log.h"
#include "engine/fields/Describe.h"

#include <cstdint>
#include <deque>
#include <vector>

namespace ZMCommon {

/// Which kinds of lines are meant. Asserts and exceptions are errors too.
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
    std::uint64_t number;  // each line has its own
    std::size_t key;       // that of all lines which say the same from the same place
    engine::Severity type;
    std::string log, stacktrace;
    float details = 0;  // how high they are in a list; 0: they are folded up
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

  /// The first of each key.
  std::vector<Entry*> Collapsed();
  std::vector<Entry*> All();

 private:
  std::deque<Entry> entries;
  Counts totals;
  std::uint64_t lastNumber = 0;
};

}  // namespace ZMCommon
