#pragma once

#include "engine/ui/Slider.h"
#include "video/controls/ZMVideoBar.h"
#include "video/controls/ZMVideoQualitySelector.h"

namespace Inkleaf {

/// Shows and hides the widgets below it, hands what fingers do to the player above it, and follows that player's state.
class ZMVideoUIControllerBase : public engine::Component, public IZMVideoUIController {
 public:
  int backLayerOrder = -1, frontLayerOrder = 0;  // of its canvas, while the controls are shown and hidden
  engine::Ref<engine::SceneObject> bufferingLoading;
  engine::Ref<engine::Slider> bufferingSlider;
  float timeToHideControlUI = 2;  // they go twice this time after the last touch; 0: never
  bool initializeOnAwake = false;

  /// Only the first call counts.
  virtual void Initialize();
  bool HavePlayButton() const override { return static_cast<bool>(playButton); }
  bool IsInitialized() const { return static_cast<bool>(player); }
  bool IsVisible() const { return visible || playKeyStays; }
  bool IsVideoBarBeingDragged() const { return isVideoBarBeingDragged; }

  void AddFadeable(ZMVideoFadeable& fadeable) { videoFadeables.emplace_back(&fadeable); }
  void FadeUI(bool fadeOut, bool immediate);
  void FadePreLoadUI(bool fadeOut, bool immediate);
  /// At once, and the play key too.
  void Hide();
  void SetMessage(const std::string& message);
  /// "01:05"
  static std::string GetTimeString(float seconds);

  void OnCreated() override;
  void OnFixedStep() override;
  void OnLateFrame() override;

 protected:
  virtual void OnScrollbarDragEnd(float value);
  virtual void OnVideoPlayerStateChanged(VideoPlayerState state);
  virtual void ControlButton_OnPress(VideoButtonType type);

  IZMVideoController& Player() const { return *player; }
  void OfferButton(VideoButtonType type) { Offer(type == VideoButtonType::Play ? playButton : pauseButton); }
  /// From now on the play key goes with the other controls.
  void LetPlayKeyGo() { playKeyStays = false; }
  void UpdateNextTimeToHideUI();

  engine::Ref<ZMVideoQualitySelector> qualitySelector;
  engine::Ref<ZMVideoFadeable> switchButtonFadable;  // of the button that is offered
  bool visible = false;

 private:
  void GetVideoComponentsReferences();
  void WarnOfMissingWidgets() const;
  void OnUpdatedVideoFrame(float currentTime, float duration);
  void OnScrollbarDrag(float value);
  void ShowError(bool on);
  /// Play or pause: the other one goes.
  void Offer(const engine::Ref<ZMVideoButton>& button);

  engine::Ref<IZMVideoController> player;
  std::vector<engine::Ref<ZMVideoButton>> videoButtons;
  engine::Ref<ZMVideoButton> playButton, pauseButton;
  engine::Ref<ZMVideoText> messageText, currentTimeText, durationTimeText;
  engine::Ref<ZMVideoImage> errorImage;
  engine::Ref<ZMVideoBar> videoBar;
  std::vector<engine::Ref<ZMVideoFadeable>> preLoadFadeables, videoFadeables;
  double nextTimeToHideUI = 0;
  bool isVideoBarBeingDragged = false;
  bool playKeyStays = false;  // over a film that stands still: a small child doesn't know that a tap would bring it
};
ENGINE_DESCRIBE(ZMVideoUIControllerBase, (engine::Component),
                (backLayerOrder, frontLayerOrder, bufferingLoading, bufferingSlider, timeToHideControlUI,
                 initializeOnAwake))

using ZMStreamUIVideoController = ZMVideoUIControllerBase;

}  // namespace Inkleaf
