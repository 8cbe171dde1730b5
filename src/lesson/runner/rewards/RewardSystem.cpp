#include "lesson/runner/rewards/RewardSystem.h"

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "content/catalogue/LKDataManager.h"
#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "lesson/runner/rewards/LKRewardManager.h"
#include "lesson/stage/LessonUtils.h"

namespace Inkleaf {

using engine::RoutineHandle;
using ::LK::Core::LKDataManager;

namespace {

/// Returns the catalogue while a task of a course is played, otherwise null.
LKDataManager* InTask() {
  LKDataManager& data = LKDataManager::Instance();
  return data.currentCourseInfo && data.currentCourseTaskInfo ? &data : nullptr;
}

}  // namespace

std::string CurrentExerciseId() {
  const LKDataManager* data = InTask();
  return data ? data->currentCourseTaskInfo->ExerciseId(data->CurrentQuestionIndex()) : "";
}

RewardSystem& RewardSystem::Instance() { return engine::World::Get().Part<RewardSystem>(); }

LKRewardManager& RewardSystem::Manager() {
  if (!rewardManager || rewardManager->IsDestroyed()) {
    rewardManager = &engine::Make<LKRewardManager>("Inkleaf/Reward/Reward");
  }
  return *rewardManager;
}

void RewardSystem::InitRewardBar() {
  if (const LKDataManager& data = LKDataManager::Instance(); data.currentCourseInfo) {
    curStep = data.CurrentCourseStar();
    totalStep = data.currentCourseInfo->TotalStarNum();
  }
  LKLogger::Log(fmt::format("InitRewardBar: {}/{}", curStep, totalStep));
  Manager().Init(curStep, totalStep);
}

void RewardSystem::ShowRewardBar() {
  LKLogger::Log("ShowRewardBar");
  InitRewardBar();
  Manager().ToggleView(true);
}

void RewardSystem::HideRewardBar() {
  LKLogger::Log("HideRewardBar");
  if (rewardManager && !rewardManager->IsDestroyed()) rewardManager->ToggleView(false);
}

RoutineHandle RewardSystem::StartRewardAnimation(int starNum, bool rewardShowZumo, int version) {
  ShowRewardBar();
  ++rewardCount;
  correctNum = starNum == 3 ? correctNum + 1 : 0;
  const LKDataManager* data = InTask();
  const int earlier = data ? data->GetCourseExerciseStar(data->CurrentQuestionIndex()) : 0;
  const int added = std::max(0, starNum - earlier);
  curStep += added;
  rewardDataConfig = {.starNum = starNum,
                      .addStarNum = added,
                      .alreadyHaveStarNum = earlier,
                      .curStep = curStep,
                      .totalStep = totalStep,
                      .correctNum = correctNum,
                      .rewardShowZumo = rewardShowZumo,
                      .showGoldMedal = ReachesGold(curStep, totalStep),
                      .showSilverMedal = ReachesSilver(curStep, totalStep),
                      .version = version};
  LKLogger::Log(fmt::format("Reward: streak {}, stars {} ({} new, {} before), course {}/{}, silver {}, gold {}",
                            correctNum, starNum, added, earlier, curStep, totalStep, rewardDataConfig->showSilverMedal,
                            rewardDataConfig->showGoldMedal));
  return Manager().ShowStarAnimation(*rewardDataConfig);
}

RoutineHandle RewardSystem::PlayZumoJumpOut(bool rewardShowZumo) {
  return Manager().Start(Manager().ZumoJumpOut(rewardShowZumo));
}

RoutineHandle RewardSystem::FinishRewardAnimation(StopAnimState state) {
  if (rewardDataConfig) return Manager().FinishAnimation(state, *rewardDataConfig);
  LKLogger::LogError("RewardSystem rewardDataConfig null!");
  return {};
}

void RewardSystem::SetRewardData() {
  LKDataManager* data = InTask();
  if (!data || !rewardDataConfig) return;
  const RewardDataConfig& reward = *rewardDataConfig;
  LKLogger::Log(fmt::format("RewardSystem.SetRewardData: questionIndex:{} starNum:{}", data->CurrentQuestionIndex(),
                            reward.starNum));
  data->SetCurrentCourseStar(reward.curStep);
  if (reward.alreadyHaveStarNum == 0) LKAnalytics::LogFirstGotStar(CurrentExerciseId(), reward.starNum);
  data->CacheCourseExerciseStar(data->CurrentQuestionIndex(), reward.starNum);
  data->QuestionIndexMoveNext();
}

void RewardSystem::RevertCorrectNum(int starNum) {
  if (starNum == 3 && correctNum > 0) --correctNum;
}

float RewardSystem::PlayRewardSound(int starNum) { return Manager().PlayRewardSound(starNum); }

void RewardSystem::PlayVideoFeedBackTransition(bool moveIn, int showIndex, engine::Callback<> finishCallBack) {
  Manager().VideoFeedBackTransition(moveIn, showIndex, std::move(finishCallBack));
}

RoutineHandle RewardSystem::PlayRestartGameClockAnim() {
  auto* stage = ZM::LK::Core::LessonUtils::Instance();
  return stage ? stage->Start(stage->PlayClockAnim()) : RoutineHandle();
}

}  // namespace Inkleaf
