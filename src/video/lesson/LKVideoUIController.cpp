#include "video/lesson/LKVideoUIController.h"

#include "content/settings/LKRemoteConfigManager.h"
#include "video/lesson/VideoManager.h"

namespace Inkleaf {

void LKVideoUIController::Initialize() {
  ZMStreamUIVideoController::Initialize();
  if (!qualitySelector) return;
  const auto& switches = LKRemoteConfigManager::Instance();
  qualitySelector->Object().SetActive(switches.IsAdaptiveStreamEnabled() && switches.IsQualitySelectorEnabled());
}

void LKVideoUIController::OnScrollbarDragEnd(float value) {
  if (const VideoManager* page = VideoManager::Instance()) value = page->CalculateRealSeekPosition(value);
  ZMStreamUIVideoController::OnScrollbarDragEnd(value);
}

}  // namespace Inkleaf
