#pragma once

#include "video/controls/ZMVideoUIControllerBase.h"

namespace Inkleaf {

/// The controls over the course's films: qualities only where they are switched on, and no landing inside a loop.
class LKVideoUIController : public ZMStreamUIVideoController {
 public:
  void Initialize() override;

 private:
  void OnScrollbarDragEnd(float value) override;
};
ENGINE_DESCRIBE(LKVideoUIController, (ZMStreamUIVideoController), ())

}  // namespace Inkleaf
