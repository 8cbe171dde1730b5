/*
 * Stores the newest log lines with running totals for each kind, and hands out pointers to them
 * for a list. Add drops the oldest line once maxEntries is reached, which ends the pointers to
 * that entry; Clear ends all of them.
 */
#include "qa/console/LogHistory.h"

#include <boost/container_hash/hash.hpp>

#include <unordered_set>

namespace ZMCommon {

using engine::Severity;

bool LogMask::Includes(Severity type) const {
  return type == Severity::Message ? message : type == Severity::Warning ? warning : error;
}

void LogHistory::Counts::Add(Severity type, int by) {
  (type == Severity::Message ? messages : type == Severity::Warning ? warnings : errors) += by;
}

void LogHistory::Add(const engine::LogEntry& line) {
  if (entries.size() == maxEntries) {
    totals.Add(entries.front().type, -1);
    entries.pop_front();
  }
  std::size_t key = static_cast<std::size_t>(line.severity);
  boost::hash_combine(key, line.text);
  boost::hash_combine(key, line.trace);
  // Numbers start at 1 and go on after Clear, so 0 can stand for no entry.
  entries.push_back({++lastNumber, key, line.severity, line.text, line.trace});
  totals.Add(line.severity, 1);
}

void LogHistory::Clear() {
  entries.clear();
  totals = {};
}

std::vector<LogHistory::Entry*> LogHistory::Collapsed() {
  std::unordered_set<std::size_t> seen;
  seen.reserve(entries.size());
  std::vector<Entry*> firsts;
  for (Entry& entry : entries) {
    // insert reports true just for a new key: keys A, B, A give the first A and B.
    if (seen.insert(entry.key).second) firsts.push_back(&entry);
  }
  return firsts;
}

std::vector<LogHistory::Entry*> LogHistory::All() {
  std::vector<Entry*> all;
  all.reserve(entries.size());
  for (Entry& entry : entries) all.push_back(&entry);
  return all;
}

}  // namespace ZMCommon
