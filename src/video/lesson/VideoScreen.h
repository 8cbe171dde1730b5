#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "lesson/runner/practice/IVideoScreen.h"
#include "video/controls/ZMVideoUIControllerBase.h"
#include "video/player/ZMStreamVideoController.h"

namespace Inkleaf {

/// Four bars that cover the part of the rectangle that the film doesn't fill.
class VideoMainPageBackgroundController : public engine::Component {
 public:
  engine::Ref<engine::Rectangle> left, right, up, down;
  glm::vec2 videoSize{1920, 1080};

  void Refresh();
  void Hide() { Show(false); }
  void OnRectChanged() override { Fit(); }

 private:
  void Fit();
  void Show(bool on);
};
ENGINE_DESCRIBE(VideoMainPageBackgroundController, (engine::Component), (left, right, up, down, videoSize))

/// A loading animation that moves up and down while a film is loaded.
class VideoLoadingAnimator : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> loadingAnimation;

  void Toggle(bool show);

 private:
  std::optional<engine::Tween> tween;
};
ENGINE_DESCRIBE(VideoLoadingAnimator, (engine::Component), (loadingAnimation))

/// The root component of film/Screen, for practice and video tasks. The picture is in the world, behind the activities;
/// the controls are above everything.
class VideoScreen : public engine::Component, public IVideoScreen {
 public:
  engine::Ref<engine::Rectangle> backdrop;  // always has the size of the screen
  engine::Ref<engine::Image> videoRenderer;
  engine::Ref<VideoMainPageBackgroundController> backgroundController;
  engine::Ref<VideoLoadingAnimator> videoLoadingAnimator;
  engine::Ref<engine::Canvas> controls;
  engine::Ref<ZMStreamUIVideoController> uiController;

  ZMStreamVideoController& VideoController() const { return Object().Need<ZMStreamVideoController>(); }
  /// While the controls are off, they are hidden, and the activities get the touches.
  void ToggleControls(bool on);

  void OpenVideo(const std::string& address, bool hls) override { OpenVideo(address, hls, true); }
  void OpenVideo(const std::string& address, bool hls, bool autoPlay);
  void PauseVideo() override { VideoController().PauseVideo(); }
  void ResumeVideo() override;
  void ShowLoading(bool on) override { videoLoadingAnimator->Toggle(on); }
  void ShowPicture(bool on) override;

  void OnCreated() override;
  void OnLateFrame() override;
};
ENGINE_DESCRIBE(VideoScreen, (engine::Component),
                (backdrop, videoRenderer, backgroundController, videoLoadingAnimator, controls, uiController))

}  // namespace Inkleaf
