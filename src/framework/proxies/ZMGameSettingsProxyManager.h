#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"
#include "framework/proxies/ZMGameSettingsProxySetting.h"

namespace ZM::Base {

/// The game settings, as everybody else sees them.
class IZMGameSettingsProxy : public engine::Owner {
 public:
  engine::Event<ZMGameSettingsProxySetting, bool> OnSettingChanged;
  virtual bool GetSettingState(ZMGameSettingsProxySetting setting) const = 0;
};
ENGINE_DESCRIBE(IZMGameSettingsProxy, (engine::Owner), ())

class ZMGameSettingsProxyManager : public ZMBaseProxyManager<IZMGameSettingsProxy> {
 public:
  static ZMGameSettingsProxyManager& Instance();

  engine::Event<ZMGameSettingsProxySetting, bool> OnSettingChanged;
  bool GetSettingState(ZMGameSettingsProxySetting setting) const { return proxy && proxy->GetSettingState(setting); }

 private:
  void HandleBound(std::size_t found) override;
};

}  // namespace ZM::Base
