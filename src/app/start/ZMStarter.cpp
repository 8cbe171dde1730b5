#include "app/start/ZMStarter.h"

#include "app/start/ZMStarterLogHelper.h"
#include "engine/run/BackKey.h"
#include "engine/run/PageChange.h"
#include "engine/ui/Canvas.h"
#include "framework/deeplinks/ZMDeepLinker.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

#include <algorithm>

namespace Inkleaf {
namespace {

using namespace ZM::Base;
using ZMStarterLogHelper::Log;

constexpr auto kScene = "ZMStarter";
constexpr float kReleaseDuration = 1.6f;
constexpr double kSecondsWithoutRing = 1.5;

}  // namespace

engine::Ref<ZMStarter> ZMStarter::Instance() { return ZMStarterProxy::Instance().starter; }

void ZMStarter::OnStarted() {
  if (IsPresent()) return;
  Log("Initializing.");
  ZMStarterProxy::Instance().starter = this;
  Start(PlayIntro());
}

engine::Routine ZMStarter::PlayIntro() {
  const auto isReady = [] { return ZMStarterProxy::Instance().IsAllModulesInitialized(); };
  if (!co_await engine::Until(isReady, kSecondsWithoutRing)) {
    waiting->SetActive(true);
    co_await engine::Until(isReady);
    waiting->SetActive(false);
  }
  if (ZMDeepLinker::HasAccessPointData()) {
    Log("Skipping intro video due to deep links.");
  } else {
    Log("Playing intro video.");
    co_await player->Play();
  }
  ZMStarterProxy::Instance().OnIntroComplete();

  Log("Loading the next scene.");
  engine::Scenes& scenes = engine::World::Get().scenes;
  const std::vector<std::string> names = scenes.InOrder();
  const std::string next = names.at(std::ranges::find(names, kScene) - names.begin() + 1);
  const auto loading = scenes.LoadAsync(next, engine::SceneMode::Additive);
  co_await engine::Until([loading] { return loading->IsDone(); });
  scenes.SetActive(next);  // new objects must not be destroyed with the starter's scene
  Log("Loading completed. Waiting to be released.");
}

void ZMStarter::Release() {
  if (std::exchange(isReleasePending, true)) return Log("Release is already pending.");
  Start(FadeAway());
}

engine::Routine ZMStarter::FadeAway() {
  Log("Releasing.");
  const engine::PageChange change("the starter's fade");
  ZMStarterProxy::Instance().OnReleaseStart();
  Object().Need<engine::Canvas>().touchable = false;
  Object().Need<engine::BackKey>().SetEnabled(false);
  co_await backgroundFader->FadeOut(kReleaseDuration);
  Log("Background fade out complete.");
  engine::World::Get().scenes.UnloadAsync(kScene);
}

ZMStarterProxy& ZMStarterProxy::Instance() {
  return dynamic_cast<ZMStarterProxy&>(ZMBaseStarterProxyManager::Instance());
}

void ZMStarterProxy::Initialize() {
  ZMBaseEventAggregator::GetEvent<OnAllModulesInitializedEvent>().Subscribe(this,
                                                                            [this] { isAllModulesInitialized = true; });
  engine::World::Get().scenes.onUnloaded.Add(this, [this](const std::string& scene) {
    if (scene != kScene) return;
    Log("Release complete.");
    std::exchange(OnReleaseComplete, {})();
  });
}

bool ZMStarterProxy::IsShowingIntro() const { return starter && starter->player->IsStarterVideoPlaying(); }

}  // namespace Inkleaf
