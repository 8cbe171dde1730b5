#pragma once

#include "engine/run/WallClock.h"

#include <map>
#include <string>
#include <vector>

namespace ZM::Base::Caching {

/// When each cached file was last used. It is kept in the preferences.
class ZMBaseCacherRegistry {
 public:
  static constexpr auto PrefsKey = "ZM.Base.Caching.Services.ZMBaseCacherRegistry";
  using Entry = std::pair<std::string, std::string>;  // cache key and file name

  /// A stored registry that can't be read is erased.
  void LoadRegistry();
  /// Does nothing if nothing has changed.
  void SaveRegistry();

  bool IsEntryRegistered(const Entry& entry) const { return lastUsed.contains(entry); }
  /// Records that the file was used just now.
  void UpdateEntry(const Entry& entry);
  void RemoveEntry(const Entry& entry);
  bool IsOutdated(const Entry& entry) const { return lastUsed.at(entry) < dateOutdated; }
  std::vector<Entry> Entries() const;

 private:
  std::map<Entry, engine::WallClock::Moment> lastUsed;
  engine::WallClock::Moment dateOutdated = engine::WallClock::Now() - std::chrono::days(14);
  bool isRegistrySaved = true;
};

}  // namespace ZM::Base::Caching
