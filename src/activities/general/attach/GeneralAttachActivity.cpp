#include "activities/general/attach/GeneralAttachActivity.h"

#include "analytics/LKAnalytics.h"
#include "common/collections/CommonCollections.h"
#include "common/tasks/WaitForCallback.h"
#include "engine/base/Log.h"

#include <algorithm>

namespace ZM::LK::Lesson {

using engine::Bind;
using engine::Callback;
using engine::Ref;
using Inkleaf::CommonUtils::AddNoRepeat;

void GeneralAttachActivity::Initialize() {
  GeneralInteractActivity::Initialize();
  std::erase_if(areas, [](const auto& area) { return !area; });
  std::erase_if(jamItems, [](const auto& item) { return !item; });
  allItems = jamItems;
  for (const auto& area : areas) {
    scoreDic[area.Get()] = true;
    for (const auto& item : area->Setup()) {
      AddNoRepeat(itemsToAttach, item);
      AddNoRepeat(allItems, item);
    }
  }
  for (const auto& item : allItems) item->Setup(Bind(this, &GeneralAttachActivity::HandleItemDragEvent));
}

void GeneralAttachActivity::DoStart() {
  GeneralInteractActivity::DoStart();
  for (const auto& item : allItems) item->ResetOriginPos();
}

void GeneralAttachActivity::StartPractice() {
  GeneralInteractActivity::StartPractice();
  if (std::ranges::any_of(areas, [](const auto& area) { return !area->allowedItems.empty(); })) return;
  engine::log::Error("{} has no area that takes anything", Object().Path());
  CheckRewardAndFinish();
}

void GeneralAttachActivity::DoToggleEnable(bool enable) {
  GeneralInteractActivity::DoToggleEnable(enable);
  ToggleInteracts(enable);
}

void GeneralAttachActivity::ToggleInteracts(bool on) {
  // The areas are disabled first, so that an item that is still held is dropped on none of them, and returns.
  for (const auto& area : areas) area->ToggleEnable(on);
  for (const auto& item : allItems) {
    if (!item) continue;
    item->ToggleDrag(on);
    ToggleItemHints(*item, on);
  }
  for (const auto& object : objectsToEnableWhenActive) object->SetActive(on);
}

// A thing is picked up and dropped.

void GeneralAttachActivity::HandleItemDragEvent(LessonDragItem& item, bool startDrag) {
  if (currentState == State::InActice) return;
  ToggleInteractHint(!startDrag);
  ToggleAreaHint(item, startDrag);
  if (startDrag) return;
  if (item.WasOnlyTapped()) return HandleNoOverlapDrag(item);  // a tap only plays its word, even over an area

  LessonAttachArea* area = nullptr;
  switch (CheckAttachResult(item, area)) {
    case AttachResult::Success: return HandleSuccessDrag(item, *area);
    case AttachResult::Failed: return HandleFailDrag(item, *area);
    case AttachResult::Full: return HandleFullDrag(item, *area);
    default: return HandleNoOverlapDrag(item);
  }
}

AttachResult GeneralAttachActivity::CheckAttachResult(LessonDragItem& item, LessonAttachArea*& area) {
  const auto isOn = [&](const LessonAttachArea& one) {
    return !IsBusy() && !one.IsBusy() && one.IsOverlap(item.GetTransform().Position());
  };
  return JudgeDrop(areas, isOn, [&](const LessonAttachArea& one) { return Belongs(item, one); }, area);
}

void GeneralAttachActivity::HandleSuccessDrag(LessonDragItem& item, LessonAttachArea& area) {
  item.ToggleDrag(false);
  std::erase(itemsToAttach, &item);
  DoCorrectInteract();
  Inkleaf::LKAnalytics::ActivityMarkRight();
  scoreDic[&area] = true;
  ++attachMoveCount;
  area.AttachItem(item, Bind(this, [this, item = Ref(&item), area = Ref(&area)] {
                    OnItemAttachToArea(*item, *area, Bind(this, &GeneralAttachActivity::CheckIsFinished));
                  }));
}

void GeneralAttachActivity::OnItemAttachToArea(LessonDragItem& item, LessonAttachArea&, Callback<> onFinish) {
  item.OnItemAttach(std::move(onFinish));
}

void GeneralAttachActivity::HandleFailDrag(LessonDragItem& item, LessonAttachArea& area) {
  if (!PuffIfJam(item)) {
    item.OnItemOnWrongArea();
    FlyBack(item);
  }
  CountWrong(area);
}

void GeneralAttachActivity::HandleFullDrag(LessonDragItem& item, LessonAttachArea&) {
  item.OnItemOnFullArea();
  FlyBack(item);
}

void GeneralAttachActivity::HandleNoOverlapDrag(LessonDragItem& item) {
  item.OnItemRelease();
  FlyBack(item);
}

bool GeneralAttachActivity::IsJamItem(const LessonDragItem& item) const {
  return std::ranges::count(jamItems, &item, &Ref<LessonDragItem>::Get) > 0;
}

bool GeneralAttachActivity::PuffIfJam(LessonDragItem& item) {
  if (!puffJamItem || !IsJamItem(item)) return false;
  item.ToggleDrag(false);
  item.Fall();
  return true;
}

void GeneralAttachActivity::CountWrong(const LessonAttachArea& area) {
  DoWrongInteract();
  Inkleaf::LKAnalytics::ActivityMarkWrong();
  scoreDic[&area] = false;
  ++mistakes;
  AskAfterMistake();
}

void GeneralAttachActivity::FlyBack(LessonDragItem& item) {
  item.MoveBack(Bind(this, [this, item = Ref(&item)] { OnItemFlyBack(*item); }));
}

void GeneralAttachActivity::OnItemFlyBack(LessonDragItem& item) {
  ToggleItemHints(item, allowInteract);
  item.OnItemFlyBack();
}

// The end.

void GeneralAttachActivity::CheckIsFinished() {
  if (--attachMoveCount > 0 || OpenWay()) return;
  DoToggleEnable(false);
  OnFinish();
}

float GeneralAttachActivity::GetScore() {
  return countsMistakes ? 1 / static_cast<float>(1 + mistakes) : ScoreOf(scoreDic);
}

void GeneralAttachActivity::AutoFinish() { Start(AutoFinishFlow()); }

engine::Routine GeneralAttachActivity::AutoFinishFlow() {
  DoToggleEnable(false);  // otherwise a touch could stop a moving item
  co_await engine::NextFrame();
  for (const auto& area : areas) {
    co_await Inkleaf::WaitForCallback([&](Callback<> done) { area->CollectAllItems(itemsToAttach, done); });
  }
  FinishWithTransition();
}

// Hints.

std::optional<KnowsWay::Way> GeneralAttachActivity::OpenWay() const {
  for (const auto& item : itemsToAttach) {
    for (const auto& area : areas) {
      if (item && !area->IsFull() && Belongs(*item, *area)) return Way{item, area->colliderArea};
    }
  }
  return {};
}

void GeneralAttachActivity::ToggleItemHints(LessonDragItem& item, bool on) const {
  item.ToggleHint(on);
  if (showUIHint) item.ToggleUIHint(on);
}

void GeneralAttachActivity::ToggleAreaHint(LessonDragItem& item, bool on) {
  for (const auto& area : areas) area->DoItemDragLogic(item, on);
}

void GeneralAttachActivity::ShowInteractHint() {
  for (std::size_t i = 0; i < itemsToAttach.size(); ++i)
    itemsToAttach[i]->ShowInteractHint(0.1 * static_cast<double>(i));
}

void GeneralAttachActivity::ToggleShowAnswer(bool on) {
  for (const auto& area : areas) area->highlightEnabled = on;
}

}  // namespace ZM::LK::Lesson
