/*
 * Changes scenes behind a fading cover and tells listeners about each stage. LoadScene() creates a
 * Loader object whose routine Load() runs either LoadSingle() or LoadAdditional(), then announces
 * the end, enables input and destroys the object. The state that must outlast this object, such as
 * the listeners and the loading flag, belongs to the world. The flag admits one load at a time
 * and, for an additional scene, also tells the routine when it may finish.
 */
#include "lesson/loading/Loader.h"

#include "common/log/LKLogger.h"
#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "input/ZMInput.h"

#include <algorithm>

namespace ZM::LK::Core {
namespace {

struct LoaderState {
  bool isLoading = false;
  // Stays after the load, so LastLoadedScene() can still answer; it is set even if the scene then
  // fails to load.
  std::string sceneToLoad;
  Inkleaf::EventHelper<LoaderEventType> eventHelper;
};
LoaderState& Shared() { return engine::World::Get().Part<LoaderState>(); }

constexpr float kFadeRate = 2;  // per second

}  // namespace

void LoaderAnimationGroup::Initialize() {
  for (const auto& animation : {outAnimation, inAnimation}) {
    if (animation) animation->DoInitialize();
  }
}
void LoaderAnimationGroup::ToggleEnable(bool on) {
  if (visual) visual->SetActive(on);
}
void LoaderAnimationGroup::Play(const engine::Ref<InteractBehaviourTrigger>& animation, engine::Callback<> callback) {
  // Without an animation the callback runs at once, so nobody waits for an end that can't come.
  if (!animation) return callback();
  animation->StartInteract(engine::Bind(animation.Get(), [callback](FinishListener&) { callback(); }));
}

bool Loader::LoadScene(const std::string& sceneName, LoadingScreenType type, bool additional) {
  if (Shared().isLoading) return false;
  Loader& loader = engine::Make<Loader>("Loader");
  // Set before Setup() starts the routine, since LoadAdditional() takes a cleared flag as its sign
  // to finish.
  Shared().isLoading = true;
  ToggleInput(false);
  loader.Setup(sceneName, type, additional);
  return true;
}

void Loader::UnloadScene(const std::string& sceneName) { engine::World::Get().scenes.UnloadAsync(sceneName); }
const std::string& Loader::LastLoadedScene() { return Shared().sceneToLoad; }
bool Loader::IsLoading() { return Shared().isLoading; }
void Loader::AddListener(Inkleaf::IEventListener<LoaderEventType>& listener) {
  Shared().eventHelper.AddListener(listener);
}
void Loader::RemoveListener(Inkleaf::IEventListener<LoaderEventType>& listener) {
  Shared().eventHelper.RemoveListener(listener);
}
// Ends the waiting in LoadAdditional(), so that Load() can finish and enable input again.
void Loader::ReleaseLoader() { Shared().isLoading = false; }
void Loader::ToggleInput(bool enable) {
  auto& input = ZMCommon::ZMInput::Instance();
  if (enable) {
    input.EnableInput();
  } else {
    input.DisableInput();
  }
}

void Loader::Setup(const std::string& scene, LoadingScreenType type, bool additional) {
  engine::World::Get().scenes.Keep(Object());
  Shared().sceneToLoad = scene;
  change.emplace("the way to the scene " + scene);
  Start(Load(scene, type, additional));
}

/// After an error, too, the cover disappears and touches are enabled again.
engine::Routine Loader::Load(std::string scene, LoadingScreenType type, bool additional) {
  try {
    DecideAnimation(type);
    co_await (additional ? LoadAdditional(scene) : LoadSingle(scene));
  } catch (...) {
    engine::ReportError(this);
  }
  Shared().eventHelper.TriggerEvent(LoaderEventType::OnFadeOutFinish);
  ToggleInput(true);
  Shared().isLoading = false;
  Inkleaf::LKLogger::Log("Loader: loading " + scene + " finish.");
  Object().Destroy();
}

void Loader::DecideAnimation(LoadingScreenType type) {
  LoaderAnimationGroup* current = nullptr;
  for (LoaderAnimationGroup& group : animationGroups) {
    if (group.type == type) current = &group;
    group.ToggleEnable(false);  // the screen shows its fading background only
  }
  if (current) current->Initialize();
}

// At two per second, a full fade takes half a second. The last step is cut to the remaining
// distance, so that alpha meets `to` and the loop ends.
engine::Routine Loader::FadeBackground(float to) {
  while (alpha != to) {
    const float step = kFadeRate * engine::Time::Delta();
    SetBackgroundAlpha(alpha + std::clamp(to - alpha, -step, step));
    co_await engine::NextFrame();
  }
}

void Loader::SetBackgroundAlpha(float value) {
  // Kept even without a background picture, because FadeBackground() waits for this value.
  alpha = value;
  if (loadingScreenBackground) loadingScreenBackground->SetTint(loadingScreenBackground->Tint().WithAlpha(value));
}

engine::Routine Loader::LoadSingle(std::string scene) {
  auto& scenes = engine::World::Get().scenes;
  auto& events = Shared().eventHelper;
  Inkleaf::LKLogger::Log("Loader: Start to load scene " + scene + ".");
  SetBackgroundAlpha(0);
  events.TriggerEvent(LoaderEventType::OnFadeInStart);
  co_await FadeBackground(1);
  events.TriggerEvent(LoaderEventType::OnFadeInFinish);

  scenes.Load("Empty");  // frees the old scene first
  co_await engine::NextFrame();
  const auto operation = scenes.LoadAsync(scene);
  while (!operation->IsDone()) co_await engine::NextFrame();
  // A scene that isn't there must not leave the child behind a closed cover.
  if (operation->Failed()) Inkleaf::LKLogger::LogError("Loader: there is no scene " + scene + ".");

  // Sent while the cover is still closed, so that a BaseScene initialises unseen. After a failed
  // load the fade runs too.
  events.TriggerEvent(LoaderEventType::OnFadeOutStart);
  co_await FadeBackground(0);
}

// Adds a scene to the open ones without a cover; both fade-in events are sent at once so that
// listeners still get the full sequence. The routine then waits until ReleaseLoader() is called,
// with input disabled until that happens.
engine::Routine Loader::LoadAdditional(std::string scene) {
  auto& events = Shared().eventHelper;
  SetBackgroundAlpha(0);
  events.TriggerEvent(LoaderEventType::OnFadeInStart);
  events.TriggerEvent(LoaderEventType::OnFadeInFinish);
  const auto operation = engine::World::Get().scenes.LoadAsync(scene, engine::SceneMode::Additive);
  while (!operation->IsDone()) co_await engine::NextFrame();
  if (operation->Failed()) {
    Inkleaf::LKLogger::LogError("Loader: there is no scene " + scene + ".");
    // A scene that failed to load can't release the loader, so it is done here; otherwise the loop
    // below wouldn't end.
    ReleaseLoader();
  }
  events.TriggerEvent(LoaderEventType::OnFadeOutStart);
  while (IsLoading()) co_await engine::NextFrame();
}

}  // namespace ZM::LK::Core
