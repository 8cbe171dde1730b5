#include "app/tasks/LKPermissionHelper.h"

#include "common/log/LKLogger.h"
#include "engine/run/Application.h"
#include "ui-services/permissions/ZMPermissionHandler.h"
#include "ui-services/popups/ZMGenericPopupManager.h"

namespace Inkleaf {
namespace {

using engine::RunPlatform;
using PermissionType = LKPermissionHelper::PermissionType;

struct Permission {
  const char *name, *ofDevice, *rationale;
};
const Permission& About(PermissionType type) {
  static constexpr Permission kAll[] = {
      {"Microphone", ZMPermissionType::Microphone, "麦克风权限将用于跟读语音功能"},
      {"Storage", ZMPermissionType::AndroidWriteExternalStorage, "存储权限将用于跟读语音功能"}};
  return kAll[static_cast<int>(type)];
}

ZMPermissionHandler& Handler() { return *engine::Ref(ZMPermissionHandler::Instance()); }

std::vector<PermissionType> Missing() {
  const RunPlatform platform = engine::Application::Platform();
  std::vector<PermissionType> needed;
  if (platform == RunPlatform::Android || platform == RunPlatform::IOS) needed.push_back(PermissionType::Microphone);
  if (platform == RunPlatform::Android) needed.push_back(PermissionType::Storage);
  std::erase_if(needed, [](PermissionType type) { return Handler().HasPermission({About(type).ofDevice}); });
  return needed;
}

}  // namespace

bool LKPermissionHelper::HasNeededPermission() { return Missing().empty(); }

void LKPermissionHelper::RequestNeededPermission() {
  using namespace ZM::Base::GenericPopup;
  const std::vector<PermissionType> missing = Missing();
  if (missing.empty()) return;
  ZMGenericPopupManager::ShowPopup(
      ZMGenericPopupConfiguration(About(missing.front()).rationale, "好的", HeaderIcons::Fenno_Happy, "", true, true),
      Bind(&Handler(), [type = missing.front()](bool) { RequestPermission(type, true); }));
}

void LKPermissionHelper::CheckAndRequestNeededPermission() {
  for (const PermissionType type : Missing()) RequestPermission(type, false);
}

void LKPermissionHelper::RequestPermission(PermissionType permissionType, bool wasExplained) {
  const Permission& permission = About(permissionType);
  if (Handler().CanRequestPermission({permission.ofDevice})) {
    Handler().RequestPermission(ZMPermissionRequestData(
        permission.ofDevice, wasExplained ? ShowRationaleType::Never : ShowRationaleType::IfRequired));
  } else if (wasExplained) {
    LKLogger::Log(std::string("Open app settings for permission: ") + permission.name);
    Handler().ShowAppSettings();
  }
}

}  // namespace Inkleaf
