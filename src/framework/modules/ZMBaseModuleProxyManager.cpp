/*
 * Builds the ordered list of module proxies, takes them through initialising and launching, and
 * decides which module may have the screen. Each phase fills pendingKeys and calls the proxies one
 * by one; they answer through events, during the call or later, and the last answer ends the
 * phase. A launch requested too early is remembered and follows the initialisation. A granted
 * screen request pushes the suspended owner onto the background stack, from which the latest one
 * returns when another module closes.
 */
#include "framework/modules/ZMBaseModuleProxyManager.h"

#include "common/log/ZMLogger.h"
#include "engine/assets/Resources.h"
#include "engine/fields/Classes.h"
#include "engine/scene/World.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/modules/ZMBaseGameProxy.h"
#include "framework/modules/ZMBaseModuleAutoInitializationConfig.h"
#include "framework/modules/ZMBaseModuleProxyTracker.h"

#include <algorithm>
#include <ranges>

namespace ZM::Base {
namespace {

void Log(std::string_view message) { ZMLogger::Log("<color=orange>ZMBaseModuleProxyManager</color>", message); }

bool IsGameProxy(const IZMBaseModuleProxy& proxy) { return dynamic_cast<const ZMBaseGameProxy*>(&proxy) != nullptr; }

/// Sorts the game's proxies after all others, and each group by priority.
std::pair<bool, std::ptrdiff_t> Rank(const std::unique_ptr<IZMBaseModuleProxy>& proxy) {
  // A key that is not in the list gets the list's size as its position. So ZMMyCenter ranks
  // {false, 0}, ZMAnalytics {false, 1}, another framework module {false, 2} and a game proxy with
  // an unlisted key {true, 2}; false sorts before true.
  const auto& first = ZMBaseModuleProxyManager::ModulePriorityList;
  return {IsGameProxy(*proxy), std::ranges::find(first, proxy->GetModuleKey()) - first.begin()};
}

}  // namespace

ZMBaseModuleProxyManager::ZMBaseModuleProxyManager(const ZMBaseRuntimeCoreData& runtimeCoreData) {
  using Config = ZMBaseModuleAutoInitializationConfig;
  const auto config = engine::Resources::Load<Config>("ZMBase/ZMBaseModuleAutoInitializationConfig");
  // Without the asset, a default-constructed config supplies the scene names.
  scenesForInitializingModules = (config ? *config : Config()).scenesForInitializingModules;

  ZMBaseEventAggregator::GetEvent<OnModuleInitializedEvent>().Subscribe(
      this, &ZMBaseModuleProxyManager::HandleModuleInitialized);
  ZMBaseEventAggregator::GetEvent<OnModuleLaunchedEvent>().Subscribe(this,
                                                                     &ZMBaseModuleProxyManager::HandleModuleLaunched);
  ZMBaseEventAggregator::GetEvent<OnModuleScreenRequestEvent>().Subscribe(
      this, &ZMBaseModuleProxyManager::HandleScreenRequest);
  ZMBaseEventAggregator::GetEvent<OnModuleOnScreenEvent>().Subscribe(this,
                                                                     &ZMBaseModuleProxyManager::HandleModuleOnScreen);
  FindModules(runtimeCoreData);
}

void ZMBaseModuleProxyManager::FindModules(const ZMBaseRuntimeCoreData& runtimeCoreData) {
  std::vector<std::string_view> enabledKeys;
  const auto records = runtimeCoreData.GetModuleInformationData();
  for (const ModuleInformationData* module : records) {
    if (module->enabled) enabledKeys.push_back(module->ModuleKey());
  }
  proxies = engine::Classes::MakeAll<IZMBaseModuleProxy>();
  // If two proxies have the same key, the one that was registered later is kept.
  for (auto& proxy : proxies | std::views::reverse) {
    const std::string key = proxy->GetModuleKey();
    // A match uses the key up, so an earlier registered proxy with the same key finds nothing left
    // here and, unless it belongs to the game, is removed below.
    if (std::erase(enabledKeys, key) > 0) {
      Log("Module proxy " + key + " instantiated properly.");
    } else if (IsGameProxy(*proxy)) {
      Log("Instantiated game proxy " + key);
    } else {
      // Only a key without any record is an error. A disabled module or a duplicate does have a
      // record, and is merely logged.
      if (std::ranges::find(records, key, &ModuleInformationData::ModuleKey) == records.end()) {
        engine::log::Error(
            "{}: the runtime data has no record of this module, so it never starts. Derive it from "
            "ZMBaseGameProxy, which needs none",
            key);
      }
      Log("Removing module proxy for " + key + ". Module is disabled or its key is duplicated.");
      // Resetting leaves an empty slot, so the loop's iterators stay valid. The slots must be
      // erased before sorting, because Rank dereferences the pointers.
      proxy.reset();
    }
  }
  std::erase(proxies, nullptr);
  // The sort must be stable: proxies of equal rank keep the order of their registration.
  std::ranges::stable_sort(proxies, {}, Rank);
}

void ZMBaseModuleProxyManager::TryInitializeModules() {
  if (state != State::PendingModuleInitialization) return;
  engine::Scenes& scenes = engine::World::Get().scenes;
  const std::string& scene = scenes.Active().Name();
  if (TryInitializeModulesIn(scene)) return;
  Log("Won't initialize modules in scene: " + scene +
      ". Will wait for scene to change or for Launch modules to be called.");
  // The handler stays until InitializeModules removes it, so loading a scene that is not listed
  // simply leaves the modules waiting.
  scenes.onLoaded.Add(this, &ZMBaseModuleProxyManager::HandleSceneLoaded);
}

bool ZMBaseModuleProxyManager::TryInitializeModulesIn(const std::string& scene) {
  if (std::ranges::find(scenesForInitializingModules, scene) == scenesForInitializingModules.end()) {
    Log("Can't modules in scene: " + scene);
    return false;
  }
  Log("Initializing modules in scene: " + scene);
  InitializeModules();
  return true;
}

void ZMBaseModuleProxyManager::HandleSceneLoaded() {
  for (const engine::Scene* scene : engine::World::Get().scenes.Loaded()) {
    // Several scenes may be loaded at once; the first listed one starts the modules and ends the
    // search.
    if (state != State::PendingModuleInitialization || TryInitializeModulesIn(scene->Name())) return;
  }
}

void ZMBaseModuleProxyManager::InitializeModules() {
  // LaunchEnabledModules can get here while the scene handler is still waiting, so the handler is
  // removed here and not where a scene matches.
  engine::World::Get().scenes.onLoaded.Remove(this, &ZMBaseModuleProxyManager::HandleSceneLoaded);
  state = State::ModulesInitializationInProgress;
  // Tracking must begin before the proxies are asked: one that reports inside its own Initialize
  // would otherwise be missed and counted as late.
  ZMBaseModuleProxyTracker::Instance().TryStartTrackingModuleInitialization(proxies);
  // With no proxies no event would ever arrive, so the phase is ended directly.
  if (proxies.empty()) {
    HandleAllInitialized();
  } else {
    AskEach("Initializing module with key ", &IZMBaseModuleProxy::Initialize, &IZMBaseModuleProxy::ReportInitialized);
  }
}

void ZMBaseModuleProxyManager::AskEach(std::string_view announcement, Call call, Call report) {
  // The whole list is filled before the first call, because a proxy may report from inside it.
  // With only its own key listed, that report would end the phase while others had not been asked.
  pendingKeys = GetEnabledModulesKeys();
  // The last report may arrive inside a call and begin the launch, which refills pendingKeys with
  // the same keys. Comparing states keeps a proxy that throws after this from being reported for a
  // phase that is over.
  const State askedIn = state;
  for (const auto& proxy : proxies) {
    const std::string key = proxy->GetModuleKey();
    Log(std::string(announcement) + key);
    try {
      ((*proxy).*call)();
    } catch (...) {
      engine::ReportError(proxy.get());
      // This module will never report, so report for it: the start must not wait.
      if (state == askedIn && std::ranges::count(pendingKeys, key)) ((*proxy).*report)();
    }
  }
}

// Removes one occurrence of the key, since two game proxies may share a key and each owes a
// report. With A and B pending, A returns false and then B returns true.
bool ZMBaseModuleProxyManager::NoneIsPendingWithout(const std::string& key) {
  const auto found = std::ranges::find(pendingKeys, key);
  if (found != pendingKeys.end()) pendingKeys.erase(found);
  if (pendingKeys.empty()) {
    Log("There are no more pending modules.");
    return true;
  }
  if (ZMLogger::IsEnabled()) {
    std::string waiting = "Waiting for following modules.";
    for (const std::string& one : pendingKeys) waiting += "\n\t-> " + one;
    Log(waiting);
  }
  return false;
}

void ZMBaseModuleProxyManager::HandleModuleInitialized(const std::string& key) {
  Log("Initialized module with key " + key);
  if (NoneIsPendingWithout(key)) HandleAllInitialized();
}

void ZMBaseModuleProxyManager::HandleAllInitialized() {
  Log("Initialized all modules.");
  // The state changes before the event, so a subscriber that calls LaunchEnabledModules gets a
  // launch and not a remembered request.
  state = State::ModulesInitialized;
  OnAllModulesInitialized();
  // The request is cleared as it is read, so it is honoured once.
  if (std::exchange(isLaunchPending, false)) LaunchEnabledModules();
}

// Before initialisation this starts it, whatever the scene; during initialisation it only leaves a
// request that HandleAllInitialized picks up.
void ZMBaseModuleProxyManager::LaunchEnabledModules() {
  if (state == State::ModulesInitialized) {
    if (proxies.empty()) {
      Log("Could not find any enabled modules to initialize. Skipping the step. ");
      OnAllModulesLaunched();
    } else {
      AskEach("Loading module with key ", &IZMBaseModuleProxy::Launch, &IZMBaseModuleProxy::ReportLaunched);
    }
    return;
  }
  // This must precede InitializeModules, which may finish within the call and reads the flag at
  // its end.
  isLaunchPending = true;
  if (state == State::PendingModuleInitialization) {
    Log("Will Initialize modules then launch. ");
    InitializeModules();
  }
}

void ZMBaseModuleProxyManager::HandleModuleLaunched(const std::string& key) {
  Log("Launched module with key " + key);
  if (NoneIsPendingWithout(key)) OnAllModulesLaunched();
}

// Call this before initialisation starts: it destroys the proxies but leaves pendingKeys alone, so
// a module already asked would still be awaited.
void ZMBaseModuleProxyManager::ExcludeModulesByName(std::span<const std::string_view> names) {
  std::erase_if(proxies,
                [names](const auto& proxy) { return std::ranges::find(names, proxy->GetModuleKey()) != names.end(); });
}

IZMBaseModuleProxy* ZMBaseModuleProxyManager::GetModuleOnScreen() const {
  // Game proxies are at the back, so one of them is found first if several modules claim the
  // screen.
  for (const auto& proxy : proxies | std::views::reverse) {
    if (proxy->IsModuleOnScreen()) return proxy.get();
  }
  return nullptr;
}

IZMBaseModuleProxy* ZMBaseModuleProxyManager::GetModuleByKey(std::string_view key) const {
  for (const auto& proxy : proxies | std::views::reverse) {
    if (proxy->GetModuleKey() == key) return proxy.get();
  }
  return nullptr;
}

bool ZMBaseModuleProxyManager::LogCurrentModuleOnScreen() const {
  const IZMBaseModuleProxy* proxy = GetModuleOnScreen();
  if (proxy) Log("Module with key " + proxy->GetModuleKey() + " is on screen.");
  return proxy != nullptr;
}

std::vector<std::string> ZMBaseModuleProxyManager::GetEnabledModulesKeys() const {
  std::vector<std::string> keys;
  for (const auto& proxy : proxies) keys.push_back(proxy->GetModuleKey());
  return keys;
}

// Only answers the request; the module that asked goes on screen itself. If the present owner
// refuses to move to the background, the request is denied and the stack stays as it was.
void ZMBaseModuleProxyManager::HandleScreenRequest(const std::string& key) {
  if (IZMBaseModuleProxy* owner = GetModuleOnScreen()) {
    if (!owner->TryMoveModuleToBackground()) {
      ZMBaseEventAggregator::GetEvent<OnModuleScreenDeniedEvent>().Publish(key);
      return;
    }
    background.emplace_back(owner);
  }
  ZMBaseEventAggregator::GetEvent<OnModuleScreenGrantedEvent>().Publish(key);
}

// If A and then B were suspended and C closes, B is tried first, then A if B is gone or refuses.
// When one returns, C's closing is not passed on; OnModuleOnScreen gets false only once the stack
// is exhausted.
void ZMBaseModuleProxyManager::HandleModuleOnScreen(const std::string& key, bool isOnScreen) {
  if (!isOnScreen) {
    const IZMBaseModuleProxy* proxy = GetModuleByKey(key);
    if (proxy && proxy->IsModuleInTheBackground()) return;  // the module was suspended, not closed
    while (!background.empty()) {
      const engine::Ref<IZMBaseModuleProxy> last = background.back();
      // Popped before the call, because a returning module publishes an event that leads back into
      // this handler.
      background.pop_back();
      if (last && last->TryMoveModuleToScreen()) return;  // the module publishes OnModuleOnScreenEvent itself
    }
  }
  OnModuleOnScreen(key, isOnScreen);
}

}  // namespace ZM::Base
