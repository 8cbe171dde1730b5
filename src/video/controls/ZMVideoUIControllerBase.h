#pragma once

#include "engine/ui/Slider.h"
#include "video/controls/ZMVideoBar.h"
#include "video/controls/ZMVideoQualitySelector.h"

namespace Inkleaf {

/// Controls a film with the widgets that are its child objects. The player is on a parent object: it gets the user's
/// input, and its state decides which widgets are shown.
class ZMVideoUIControllerBase : public engine::Component, public IZMVideoUIController {
 public:
  // the order of its canvas while the controls are shown, and while they are hidden
  int backLayerOrder = -1, frontLayerOrder = 0;
  engine::Ref<engine::SceneObject> bufferingLoading;
  engine::Ref<engine::Slider> bufferingSlider;
  float timeToHideControlUI = 2;  // the controls are hidden after twice this time without a touch; 0: never
  bool initializeOnAwake = false;

  /// Connects the widgets with the player. Only the first call has an effect.
  virtual void Initialize();
  bool HavePlayButton() const override { return static_cast<bool>(playButton); }
  bool IsInitialized() const { return static_cast<bool>(player); }
  bool IsVisible() const { return visible || playKeyStays; }
  bool IsVideoBarBeingDragged() const { return isVideoBarBeingDragged; }

  void AddFadeable(ZMVideoFadeable& fadeable) { videoFadeables.emplace_back(&fadeable); }
  void FadeUI(bool fadeOut, bool immediate);
  void FadePreLoadUI(bool fadeOut, bool immediate);
  /// Hides all controls at once, including the play button.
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
  /// From now on, the play button is hidden together with the other controls.
  void LetPlayKeyGo() { playKeyStays = false; }
  void UpdateNextTimeToHideUI();

  engine::Ref<ZMVideoQualitySelector> qualitySelector;
  // the Fadeable of the button that is currently shown: play or pause
  engine::Ref<ZMVideoFadeable> switchButtonFadable;
  bool visible = false;

 private:
  void GetVideoComponentsReferences();
  void WarnOfMissingWidgets() const;
  void OnUpdatedVideoFrame(float currentTime, float duration);
  void OnScrollbarDrag(float value);
  void ShowError(bool on);
  /// Shows the play or pause button, and hides the other one.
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
  // the play button stays visible while the film is paused, because small children don't know that a tap shows it
  bool playKeyStays = false;
};
ENGINE_DESCRIBE(ZMVideoUIControllerBase, (engine::Component),
                (backLayerOrder, frontLayerOrder, bufferingLoading, bufferingSlider, timeToHideControlUI,
                 initializeOnAwake))

using ZMStreamUIVideoController = ZMVideoUIControllerBase;

}  // namespace Inkleaf
