#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace ZM::Base {

/// Knows which of the maker's applications are on the device: each writes itself into a file in a folder that they
/// share. Only iOS and the editor know such folders.
class ZMBaseAppGroupManager {
 public:
  static constexpr auto AppGroupName = "group.com.zumoko.games";
  static constexpr auto JSONFileName = "ZMGamesGroupData.json";

  static ZMBaseAppGroupManager& Instance();

  std::filesystem::path sharedFolderPath;  // empty: this build belongs to no group

  void Initialize();
  /// The bundle identifiers of the installed applications.
  const std::vector<std::string>& GetInstalledAppsList() const { return installedApps; }

 private:
  std::vector<std::string> installedApps;
};

}  // namespace ZM::Base
