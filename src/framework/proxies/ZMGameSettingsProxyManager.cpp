/*
 * Raises the bound proxy's setting changes again as the manager's own event, through which
 * ZMBaseSFXPlayer learns that effects were switched off.
 */
#include "framework/proxies/ZMGameSettingsProxyManager.h"

#include "common/log/ZMLogger.h"
#include "engine/scene/World.h"

namespace ZM::Base {

ZMGameSettingsProxyManager& ZMGameSettingsProxyManager::Instance() {
  return engine::World::Get().Part<ZMGameSettingsProxyManager>();
}

void ZMGameSettingsProxyManager::HandleBound(std::size_t found) {
  constexpr auto tag = "ZMGameSettingsProxyManager";
  proxy->OnSettingChanged.Add(
      this, [this](ZMGameSettingsProxySetting setting, bool state) { OnSettingChanged(setting, state); });
  ZMLogger::Log(tag, "Selected settings proxy: " + ProxyName());
  // Several proxies are only reported; the one already bound stays in use.
  if (found > 1) ZMLogger::LogError(tag, "More than 1 IZMGameSettingsProxy exists.");
}

}  // namespace ZM::Base
