#pragma once

#include "video/controls/ZMVideoUIControllerBase.h"

namespace Inkleaf {

/// The controls of a ZMVideoController. A tap on the film shows or hides them. They stay visible when the film starts.
class ZMVideoUIController : public ZMVideoUIControllerBase {
 public:
  bool hidePauseButtonWhenPressingPlayButton = false;  // until a tap shows the controls again

 protected:
  void OnVideoPlayerStateChanged(VideoPlayerState state) override;
  void ControlButton_OnPress(VideoButtonType type) override;
};
ENGINE_DESCRIBE(ZMVideoUIController, (ZMVideoUIControllerBase), (hidePauseButtonWhenPressingPlayButton))

}  // namespace Inkleaf
