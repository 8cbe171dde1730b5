/*
 * Keeps a JSON list of the group's applications in their shared folder, and their bundle
 * identifiers in memory. Initialize loads the list, drops applications whose data folder has gone,
 * adds this one if it is missing, writes the file back and fills installedApps. sharedFolderPath
 * must be set before that call.
 */
#include "framework/platform/ZMBaseAppGroupManager.h"

#include "common/log/ZMLogger.h"
#include "engine/fields/RecordText.h"
#include "engine/files/Files.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"

#include <algorithm>

namespace ZM::Base {

struct ZMBaseIOSAppData {
  std::string bundleID;
  std::string dataPath;
};
ENGINE_DESCRIBE(ZMBaseIOSAppData, (), (bundleID, dataPath))

/// What the file holds.
struct ZMBaseAppGroupJSONData {
  std::vector<ZMBaseIOSAppData> appDatas;
};
ENGINE_DESCRIBE(ZMBaseAppGroupJSONData, (), (appDatas))

namespace {

void Log(std::string_view message) { ZMLogger::Log("<color=orange>ZMBaseAppGroupManager</color>", message); }
void LogError(std::string_view message) { ZMLogger::Log("<color=red>ZMBaseAppGroupManager</color>", message); }

ZMBaseAppGroupJSONData Load(const std::filesystem::path& file) {
  ZMBaseAppGroupJSONData data;
  if (const auto text = engine::Files::ReadText(file)) {
    Log("Loading App Groups Data");
    if (engine::ReadRecord(data, *text)) return data;
    LogError("There was a problem loading App Groups Data: it is no such record");
  }
  Log("App Groups Data was null, creating new data.");
  // Returns a fresh record, whatever a failed read has left in data. The application can then
  // still register itself, and the file is written anew.
  return {};
}

}  // namespace

ZMBaseAppGroupManager& ZMBaseAppGroupManager::Instance() { return engine::World::Get().Part<ZMBaseAppGroupManager>(); }

void ZMBaseAppGroupManager::Initialize() {
  using engine::Application, engine::RunPlatform;
  installedApps.clear();
  if (Application::Platform() != RunPlatform::IOS && Application::Platform() != RunPlatform::Editor) return;
  if (sharedFolderPath.empty()) {
    return Log(std::string("Shared folder path is null. App is not part of the group: ") + AppGroupName);
  }
  const std::filesystem::path file = sharedFolderPath / JSONFileName;
  std::vector<ZMBaseIOSAppData> apps = Load(file).appDatas;

  std::erase_if(apps, [](const ZMBaseIOSAppData& app) {
    std::error_code isHidden;  // then it is there
    // For a missing path exists returns false and leaves the error code clear; if it could not
    // look, it sets the code. Only entries known to be missing are removed.
    if (std::filesystem::exists(app.dataPath, isHidden) || isHidden) return false;
    Log("Removed " + app.bundleID + " from " + JSONFileName);
    return true;
  });
  const std::string& own = Application::BundleIdentifier();
  // If this application's recorded folder has vanished, its entry was dropped above, and it is
  // added again here with the present folder.
  if (std::ranges::find(apps, own, &ZMBaseIOSAppData::bundleID) == apps.end()) {
    apps.push_back({own, engine::Files::DataFolder()});
    Log("Added App Data for " + own + " into App Group Data.");
  }
  // A failed write is only logged; the list in memory is still filled.
  if (!engine::Files::Write(file, engine::WriteRecord(ZMBaseAppGroupJSONData{apps}, engine::JsonLayout::Indented))) {
    LogError("Failed to save App Groups Data");
  }

  std::string list = "Apps in App Group:\n";
  for (const ZMBaseIOSAppData& app : apps) {
    installedApps.push_back(app.bundleID);
    list += fmt::format("{}. {}\n", installedApps.size(), app.bundleID);
  }
  Log(list);
}

}  // namespace ZM::Base
