/*
 * Stores each download as a file in a folder named after its key, and keeps a registry of last
 * uses in step with the disk. EntryOf turns a key and a name into an entry, and FileOf turns that
 * into a path, which is empty for names that are refused. OnCreated loads the registry and
 * reconciles it with the files, so it has to come before other calls; later changes stay in memory
 * until OnPause saves them.
 */
#include "framework/cache/ZMBaseCacher.h"

#include "common/log/ZMLogger.h"
#include "common/text/URLEncodedData.h"
#include "engine/files/Files.h"
#include "engine/routine/Task.h"
#include "engine/scene/World.h"

#include <set>

namespace ZM::Base::Caching {
namespace {

namespace fs = std::filesystem;
using engine::Files;
using Entry = ZMBaseCacherRegistry::Entry;

constexpr auto kExtension = ".zmc", kTag = "<color=cyan>ZMBaseCacher</color>";

void Log(std::string_view what, const Entry& entry) {
  ZMLogger::Log(kTag, fmt::format("{}\n Cache key: {}\n File name: {}\n", what, entry.first, entry.second));
}

// Unescaping comes before the check in FileOf, so a slash written as %2F is found too. The names
// a%20b.png and a b.png give the same entry.
Entry EntryOf(const std::string& cacheKey, const std::string& fileName) {
  return {cacheKey, Deploy::Runtime::UnescapeUrl(fileName)};
}

/// Names come from the backend, so they are checked.
bool IsPlainName(const std::string& name) {
  // The length is given because the third character is a zero, which would otherwise end the text.
  return !name.empty() && name.find_first_of(std::string_view("/\\\0", 3)) == std::string::npos;
}

fs::path FileOf(const Entry& entry) {
  const fs::path folder = ZMBaseCacher::GetCachePath(entry.first);
  // The extension turns even a name such as .. into an ordinary file name, so only keys need the
  // extra check in GetCachePath.
  return folder.empty() || !IsPlainName(entry.second) ? fs::path() : folder / (entry.second + kExtension);
}

bool Remove(const Entry& entry) {
  Log("Removing a cached file.", entry);
  const fs::path file = FileOf(entry);
  std::error_code error;
  if (!file.empty()) fs::remove(file, error);
  if (error) Log("Unable to remove a cached file.", entry);
  return !file.empty() && !error;
}

/// Lists the cached files on the disk, and deletes empty folders.
std::set<Entry> ReadCacheContent() {
  std::set<Entry> content;
  std::error_code ignored;
  for (const auto& folder : fs::directory_iterator(ZMBaseCacher::GetCacheRootPath(), ignored)) {
    // Removing works only on an empty folder; one with files makes the call fail, and the loop
    // goes on to list it.
    if (!folder.is_directory(ignored) || fs::remove(folder, ignored)) continue;
    for (const auto& file : fs::directory_iterator(folder, ignored)) {
      // The stem takes off only the last extension, so a.png.zmc gives back the name a.png.
      if (file.path().extension() == kExtension) content.emplace(folder.path().filename(), file.path().stem());
    }
  }
  return content;
}

bool DeleteFolder(const fs::path& folder) {
  if (engine::World::IsRunning()) {
    ZMLogger::LogError(kTag, "The cache can only be deleted while the application isn't running.");
    return false;
  }
  ZMLogger::Log(kTag, fmt::format("Delete Cache at {}", folder.filename().string()));
  std::error_code error;
  fs::remove_all(folder, error);
  return !folder.empty() && !error;
}

/// Whether it begins like a PNG or JPEG picture and lacks the end. Some proxies hand on half a download as a whole one.
bool IsCutShort(std::span<const std::uint8_t> file) {
  const std::string_view bytes(reinterpret_cast<const char*>(file.data()), file.size());
  if (bytes.starts_with("\x89PNG")) return bytes.find("IEND\xAE\x42\x60\x82") == bytes.npos;
  if (!bytes.starts_with("\xFF\xD8")) return false;
  // A photo's preview comes before the photo's own scans, and ends in the same way.
  const auto lastScan = bytes.rfind("\xFF\xDA"), end = bytes.rfind("\xFF\xD9");
  // If a preview's scan starts at byte 300 and ends at 900, and the photo's scan starts at 1200
  // but its end is lost, then 900 < 1200 shows the cut.
  return lastScan == bytes.npos || end == bytes.npos || end < lastScan;
}

}  // namespace

ZMBaseCacher& ZMBaseCacher::Instance() { return engine::World::Get().Persistent<ZMBaseCacher>("ZMBaseCacher"); }

fs::path ZMBaseCacher::GetCacheRootPath() { return Files::DataFolder() / "ZMBaseCacher"; }
fs::path ZMBaseCacher::GetCachePath(const std::string& cacheKey) {
  return IsPlainName(cacheKey) && cacheKey != "." && cacheKey != ".." ? GetCacheRootPath() / cacheKey : fs::path();
}
fs::path ZMBaseCacher::GetCacheFilePath(const std::string& cacheKey, const std::string& fileName) {
  return FileOf(EntryOf(cacheKey, fileName));
}

void ZMBaseCacher::OnCreated() {
  registry.LoadRegistry();
  // Old entries go first, together with their files, so that the listing of the disk taken
  // afterwards doesn't contain them.
  for (const Entry& entry : registry.Entries()) {
    if (registry.IsOutdated(entry)) Forget(entry);
  }
  std::set<Entry> strays = ReadCacheContent();
  for (const Entry& entry : registry.Entries()) {
    // Erasing succeeds if the entry has a file, which then is no stray; otherwise the entry is
    // dropped.
    if (!strays.erase(entry)) registry.RemoveEntry(entry);
  }
  // Files without an entry, for instance after the registry couldn't be read, count as used now
  // and get another 14 days.
  for (const Entry& entry : strays) registry.UpdateEntry(entry);
}

void ZMBaseCacher::OnPause(bool paused) {
  if (paused) registry.SaveRegistry();
}

bool ZMBaseCacher::IsCached(const std::string& cacheKey, const std::string& fileName) const {
  const Entry entry = EntryOf(cacheKey, fileName);
  std::error_code ignored;
  // The registry alone isn't enough, because RemoveFileFromCache deletes the file and leaves the
  // entry.
  return registry.IsEntryRegistered(entry) && fs::exists(FileOf(entry), ignored);
}

bool ZMBaseCacher::WriteToCache(const std::string& cacheKey, const std::string& fileName,
                                std::span<const std::uint8_t> fileBytes) {
  const Entry entry = EntryOf(cacheKey, fileName);
  Log("Writing to cache.", entry);
  const fs::path file = FileOf(entry);
  if (file.empty() || IsCutShort(fileBytes) || !Files::Write(file, fileBytes)) {
    Log("Unable to write a file to cache.", entry);
    return false;
  }
  registry.UpdateEntry(entry);
  return true;
}

bool ZMBaseCacher::ReadFromCache(const std::string& cacheKey, const std::string& fileName,
                                 engine::Callback<const std::optional<Bytes>&> OnReadComplete) {
  const Entry entry = EntryOf(cacheKey, fileName);
  Log("Reading from cache.", entry);
  if (!IsCached(cacheKey, fileName)) return false;
  registry.UpdateEntry(entry);
  const auto read = engine::InBackground([file = FileOf(entry)] { return Files::ReadBytes(file); });
  read.Then(Bind(this, [read, OnReadComplete] { OnReadComplete(read.Result()); }));
  return true;
}

std::optional<ZMBaseCacher::Bytes> ZMBaseCacher::ReadFromCacheNonAsync(const std::string& cacheKey,
                                                                       const std::string& fileName) const {
  if (!IsCached(cacheKey, fileName)) return std::nullopt;
  return Files::ReadBytes(GetCacheFilePath(cacheKey, fileName));
}

bool ZMBaseCacher::RemoveFileFromCache(const std::string& cacheKey, const std::string& fileName) {
  return Remove(EntryOf(cacheKey, fileName));
}

void ZMBaseCacher::ClearCache(const std::string& cacheKey) {
  // Entries returns a copy, so Forget can erase from the registry during the loop. The emptied
  // folder stays until OnCreated next lists the disk.
  for (const Entry& entry : registry.Entries()) {
    if (entry.first == cacheKey) Forget(entry);
  }
}

bool ZMBaseCacher::DeleteCacheForKey(const std::string& cacheKey) { return DeleteFolder(GetCachePath(cacheKey)); }
bool ZMBaseCacher::DeleteAllCache() { return DeleteFolder(GetCacheRootPath()); }

// The entry goes even if the file can't be deleted. Such a file is found again by the next
// OnCreated and registered as new.
void ZMBaseCacher::Forget(const Entry& entry) {
  Remove(entry);
  registry.RemoveEntry(entry);
}

}  // namespace ZM::Base::Caching
