#include "video/lesson/InteractionManager.h"

#include "engine/scene/World.h"
#include "lesson/loading/Loader.h"
#include "lesson/runner/practice/LessonModuleInjecter.h"
#include "lesson/runner/rewards/RewardSystem.h"

namespace Inkleaf {

using ZM::LK::Core::Loader;
using ZM::LK::Core::LoadingScreenType;

void InteractionManager::OnCreated() { RewardSystem::Instance().ShowRewardBar(); }

void InteractionManager::OnStarted() {
  utils = Object().GetBelow<ZM::LK::Core::LessonUtils>();
  utils->Initialize();
  TryFindTestInteraction();
}

bool InteractionManager::TryFindTestInteraction() {
  auto* runner = engine::World::Get().Find<InteractionRunner>();
  if (!runner) return false;
  if (auto* injecter = runner->Object().Get<LessonModuleInjecter>()) {
    injecter->Injecter(injecter->testLessonModuleNameList, Bind(this, [this, runner](int) { Begin(*runner); }));
  } else {
    Begin(*runner);
  }
  return true;
}

void InteractionManager::Begin(InteractionRunner& runner) {
  runner.Initialize(*utils);
  runner.StartInteraction(Bind(this, &InteractionManager::OnPracticeFinished));
}

void InteractionManager::OnPracticeFinished() {
  RewardSystem::Instance().HideRewardBar();
  Loader::LoadScene("Finish", LoadingScreenType::Normal);
}

void InteractionManager::GoBack() {
  RewardSystem::Instance().HideRewardBar();
  Loader::LoadScene("Tasks", LoadingScreenType::Normal);
}

}  // namespace Inkleaf
