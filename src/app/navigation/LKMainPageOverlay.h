#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

namespace Inkleaf {

/// Covers the main page, for instance while a task is played. It is the root of the template "MainPageOverlays/" + its
/// class name. It is created when it opens and destroyed when it closes. It handles the back key with a BackKey of the
/// layer Overlay.
class LKMainPageOverlay : public engine::Component {
 public:
  virtual ZM::Base::ScreenOrientation OrientationType() const { return ZM::Base::ScreenOrientation::LandscapeLeft; }
  virtual int FrameRate() const { return 30; }

  virtual void OnOpen() {}  // before its components are started
  virtual void OnClose() {}
};
ENGINE_DESCRIBE(LKMainPageOverlay, (engine::Component), ())

}  // namespace Inkleaf
