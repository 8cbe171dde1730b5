#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace ZM::Common::RemoteContent {

struct ZMRemoteContentCachedBundleData {
  std::string Name;
  std::int64_t Size = 0;  // bytes
  std::filesystem::path Path;
};

/// The downloaded bundles, for testers who want to see or lose them.
struct ZMRemoteContentCacheUtil {
  /// Returns the bundles of more than 50 bytes.
  static std::vector<ZMRemoteContentCachedBundleData> GetCachedBundles();
  /// Nothing outside the cache is deleted.
  static void DeleteCachedBundle(const std::filesystem::path& path);
  static void DeleteAllCache();
};

}  // namespace ZM::Common::RemoteContent
