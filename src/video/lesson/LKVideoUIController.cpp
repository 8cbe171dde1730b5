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

/// A child's first tap on the film's figures shows the controls, and the next one may hit the forward button.
void LKVideoUIController::ControlButton_OnPress(VideoButtonType type) {
  VideoManager* page = VideoManager::Instance();
  const bool isItsFilm = page && &Player() == &page->VideoController();
  if (type != VideoButtonType::Forward || !visible || !isItsFilm)
    return ZMStreamUIVideoController::ControlButton_OnPress(type);
  UpdateNextTimeToHideUI();
  page->ForwardVideo();
}

}  // namespace Inkleaf
