/*
 * Replaces two reactions of the base controls: playing and pausing swap the button without fading
 * the other controls, and a tap on the film toggles them without reaching the player.
 */
#include "video/controls/ZMVideoUIController.h"

namespace Inkleaf {

using enum VideoPlayerState;

void ZMVideoUIController::OnVideoPlayerStateChanged(VideoPlayerState state) {
  if (state != Playing && state != Paused) {
    ZMVideoUIControllerBase::OnVideoPlayerStateChanged(state);
    // Must follow the base's call, which sets the flag again for Ready.
    return LetPlayKeyGo();
  }
  OfferButton(state == Paused ? VideoButtonType::Play : VideoButtonType::Pause);
  if (state == Paused) return;
  visible = true;  // the pause button is shown, and hides after a while like the other controls
  // Only the pause button is hidden; visible stays true, so the next tap hides the controls.
  if (hidePauseButtonWhenPressingPlayButton && switchButtonFadable) switchButtonFadable->Fade(true, true);
}

void ZMVideoUIController::ControlButton_OnPress(VideoButtonType type) {
  const VideoPlayerState state = Player().State();
  if (type == VideoButtonType::VideoArea) {
    if (state == Ready || state == Playing || state == Paused) FadeUI(IsVisible(), false);
    return;
  }
  UpdateNextTimeToHideUI();
  Player().OnPressedUIButton(type);
}

}  // namespace Inkleaf
