#pragma once

#include "video/controls/ZMVideoUIControllerBase.h"

namespace Inkleaf {

/// The controls of a ZMVideoController. A tap on the film shows and hides them, and they stay when it begins to play.
class ZMVideoUIController : public ZMVideoUIControllerBase {
 public:
  bool hidePauseButtonWhenPressingPlayButton = false;  // until a tap brings it with the others

 protected:
  void OnVideoPlayerStateChanged(VideoPlayerState state) override;
  void ControlButton_OnPress(VideoButtonType type) override;
};
ENGINE_DESCRIBE(ZMVideoUIController, (ZMVideoUIControllerBase), (hidePauseButtonWhenPressingPlayButton))

}  // namespace Inkleaf
