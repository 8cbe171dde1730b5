/*
 * Registers the component classes of the film controls, the player and the lesson with the engine.
 */
#include "engine/fields/RegisterClass.h"
#include "video/controls/ZMVideoUIController.h"
#include "video/lesson/InteractionManager.h"
#include "video/lesson/LKVideoUIController.h"
#include "video/lesson/VideoActivity.h"
#include "video/lesson/VideoManager.h"
#include "video/player/ZMVideoController.h"

void RegisterVideo() {
  using namespace Inkleaf;
  using engine::RegisterClasses;
  // The bars are listed with their bases, and each base comes before the classes derived from it.
  // ZMVideoBar and ZMVideoDraggedBar are abstract, but are listed too.
  RegisterClasses<ZMStreamVideoController, ZMVideoButton, ZMVideoImage, ZMVideoNativeText, ZMVideoFadeable,
                  LKVideoFadeable, ZMVideoQualitySelectorFadeable, ZMVideoQualitySelector, ZMVideoBar,
                  ZMVideoProgressBar, ZMVideoRoundedProgressBar, ZMVideoDraggedBar, ZMVideoScrollBar, ZMVideoSlider,
                  ZMVideoUIControllerBase, LKVideoUIController>();
  // ZMVideoUIController derives from ZMVideoUIControllerBase, which the call above has registered.
  RegisterClasses<ZMVideoController, ZMVideoUIController>();
  RegisterClasses<VideoMainPageBackgroundController, VideoLoadingAnimator, VideoScreen, InteractionRunner,
                  InteractionManager, VideoManager, VideoActivity, VoiceModule>();
}
