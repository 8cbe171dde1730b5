#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "framework/testmode/ZMBaseTestModeDataManager.h"

namespace ZM::Base {

class ZMBaseTestModeControls;

/// The testers' hidden mode. Its controls show only on a device that was granted it; they switch it on and off, and
/// choose for the next start which servers the application talks to and from which region.
class ZMBaseTestMode : public engine::Component {
 public:
  enum class PermissionStatus { Pending, Allowed, Disallowed };
  static ZMBaseTestMode& Instance();

  engine::Event<bool> OnTestModeToggled;
  engine::Event<> OnTestModeHidden;

  /// Called by the framework's root when its runtime data is loaded. At the end it publishes the state of test mode.
  void Initialize();

  bool IsEnabled() const { return data.Data()._isTestModeEnabled && permission == PermissionStatus::Allowed; }
  /// The chosen servers. They stay the same during a run, whether test mode is on or not.
  ZMBaseTestModeTierType TierType() const { return data.Data()._testModeTierType; }
  ZMBaseTestModeForcedRegion ForcedRegion() const { return data.Data()._testModeForcedRegion; }

  void OnPause(bool paused) override;

 private:
  void MakeControls();
  engine::Routine RequestPermission();
  void HandlePermissionRequestComplete(bool isAllowed);
  void ShowControls();
  void HandleExternalTestModeTriggered();

  void HandleToggleClicked();
  void HandleCloseClicked();
  void HandleTierSelected(ZMBaseTestModeTierType tier);
  void HandleForcedRegionSelected(ZMBaseTestModeForcedRegion region);
  void QuitWith(ZMBaseTestModeTierType tier, ZMBaseTestModeForcedRegion region);

  ZMBaseTestModeDataManager data;
  PermissionStatus permission = PermissionStatus::Pending;
  engine::Ref<ZMBaseTestModeControls> controls;  // null on a device on which test mode was never allowed
};

}  // namespace ZM::Base
