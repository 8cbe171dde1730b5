#include "content/cache/LKFileCache.h"

#include "common/log/LKLogger.h"
#include "engine/fields/RecordText.h"
#include "engine/files/Files.h"
#include "engine/routine/Task.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioClip.h"

using engine::Files;
using Inkleaf::LKLogger;
namespace fs = std::filesystem;

namespace LK::Core {
namespace {

using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;
constexpr std::int64_t kTicksAt1970 = 621'355'968'000'000'000;  // ticks are counted from the year 1
constexpr Ticks kKeptFor = std::chrono::days(30);

std::int64_t Now() {
  return kTicksAt1970 + std::chrono::duration_cast<Ticks>(engine::WallClock::Now().time_since_epoch()).count();
}

struct LKFileCacheRegistry {
  std::vector<std::string> registryKeys;
  std::vector<std::int64_t> registryValues;
};
ENGINE_DESCRIBE(LKFileCacheRegistry, (), (registryKeys, registryValues))

/// How the log names a cached file: "Audio". Its own name begins with a child's id.
std::string KindOf(const fs::path& path) { return path.parent_path().filename().string(); }

}  // namespace

LKFileCache& LKFileCache::Instance() { return engine::World::Get().Persistent<LKFileCache>("LKFileCache"); }

fs::path LKFileCache::GetCacheRootPath() { return Files::DataFolder() / "Cache"; }

fs::path LKFileCache::GetCacheFilePath(LKFileType fileType, std::string_view fileName) {
  auto path = Files::Inside(GetCacheRootPath() / engine::EnumName(fileType), fileName);
  return path ? *path += ".lkc" : fs::path();
}

void LKFileCache::OnCreated() {
  LKLogger::Log("Initializing file cacher");
  LKFileCacheRegistry stored;
  if (const auto text = Files::ReadText(GetCacheRegistryPath())) engine::ReadRecord(stored, std::string_view(*text));
  for (std::size_t i = 0; i < std::min(stored.registryKeys.size(), stored.registryValues.size()); ++i) {
    cacheRegistry.emplace_hint(cacheRegistry.end(), std::move(stored.registryKeys[i]), stored.registryValues[i]);
  }
  // After a crash the registry lacks the newest files, some of them incomplete, and a child's recording would never be
  // deleted.
  std::error_code none;
  for (const auto& file : fs::recursive_directory_iterator(GetCacheRootPath(), none)) {
    const std::string name = file.path().filename();
    if (name.find(".lkc") != std::string::npos) cacheRegistry.try_emplace(file.path().string(), Now());
  }
  RemoveOutdated();
}

void LKFileCache::RemoveOutdated() {
  const std::int64_t oldest = Now() - kKeptFor.count();
  const fs::path root = GetCacheRootPath();
  std::erase_if(cacheRegistry, [&](const auto& entry) {
    if (entry.second >= oldest) return false;
    LKLogger::Log("Removing outdated cache file: " + KindOf(entry.first));
    if (const auto path = Files::Inside(root, fs::path(entry.first).lexically_relative(root).string())) {
      Files::Delete(*path);
    }
    return true;
  });
}

bool LKFileCache::HasFileCache(LKFileType type, std::string_view fileName) const {
  return cacheRegistry.contains(GetCacheFilePath(type, fileName));
}

std::optional<fs::path> LKFileCache::CacheFile(LKFileType type, std::string_view fileName,
                                               std::span<const std::uint8_t> file) {
  const fs::path path = GetCacheFilePath(type, fileName);
  if (file.empty() || path.empty()) return path;
  if (!Files::Write(path, file)) {
    LKLogger::Log("Failed to write file to cache: " + KindOf(path));
    return std::nullopt;
  }
  cacheRegistry[path] = Now();
  LKLogger::Log("Cached file at " + KindOf(path));
  return path;
}

void LKFileCache::ReadFileFromCache(LKFileType fileType, std::string_view fileName,
                                    engine::Callback<const std::optional<Bytes>&> onReadComplete) {
  const fs::path path = GetCacheFilePath(fileType, fileName);
  const auto reading = engine::InBackground([path] { return Files::ReadBytes(path); });
  reading.Then(Bind(this, [=, this] {
    if (reading.Result()) {
      cacheRegistry[path] = Now();
    } else {
      Forget(path, "it isn't there");
    }
    onReadComplete(reading.Result());
  }));
}

void LKFileCache::ReadAudioFromCache(const std::string& fileName, AudioCallback onReadComplete) {
  const auto decode = [=, this](const std::optional<Bytes>& bytes) {
    if (!bytes) return onReadComplete(nullptr);
    const auto raw = std::as_bytes(std::span(*bytes));
    std::shared_ptr<engine::AudioClip> clip;
    try {
      clip = engine::AudioClip::FromBytes("from the cache", {raw.begin(), raw.end()});
    } catch (const std::runtime_error& error) {
      Forget(GetCacheFilePath(LKFileType::Audio, fileName), error.what());
    }
    onReadComplete(clip);
  };
  ReadFileFromCache(LKFileType::Audio, fileName, Bind(this, decode));
}

void LKFileCache::Forget(const fs::path& path, std::string_view error) {
  LKLogger::Log(fmt::format("Error occurred while reading a cached file.\n File path: {}\n Error returned: {}",
                            KindOf(path), error));
  cacheRegistry.erase(path);
  Files::Delete(path);
}

void LKFileCache::ForgetAll(LKFileType type, std::string_view beginning) {
  const std::string folder = (GetCacheRootPath() / engine::EnumName(type) / beginning).string();
  std::erase_if(cacheRegistry, [&](const auto& entry) {
    return entry.first.starts_with(folder) && (Files::Delete(entry.first), true);
  });
  SaveFileRegistry();
}

void LKFileCache::SaveFileRegistry() {
  LKFileCacheRegistry stored;
  for (const auto& [path, used] : cacheRegistry) {
    stored.registryKeys.push_back(path);
    stored.registryValues.push_back(used);
  }
  const bool saved = Files::Write(GetCacheRegistryPath(), engine::WriteRecord(stored));
  LKLogger::Log((saved ? "Saved registry file at " : "Failed to write registry file: ") +
                GetCacheRegistryPath().filename().string());
}

// The application is also paused before it ends.
void LKFileCache::OnPause(bool paused) {
  if (!paused) return;
  LKLogger::Log("Application pause, trying to save registry.");
  SaveFileRegistry();
}

}  // namespace LK::Core
