/*
 * Watches one round of module initialisation and reports the modules that have not answered in
 * time to the log and to analytics. Starting copies the proxies' keys, and each initialised event
 * takes its key away. The last key or the timeout, whichever comes first, ends the tracking by
 * destroying the object that carries this component.
 */
#include "framework/modules/ZMBaseModuleProxyTracker.h"

#include "common/log/ZMLogger.h"
#include "engine/scene/World.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/modules/ZMBaseGameProxy.h"
#include "framework/proxies/ZMBaseAnalyticsProxyManager.h"

#include <algorithm>

namespace ZM::Base {
namespace {
void Log(std::string_view message) { ZMLogger::Log("ZMBaseModuleProxyTracker", message); }
}  // namespace

ZMBaseModuleProxyTracker& ZMBaseModuleProxyTracker::Instance() {
  return engine::World::Get().Persistent<ZMBaseModuleProxyTracker>("ZMBaseModuleProxyTracker");
}

void ZMBaseModuleProxyTracker::TryStartTrackingModuleInitialization(
    std::span<const std::unique_ptr<IZMBaseModuleProxy>> proxies) {
  if (proxies.empty()) {
    Log("No modules to track.");
    return End();
  }
  for (const auto& proxy : proxies) {
    // Events bring only a key, so the kind of proxy is noted now for the later report.
    pending.push_back({proxy->GetModuleKey(), dynamic_cast<const ZMBaseGameProxy*>(proxy.get()) != nullptr});
  }
  ZMBaseEventAggregator::GetEvent<OnModuleInitializedEvent>().Subscribe(
      this, &ZMBaseModuleProxyTracker::HandleModuleInitialized);
  Log(fmt::format("Will start tracking modules initialization for {} modules over {} seconds.", pending.size(),
                  ModuleProxyInitializationMaxTime));
  CallAfter(ModuleProxyInitializationMaxTime, Bind(this, &ZMBaseModuleProxyTracker::ReportLateModules));
}

void ZMBaseModuleProxyTracker::HandleModuleInitialized(const std::string& key) {
  // Ends only if this event removed the last entry; an untracked key changes nothing. With A and B
  // pending, A leaves B waiting and B ends it.
  if (std::erase_if(pending, [&key](const Pending& one) { return one.key == key; }) == 0 || !pending.empty()) return;
  Log("All modules initialized.");
  End();
}

void ZMBaseModuleProxyTracker::ReportLateModules() {
  std::string late =
      fmt::format("{} failed to initialize within {} seconds:", pending.size(), ModuleProxyInitializationMaxTime);
  for (const Pending& one : pending) late += "\n" + one.key;
  Log(late);

  const auto isGame = &Pending::isGameProxy;
  // One late game proxy gives Game, one late framework module gives Framework, and both together
  // fail the two tests and give FrameworkAndGame.
  const char* type = std::ranges::all_of(pending, isGame)    ? "Game"
                     : std::ranges::none_of(pending, isGame) ? "Framework"
                                                             : "FrameworkAndGame";
  ZMBaseAnalyticsProxyManager::Instance().LogEvent(IZMBaseAnalyticsProxy::Service::EngineAnalytics,
                                                   "ZMBase_ModuleProxyInitializationFailed", {{"ProxyType", type}});
  End();
}

void ZMBaseModuleProxyTracker::End() {
  Log("Destroying.");
  // Comes before the destruction, so that no later event is delivered to a destroyed component.
  ZMBaseEventAggregator::GetEvent<OnModuleInitializedEvent>().Unsubscribe(
      this, &ZMBaseModuleProxyTracker::HandleModuleInitialized);
  Object().Destroy();
}

}  // namespace ZM::Base
