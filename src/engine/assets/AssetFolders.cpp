#include "engine/assets/AssetFolders.h"

#include "engine/files/Files.h"

#include <mutex>

namespace engine {

AssetFolders& AssetFolders::Get() {
  static auto* folders = new AssetFolders;  // never destroyed, because a worker may still use it at the program's end
  return *folders;
}

void AssetFolders::Add(std::filesystem::path folder) {
  const std::lock_guard lock(mutex);
  std::erase(searched, folder);  // searched once, however often it is added
  searched.push_back(std::move(folder));
}

void AssetFolders::AddListed(const std::filesystem::path& folder, std::vector<std::string> files) {
  const std::lock_guard lock(mutex);
  const auto [entry, isNew] = listed.emplace(folder, std::move(files));
  if (!isNew) return;
  for (const std::string& file : entry->second) holders[file].push_back(&entry->first);
}

void AssetFolders::Remove(const std::filesystem::path& folder) {
  const std::lock_guard lock(mutex);
  std::erase(searched, folder);
  const auto entry = listed.find(folder);
  if (entry == listed.end()) return;
  for (const std::string& file : entry->second) {
    std::erase(holders[file], &entry->first);
    if (holders[file].empty()) holders.erase(file);
  }
  listed.erase(entry);
}

std::optional<std::filesystem::path> AssetFolders::Find(const std::string& path) const {
  const auto in = [&path](const std::filesystem::path& folder) {
    const auto file = Files::Inside(folder, path);
    std::error_code error;
    return file && std::filesystem::is_regular_file(*file, error) ? file : std::nullopt;
  };
  const std::shared_lock lock(mutex);
  if (const auto known = holders.find(path); known != holders.end()) {
    for (auto folder = known->second.rbegin(); folder != known->second.rend(); ++folder) {
      if (auto file = in(**folder)) return file;
    }
  }
  for (auto folder = searched.rbegin(); folder != searched.rend(); ++folder) {
    if (auto file = in(*folder)) return file;
  }
  return std::nullopt;
}

}  // namespace engine
