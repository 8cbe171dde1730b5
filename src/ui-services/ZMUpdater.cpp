#include "ui-services/ZMUpdater.h"

#include "engine/native/Desktop.h"
#include "engine/run/Application.h"
#include "framework/proxies/ZMBaseParentsLockProxyManager.h"

namespace Inkleaf {

ZMUpdater& ZMUpdater::Instance() { return engine::World::Get().Part<ZMUpdater>(); }

void ZMUpdaterAlertController::OnAlertClosed(const std::string& value, const ZMUpdaterData::AlertData& data) {
  const engine::Callback<bool> finish = Bind(&ZMUpdater::Instance(), [data](bool toStore) {
    if (toStore) engine::Desktop::OpenAddress(data.appStoreUrl);
    if (data.isRequired) engine::Application::Quit();
  });
  if (value == "1") return finish(false);
  ZM::Base::ZMBaseParentsLockProxyManager::Instance().Show(finish);
}

}  // namespace Inkleaf
