#pragma once

#include "engine/scene/Component.h"
#include "framework/cache/ZMBaseCacherRegistry.h"

#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>

namespace ZM::Base::Caching {

/// Keeps what modules have downloaded, by the module's key and a file name, until it wasn't used for 14 days. Names may
/// be URL-escaped; one that would leave its folder is never cached.
///
///     if (!ZMBaseCacher::Instance().ReadFromCache("ZMWeChat", name, Bind(this, &Popup::OnPicture))) Download();
class ZMBaseCacher : public engine::Component {
 public:
  using Bytes = std::vector<std::uint8_t>;

  /// Its first use tidies the cache.
  static ZMBaseCacher& Instance();

  bool IsCached(const std::string& cacheKey, const std::string& fileName) const;
  /// Refuses a picture whose end is missing.
  bool WriteToCache(const std::string& cacheKey, const std::string& fileName, std::span<const std::uint8_t> fileBytes);
  /// Returns false, and doesn't call back, if the file isn't cached. The callback gets null if reading failed.
  bool ReadFromCache(const std::string& cacheKey, const std::string& fileName,
                     engine::Callback<const std::optional<Bytes>&> OnReadComplete = {});
  /// Reading a file in this way doesn't count as a use.
  std::optional<Bytes> ReadFromCacheNonAsync(const std::string& cacheKey, const std::string& fileName) const;
  /// Also returns true if there was no such file.
  bool RemoveFileFromCache(const std::string& cacheKey, const std::string& fileName);
  void ClearCache(const std::string& cacheKey);

  // For tools. They delete whole folders, so they do nothing while the application runs and needs its files.
  static bool DeleteCacheForKey(const std::string& cacheKey);
  static bool DeleteAllCache();

  // These return an empty path for an invalid key or name.
  static std::filesystem::path GetCacheRootPath();
  static std::filesystem::path GetCachePath(const std::string& cacheKey);
  static std::filesystem::path GetCacheFilePath(const std::string& cacheKey, const std::string& fileName);

  void OnCreated() override;
  void OnPause(bool paused) override;

 private:
  void Forget(const ZMBaseCacherRegistry::Entry& entry);

  ZMBaseCacherRegistry registry;
};

}  // namespace ZM::Base::Caching
