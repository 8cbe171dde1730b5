#include "content/remote/ZMRemoteContentCacheUtil.h"

#include "content/remote/ZMRemoteContentManager.h"

namespace fs = std::filesystem;

namespace ZM::Common::RemoteContent {
namespace {

constexpr std::int64_t kLeastSize = 51;

fs::path CacheFolder() { return ZMRemoteContentManager::Folder() / "bundles"; }

}  // namespace

std::vector<ZMRemoteContentCachedBundleData> ZMRemoteContentCacheUtil::GetCachedBundles() {
  std::vector<ZMRemoteContentCachedBundleData> bundles;
  std::error_code gone;
  for (const auto& folder : fs::directory_iterator(CacheFolder(), gone)) {
    std::int64_t size = 0;
    for (const auto& file : fs::recursive_directory_iterator(folder, gone)) {
      if (const auto bytes = file.file_size(gone); !gone) size += static_cast<std::int64_t>(bytes);
    }
    if (size >= kLeastSize) bundles.push_back({folder.path().filename(), size, folder.path()});
  }
  return bundles;
}

void ZMRemoteContentCacheUtil::DeleteCachedBundle(const fs::path& path) {
  std::error_code gone;
  if (path.lexically_normal().parent_path() == CacheFolder().lexically_normal()) fs::remove_all(path, gone);
}

void ZMRemoteContentCacheUtil::DeleteAllCache() {
  std::error_code gone;
  fs::remove_all(CacheFolder(), gone);
}

}  // namespace ZM::Common::RemoteContent
