#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"
#include "framework/proxies/ZMGameSettingsProxySetting.h"

namespace ZM::Base {

/// The settings chosen by the parents. Without the module everything is on.
class IZMGameSettingsProxy : public engine::Owner {
 public:
  engine::Event<ZMGameSettingsProxySetting, bool> OnSettingChanged;

  virtual void Initialize() {}
  virtual bool GetSettingState(ZMGameSettingsProxySetting) const { return true; }
};
ENGINE_DESCRIBE(IZMGameSettingsProxy, (engine::Owner), ())

struct ZMGameSettingsProxyManager : ZMBaseProxyManager<ZMGameSettingsProxyManager, IZMGameSettingsProxy> {
  static constexpr std::string_view selected = "Selected settings proxy: ";
};

}  // namespace ZM::Base
