#include "lesson/runner/practice/PracticeRunner.h"

#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/LessonUtilsHolder.h"

namespace Inkleaf {

using engine::Include;
using namespace ZM::LK::Core;

ActivityManager& ActivityManagerRunner::Activities() const { return Object().Need<ActivityManager>(); }

void ActivityManagerRunner::Initialize(LessonUtils& utils) {
  Activities().FindActivities();
  const auto holders = Object().GetAllBelow<LessonUtilsHolder>(Include::Inactive);
  if (holders.empty()) throw engine::MissingReference("a runner needs a LessonUtilsHolder below it");
  for (LessonUtilsHolder* holder : holders) holder->SetUtils(&utils);  // exercises may have their own
  Activities().SetUtils(holders.front());
  Activities().InitializeActivities();
  if (auto* sounds = Object().GetBelow<ActivitySoundManager>(Include::Inactive)) {
    sounds->Intialize(utils.soundPlayer.Get());
  }
  LoadAnimals(utils);
}

void ActivityManagerRunner::LoadAnimals(LessonUtils& utils) const {
  utils.ZumosInLessonSector.clear();
  utils.FennosInLessonSector.clear();
  for (LessonAnimalHolder* holder : Object().GetAllBelow<LessonAnimalHolder>(Include::Inactive)) {
    holder->LoadAnimal();
    if (!holder->Animal()) continue;
    using enum LessonAnimalType;
    if (holder->Type == Zumoko) utils.ZumosInLessonSector.emplace_back(holder->Animal());
    if (holder->Type == Fenno || holder->Type == FennoCrawl) utils.FennosInLessonSector.emplace_back(holder->Animal());
  }
}

void PracticeRunner::Initialize(LessonUtils& utils) {
  ActivityManagerRunner::Initialize(utils);
  RewardSystem::Instance().InitRewardBar();
}

}  // namespace Inkleaf
