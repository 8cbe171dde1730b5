#pragma once

#include "engine/base/Event.h"

namespace ZM::Base {

/// The testers' hidden mode. No device can be granted it yet, so it is always off.
class ZMBaseTestMode : public engine::Owner {
 public:
  static ZMBaseTestMode& Instance();

  engine::Event<bool> OnTestModeToggled;
  engine::Event<> OnTestModeHidden;

  /// Tells once how it stands.
  void Initialize() { OnTestModeToggled(false); }
  bool IsEnabled() const { return false; }
};

}  // namespace ZM::Base
