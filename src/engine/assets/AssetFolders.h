#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <shared_mutex>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine {

/// Where Resources looks for files, from any thread: in listed folders, then in the others, the last one first.
class AssetFolders {
 public:
  static AssetFolders& Get();

  /// Adds a folder that is searched on the disk for each file.
  void Add(std::filesystem::path folder);
  /// Adds a folder whose files are known. Even a thousand of these don't slow down a search.
  void AddListed(const std::filesystem::path& folder, std::vector<std::string> files);
  void Remove(const std::filesystem::path& folder);

  std::optional<std::filesystem::path> Find(const std::string& path) const;

 private:
  mutable std::shared_mutex mutex;
  std::vector<std::filesystem::path> searched;
  std::map<std::filesystem::path, std::vector<std::string>> listed;
  std::unordered_map<std::string, std::vector<const std::filesystem::path*>> holders;  // of each listed file
};

}  // namespace engine
