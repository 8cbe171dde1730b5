#include "video/RegisterVideo.h"

#include "engine/fields/RegisterClass.h"
#include "activities/games/choice/LKInteractionUIMCQ.h"
#include "video/lesson/LKVideoUIController.h"
#include "video/lesson/VideoManager.h"

void Inkleaf::RegisterVideo() {
  using engine::RegisterClasses;
  RegisterClasses<ZMStreamVideoController, ZMVideoButton, ZMVideoImage, ZMVideoNativeText, ZMVideoFadeable,
                  LKVideoFadeable, ZMVideoQualitySelectorFadeable, ZMVideoQualitySelector, ZMVideoBar,
                  ZMVideoProgressBar, ZMVideoRoundedProgressBar, ZMVideoDraggedBar, ZMVideoScrollBar, ZMVideoSlider,
                  ZMVideoUIControllerBase, LKVideoUIController>();
  RegisterClasses<VideoMainPageBackgroundController, VideoLoadingAnimator, VideoScreen, InteractionRunner, VideoManager,
                  LKInteractionUIMCQ, LKInteractionUIMCQFullScreen, LKInteractionUIMCQPartialScreen, QuizActivity>();
  AddFilmWords();
}
