#pragma once

#include "engine/base/Event.h"
#include "engine/scene/SceneObject.h"
#include "framework/testmode/ZMBaseTestModeData.h"

namespace ZM::Base {

/// The floating panel by which a tester steers test mode. It has no looks yet.
class ZMBaseTestModeControls : public engine::Component {
 public:
  engine::Event<> OnClickTestModeToggle;
  engine::Event<> OnClickTestModeCloseButton;
  engine::Event<ZMBaseTestModeTierType> OnTierSelected;
  engine::Event<ZMBaseTestModeForcedRegion> OnForcedRegionSelected;

  void Initialize() { DisableControls(true); }
  void EnableControls(bool /*forcedModeOn*/) { Object().SetActive(true); }
  void DisableControls(bool /*immediately*/) { Object().SetActive(false); }
  void DisplayTestMode(const ZMBaseTestModeData&) {}
};

}  // namespace ZM::Base
