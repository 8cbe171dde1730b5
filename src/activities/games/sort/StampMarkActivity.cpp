#include "activities/games/sort/StampMarkActivity.h"

#include "common/collections/CommonCollections.h"
#include "engine/base/Log.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/sound/SoundNameConst.h"
#include "lesson/stage/LessonUtilsHolder.h"

namespace Inkleaf::Activity::StampMark {

using engine::Bind;
using ZM::LK::Core::GeneralSoundPlayer;
using ZM::LK::Core::LessonUtils;
namespace SoundNameConst = ZM::LK::Core::SoundNameConst;

void StampArea::Setup() {
  isFinish = false;
  if (!colliderArea) colliderArea = &Object().Need<engine::Collider>();
  std::erase_if(allowItemList, [](const auto& stamp) { return !stamp; });
  if (allowItemList.empty()) engine::log::Error("{} takes no stamp", Object().Path());
}

bool StampArea::IsMatch(const StampDragItem& item) const {
  return std::ranges::count(allowItemList, &item, &engine::Ref<StampDragItem>::Get) > 0;
}

void StampMarkActivity::Initialize() {
  PracticeActivity::Initialize();
  for (const auto& area : areaList) {
    area->Setup();
    for (const auto& stamp : area->allowItemList) CommonUtils::AddNoRepeat(dragItemList, stamp);
  }
  for (const auto& stamp : dragItemList) stamp->Setup(Bind(this, &StampMarkActivity::OnItemDragEnd));
  wronglyAnswered.clear();
}

void StampMarkActivity::StartPractice() {
  PracticeActivity::StartPractice();
  if (backGround) backGround->SetActive(true);
  if (!OpenWay()) {
    // A child may have been quicker than the question, and the last stamp ends the game when it is back.
    if (std::ranges::any_of(dragItemList, [](const auto& stamp) { return stamp->IsMoving(); })) return;
    engine::log::Error("{} has nothing to stamp", Object().Path());
    return CheckRewardAndFinish();
  }
  questionCard->PlayQuestionSound();
}

void StampMarkActivity::DoToggleEnable(bool enable) {
  PracticeActivity::DoToggleEnable(enable);
  for (const auto& stamp : dragItemList) {
    if (!enable) stamp->ForceStopDragging();
    stamp->SetEnabled(enable);
    stamp->RefreshDragEnable();
  }
}

std::optional<StampMarkActivity::Way> StampMarkActivity::OpenWay() const {
  for (const auto& area : areaList) {
    if (!area->isFinish && !area->allowItemList.empty()) return Way{area->allowItemList.front(), area->colliderArea};
  }
  return {};
}

int StampMarkActivity::MovesDone() const {
  return static_cast<int>(std::ranges::count_if(areaList, [](const auto& area) { return area->isFinish; }));
}

void StampMarkActivity::OnItemDragEnd(StampDragItem& stamp) {
  const auto target = std::ranges::find_if(
      areaList, [&](const auto& area) { return area->IsOverlap(stamp.GetTransform().Position()); });
  if (target == areaList.end()) return stamp.MoveBack();
  StampArea& area = **target;
  if (area.isFinish || !area.IsMatch(stamp)) return Refuse(stamp, area);
  Stamp(stamp, area);
}

void StampMarkActivity::Stamp(StampDragItem& stamp, StampArea& area) {
  area.isFinish = true;
  GeneralSoundPlayer::PlaySound(SoundNameConst::JudgementCorrect);
  if (LessonUtils* stage = LessonUtils::Instance()) stage->PlayCorrectFeedback(false);
  ZM::LK::Core::ActivitySoundManager::Play(area.sound);
  const glm::vec3 place = (area.sealPoint ? area.sealPoint->transform : stamp.GetTransform()).Position();
  if (OpenWay()) return stamp.PlayStampMark(area.Object(), place, {});
  DoToggleEnable(false);
  stamp.PlayStampMark(area.Object(), place, Bind(this, &StampMarkActivity::CheckRewardAndFinish));
}

void StampMarkActivity::Refuse(StampDragItem& stamp, const StampArea& area) {
  stamp.PlayWrongAndMoveBack();
  wronglyAnswered.insert(&area);
  AskAfterMistake();
  if (LessonUtils* stage = LessonUtils::Instance()) stage->PlayWrongFeedback(overrideWrongVO.empty());
  if (overrideWrongVO.empty()) return;
  GeneralSoundPlayer::PlaySound(SoundNameConst::JudgementWrong);
  if (utilsHolder) utilsHolder->PlaySound(overrideWrongVO);
}

float StampMarkActivity::GetScore() {
  return areaList.empty() ? 1 : 1 - static_cast<float>(wronglyAnswered.size()) / static_cast<float>(areaList.size());
}

}  // namespace Inkleaf::Activity::StampMark
