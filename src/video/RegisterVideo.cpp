#include "engine/fields/RegisterClass.h"
#include "video/lesson/InteractionManager.h"
#include "video/lesson/LKVideoUIController.h"
#include "video/lesson/VideoActivity.h"
#include "video/lesson/VideoManager.h"

void RegisterVideo() {
  using namespace Inkleaf;
  using engine::RegisterClasses;
  RegisterClasses<ZMStreamVideoController, ZMVideoButton, ZMVideoImage, ZMVideoNativeText, ZMVideoFadeable,
                  LKVideoFadeable, ZMVideoQualitySelectorFadeable, ZMVideoQualitySelector, ZMVideoBar,
                  ZMVideoProgressBar, ZMVideoRoundedProgressBar, ZMVideoDraggedBar, ZMVideoScrollBar, ZMVideoSlider,
                  ZMVideoUIControllerBase, LKVideoUIController>();
  RegisterClasses<VideoMainPageBackgroundController, VideoLoadingAnimator, VideoScreen, InteractionRunner,
                  InteractionManager, VideoManager, VideoActivity, VoiceModule>();
}
