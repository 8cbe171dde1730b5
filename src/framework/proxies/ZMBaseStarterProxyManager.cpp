/*
 * Raises the starter proxy's two events again as the manager's own and then starts the proxy.
 */
#include "framework/proxies/ZMBaseStarterProxyManager.h"

#include "common/log/ZMLogger.h"
#include "engine/scene/World.h"

namespace ZM::Base {

ZMBaseStarterProxyManager& ZMBaseStarterProxyManager::Instance() {
  return engine::World::Get().Part<ZMBaseStarterProxyManager>();
}

void ZMBaseStarterProxyManager::HandleBound(std::size_t) {
  ZMLogger::Log("ZMBaseStarterProxyManager", "Selected Starter Proxy: " + ProxyName());
  proxy->OnIntroComplete.Add(this, [this] { OnIntroComplete(); });
  proxy->OnReleaseStart.Add(this, [this] { OnReleaseStart(); });
  // Comes after both subscriptions, so that an event raised during initialisation still reaches
  // the manager's listeners.
  proxy->Initialize();
}

}  // namespace ZM::Base
