#pragma once

#include "video/controls/ZMVideoUIControllerBase.h"

namespace Inkleaf {

/// The controls of the course's films. The quality selector is only shown if the remote settings enable it, and seeking
/// into a loop jumps to the loop's end.
class LKVideoUIController : public ZMStreamUIVideoController {
 public:
  void Initialize() override;

 private:
  void OnScrollbarDragEnd(float value) override;
  void ControlButton_OnPress(VideoButtonType type) override;
};
ENGINE_DESCRIBE(LKVideoUIController, (ZMStreamUIVideoController), ())

}  // namespace Inkleaf
