/*
 * Shows one parents' lock at a time and hands its answer to the caller. Show and ForceShow both
 * lead to ShowParentsLock, which gets the settings from the data manager, adds the configuration
 * stored for the access point, builds a panel from a template and passes it the outcome. The early
 * exits call the outcome themselves, before ShowParentsLock returns. The panel's events are raised
 * again through the manager's own, so listeners needn't know the panel.
 */
#include "ui-services/lock/ZMParentsLockManager.h"

#include "engine/assets/Template.h"
#include "engine/fields/Enum.h"
#include "framework/ZMBase.h"
#include "ui-services/lock/ZMParentsLockBase.h"

namespace Inkleaf {
namespace {

constexpr auto kName = "ZMParentsLockManager";
constexpr auto kAPIVersion = "1";

ZM::Base::ParentsLockInformationData& Information() {
  return ZM::Base::ZMBase::Instance().RuntimeCoreData().parentsLockInformationData;
}

}  // namespace

void ZMParentsLockManager::Initialize() {
  ZMParentsLockLogger::Log(kName, "Trying to initialize");
  // The flag is set before the work, so a repeated call ends here and doesn't add the status
  // listener twice.
  if (std::exchange(isInitialized, true)) {
    return ZMParentsLockLogger::Log(kName, "Already initialized. Skipping.");
  }
  Information().apiVersion = kAPIVersion;
  dataManager.OnDataStatusChanged.Add(this, [this](ZMParentsLockDataStatus status) {
    ZMParentsLockLogger::Log(kName, "Data Status: " + engine::EnumName(status));
    if (status == ZMParentsLockDataStatus::Received) Information().cmsDataVersion = dataManager.Data().cmsDataVersion;
  });
  // The listener is already in place, so it also hears a status that is raised during this call.
  dataManager.Initialize();
}

ZMParentsLockBase* ZMParentsLockManager::Current() {
  ZMParentsLockBase* panel = Instance().current.Get();
  // A panel that has answered no longer counts as open, even while its object still exists, so the
  // next lock needn't wait for it to go away.
  return panel && !panel->HasAnswered() ? panel : nullptr;
}

void ZMParentsLockManager::ForceClose() {
  if (Current()) Current()->ForceClose();
}

void ZMParentsLockManager::AddShowConfigByAccessPoint(const std::string& accessPoint, ZMParentsLockShowConfig config) {
  Instance().showConfigs.insert_or_assign(accessPoint, std::move(config));
}
bool ZMParentsLockManager::RemoveShowConfigByAccessPoint(const std::string& accessPoint) {
  return Instance().showConfigs.erase(accessPoint) > 0;
}

void ZMParentsLockManager::ShowParentsLock(const Outcome& outcome, const std::string& accessPoint, bool forceShow) {
  ZMParentsLockDataManager::ShowData showData = dataManager.GenerateShowData(accessPoint, forceShow);
  // A killed lock counts as passed, without a panel.
  if (showData.IsKilled) return outcome({accessPoint, showData.ParentLockType, true});
  // An empty access point gets no stored configuration, even if one was added under the empty key.
  if (const auto config = showConfigs.find(accessPoint); !accessPoint.empty() && config != showConfigs.end()) {
    showData.ShowConfig = config->second;
  }
  const ZMParentsLockStatus refused{accessPoint, showData.ParentLockType, false};
  if (Current()) return outcome(refused);

  const auto source = engine::Resources::Load<engine::Template>(showData.ParentLockType);
  if (!source) {
    ZMParentsLockLogger::LogError(kName, "There is no template " + showData.ParentLockType);
    return outcome(refused);
  }
  engine::SceneObject& root = source->Make();
  engine::World::Get().scenes.Keep(root);
  ZMParentsLockBase& panel = root.Need<ZMParentsLockOrientationSelector>().GetParentsLock();
  // Set before Show, so that Current already finds the panel while it opens.
  current = &panel;
  panel.OnParentsLockOpen.Add(this, [this] { OnParentsLockOpen(); });
  panel.OnParentsLockDestroy.Add(this, [this](bool unlocked) { OnParentsLockDestroy(unlocked); });
  panel.OnParentsLockPanelScaleFinished.Add(this, [this] { OnParentsLockPanelScaleFinished(); });
  panel.Show(outcome, Bind(&root, [&root] { root.Destroy(); }), std::move(showData));
}

}  // namespace Inkleaf
