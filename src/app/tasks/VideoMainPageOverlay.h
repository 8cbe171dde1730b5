#pragma once

#include "app/navigation/LKMainPageOverlay.h"
#include "video/lesson/VideoManager.h"

namespace Inkleaf {

/// The overlay for a video task.
class VideoMainPageOverlay : public LKMainPageOverlay {
 public:
  engine::Ref<VideoManager> videoManager;

  int FrameRate() const override { return 60; }
  void OnOpen() override;
  void OnBackButtonPressed();
  void OnBackKeyPressed();

 private:
  void OnTaskFinished();
};
ENGINE_DESCRIBE(VideoMainPageOverlay, (LKMainPageOverlay), (videoManager, OnBackButtonPressed, OnBackKeyPressed))

}  // namespace Inkleaf
