/*
 * Holds the time of each file's last use in a map and stores it as JSON text: an object for each
 * cache key, with file names as members and dates as values. Changes only touch the map and clear
 * the saved flag; SaveRegistry writes everything at once when that flag is down.
 */
#include "framework/cache/ZMBaseCacherRegistry.h"

#include "common/log/ZMLogger.h"
#include "engine/fields/Records.h"
#include "engine/files/Preferences.h"

#include <boost/json.hpp>
#include <fmt/chrono.h>

#include <ctime>

namespace ZM::Base::Caching {
namespace {

namespace json = boost::json;
using Moment = engine::WallClock::Moment;
using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;

/// "2026-12-26T20:15:00.1234567+08:00"
std::string DateText(Moment moment) {
  const auto seconds = std::chrono::floor<std::chrono::seconds>(moment);
  const std::tm local = fmt::localtime(std::chrono::system_clock::to_time_t(seconds));
  // The sign is handled apart from the size, so an offset of -12600 seconds gives 210 minutes and
  // is written as -03:30.
  const long minutes = std::abs(local.tm_gmtoff) / 60;
  return fmt::format("{:%FT%T}.{:07}{}{:02}:{:02}", local, std::chrono::floor<Ticks>(moment - seconds).count(),
                     local.tm_gmtoff < 0 ? '-' : '+', minutes / 60, minutes % 60);
}

Moment ReadDate(const std::string& text) {
  std::tm date{};
  int ticks = 0, hours = 0, minutes = 0;
  char sign = 0;
  const char* rest = strptime(text.c_str(), "%FT%T", &date);
  if (!rest || std::sscanf(rest, ".%7d%c%2d:%2d", &ticks, &sign, &hours, &minutes) != 4) {
    throw std::runtime_error("no date");
  }
  const std::chrono::minutes offset((sign == '-' ? -1 : 1) * (hours * 60 + minutes));
  // The text is read as if it were UTC and the offset is then subtracted: 20:15 at +08:00 is 12:15
  // UTC, whatever zone the device is in now.
  return std::chrono::system_clock::from_time_t(timegm(&date)) + Ticks(ticks) - offset;
}

}  // namespace

void ZMBaseCacherRegistry::LoadRegistry() {
  if (!engine::Preferences::Has(PrefsKey)) return;
  try {
    const json::value stored = json::parse(engine::Preferences::Text(PrefsKey));
    for (const auto& [key, files] : stored.as_object()) {
      for (const auto& [name, date] : files.as_object()) {
        lastUsed[{std::string(key), std::string(name)}] = ReadDate(std::string(date.as_string()));
      }
    }
  } catch (const std::exception&) {
    ZMLogger::Log("<color=cyan>ZMBaseCacher</color>", "Loading registry failed");
    // One bad date discards the entries read before it as well. ZMBaseCacher then registers the
    // files it finds on the disk, with the present time.
    lastUsed.clear();
    engine::Preferences::Delete(PrefsKey);
    isRegistrySaved = false;
  }
}

void ZMBaseCacherRegistry::SaveRegistry() {
  if (std::exchange(isRegistrySaved, true)) return;
  json::object stored;
  for (const auto& [entry, date] : lastUsed) {
    // An object that is already there is left alone by emplace and returned, so a second file with
    // the same key joins the first.
    stored.emplace(entry.first, json::object()).first->value().as_object()[entry.second] = DateText(date);
  }
  engine::Preferences::SetText(PrefsKey, engine::WriteJson(stored, engine::JsonLayout::Indented));
  (void)engine::Preferences::Save();
}

void ZMBaseCacherRegistry::UpdateEntry(const Entry& entry) {
  lastUsed[entry] = engine::WallClock::Now();
  isRegistrySaved = false;
}

void ZMBaseCacherRegistry::RemoveEntry(const Entry& entry) {
  if (lastUsed.erase(entry)) isRegistrySaved = false;
}

std::vector<ZMBaseCacherRegistry::Entry> ZMBaseCacherRegistry::Entries() const {
  std::vector<Entry> entries;
  for (const auto& [entry, date] : lastUsed) entries.push_back(entry);
  return entries;
}

}  // namespace ZM::Base::Caching
