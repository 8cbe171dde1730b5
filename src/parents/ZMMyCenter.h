#pragma once

#include "engine/scene/World.h"
#include "framework/modules/IZMBaseModuleProxy.h"

namespace Inkleaf {

/// The pages for parents.
class ZMMyCenter : public ZM::Base::IZMBaseModuleProxy {
 public:
  /// So far it is a sheet with the help and the legal pages, and the small entries of other modules.
  static void TryOpenMyCenter();
  static void CloseMyCenter();
  static engine::Event<bool>& OnFullScreenOverlayToggled() {
    struct Toggled : engine::Event<bool> {};
    return engine::World::Get().Part<Toggled>();
  }

  std::string GetModuleKey() const override { return "ZMMyCenter"; }
  bool IsModuleOnScreen() const override;
};
ENGINE_DESCRIBE(ZMMyCenter, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace Inkleaf
