#include "app/start/LKInitialConnectionController.h"

#include "engine/tween/Tween.h"
#include "framework/backend/ZMBaseDataFetcher.h"
#include "ui-services/popups/ZMGenericPopupManager.h"

namespace Inkleaf {

void LKInitialConnectionController::StopConnectionView() {
  if (!connectionView) return;  // already destroyed
  engine::Tween::Fade(*connectionViewImage, 0, 1);
  engine::Tween::Fade(*connectionViewImageBG, 0, 0.8).OnDone(Bind(&*connectionView, &engine::SceneObject::Destroy));
}

void LKInitialConnectionController::ShowConnectionTimeoutPopup() {
  using namespace ZM::Base::GenericPopup;
  ZMGenericPopupManager::ShowPopup(ZMGenericPopupConfiguration("无法连接到服务器，请检查网络后重试。", "重试",
                                                               HeaderIcons::Fenno_Annoyed, "", false, true),
                                   Bind(this, &LKInitialConnectionController::TryReFetchBackendData));
}

void LKInitialConnectionController::TryReFetchBackendData() {
  // Retries after a failed fetch too, because the popup is shown for that.
  using ZM::Base::ZMBaseDataFetcherState;
  auto& fetcher = ZM::Base::ZMBaseDataFetcher::Instance();
  if (fetcher.IsCompleted() || fetcher.State() == ZMBaseDataFetcherState::Failed) fetcher.FetchData(false);
}

}  // namespace Inkleaf
