#include "app/popups/LKLoadingOverlay.h"

#include "common/log/ZMLogger.h"
#include "content/settings/LKGlobalHelper.h"
#include "engine/assets/Template.h"
#include "engine/scene/World.h"

#include <set>

namespace Inkleaf {
namespace {

constexpr auto kName = "LKLoadingOverlay", kOwnAccessPoint = "GameLoadingOverlay";

struct Overlay {
  engine::Ref<engine::SceneObject> object;
  std::set<std::string> accessPoints;
};
Overlay& Shared() { return engine::World::Get().Part<Overlay>(); }

}  // namespace

void LKLoadingOverlay::ShowPopup() {
  if (!IsShowing()) {
    Shared().object = &engine::Make(kName);
    engine::World::Get().scenes.Keep(*Shared().object);
  }
  AddAccessPoint(kOwnAccessPoint);
}

void LKLoadingOverlay::ClosePopup() {
  RemoveAccessPoint(kOwnAccessPoint);
  if (!IsShowing() || !Shared().accessPoints.empty()) return;
  std::exchange(Shared().object, nullptr)->Destroy();
  LKGlobalHelper::CleanMemory();
}

bool LKLoadingOverlay::IsShowing() { return static_cast<bool>(Shared().object); }
void LKLoadingOverlay::AddAccessPoint(const std::string& accessPoint) { Shared().accessPoints.insert(accessPoint); }

void LKLoadingOverlay::RemoveAccessPoint(const std::string& accessPoint) {
  if (Shared().accessPoints.erase(accessPoint)) return;
  ZMLogger::LogError(kName, "Can't close popup as access point " + accessPoint + " is not in the list");
}

}  // namespace Inkleaf
