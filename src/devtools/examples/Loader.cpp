/*
 * Changes scenes step by step. LoadScene records the target and adds the loading scene, whose
 * Loader then goes through the empty scene to the target, at most one state per frame. The two
 * animation callbacks begin and end this path. The request and the running operation are in the
 * shared state, because LoadScene is static and has no Loader of its own.
 */
#include "devtools/examples/Loader.h"

#include "common/motion/AnimationHelper.h"
#include "engine/base/Log.h"

namespace ZMCommon {

void Loader::LoadScene(const std::string& sceneName) {
  Shared& all = All();
  if (all.loading) return;
  all.nextScene = sceneName;
  all.loading = true;
  all.change.emplace("the way to the scene " + sceneName);
  if (!all.useASync) return EngineLoader::LoadLevelAdditive(loadingSceneName);
  if (!all.loadingOperation || all.loadingOperation->IsDone()) {
    all.loadingOperation = EngineLoader::LoadLevelAdditiveAsync(loadingSceneName);
  }
}

void Loader::OnStarted() {
  engine::log::Message("Start loader");
  All().OnStartLoadSequence(*this);
  engine::World::Get().scenes.Keep(Object());
  screen = &Object().Need<engine::Animator>();
  AnimationHelper::SetToPercentageAndPlay(*screen, 0);
}

void Loader::OnAnimatedIn() {
  AnimationHelper::SetPlaySpeed(*screen, 0);
  state = State::LoadingEmpty;
  All().OnLoadAnimationInComplete(*this);
  EngineLoader::LoadLevel("Empty");
}

void Loader::OnFrame() {
  Shared& all = All();
  // While the screen closes or opens, no branch below matches, so frames pass without effect until
  // the animation calls back.
  if (all.loadingOperation && !all.loadingOperation->IsDone()) return;
  if (state == State::LoadingEmpty) {
    state = State::LoadingScene;
    if (all.useASync) {
      all.loadingOperation = EngineLoader::LoadLevelAsync(all.nextScene);
    } else {
      EngineLoader::LoadLevel(all.nextScene);
    }
  } else if (state == State::LoadingScene) {
    state = State::LoadingAdditional;
    all.OnLoadAdditionalScenes(*this);
  } else if (state == State::LoadingAdditional) {
    state = State::AnimatingOut;
    AnimationHelper::SetPlaySpeed(*screen, 1);
    all.OnLoadSequenceComplete(*this);
  }
}

void Loader::OnAnimatedOut() {
  All().loading = false;
  // Dropped together with the flag, so that the next LoadScene is accepted and starts a page
  // change of its own.
  All().change.reset();
  All().OnLoadAnimationOutComplete(*this);
  Object().Destroy();
}

}  // namespace ZMCommon
