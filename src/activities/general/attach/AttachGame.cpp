#include "activities/general/attach/AttachGame.h"

#include "analytics/LKAnalytics.h"
#include "common/tasks/WaitForCallback.h"
#include "engine/stage/Collider.h"
#include "lesson/chains/PlayChain.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"
#include "lesson/runner/practice/PracticeActivity.h"

#include <algorithm>
#include <ranges>

namespace ZM::LK::Lesson::AttachGameNS {

using Core::HintItemState;
using engine::Callback;
using engine::Ref;
using engine::Routine;
using Inkleaf::WaitForCallback;

namespace {
WaitForCallback FlyHome(AttachItem& item) {
  return WaitForCallback([&item](Callback<> arrived) { item.MoveBack(arrived); });
}
}  // namespace

void AttachGame::AddCallback(AttachResult attachResult, AttachCallback::Action callback, bool waitForFinish) {
  attachCallback.push_back(
      {.attachResult = attachResult, .waitForFinish = waitForFinish, .actionCallback = std::move(callback)});
}

void AttachGame::Init() {
  scoreDic.clear();
  scoreDicForItem.clear();
  callbacks.clear();
  onDragItemList.clear();
  attachedItems.clear();
  wrongCount = itemsToAttachCount = 0;
  for (const auto& area : areas) {
    area->Init();
    scoreDic[area.Get()] = true;
    for (const AttachCallback& callback : area->attachCallbacks) callbacks.emplace_back(callback).area = area;
  }
  for (const auto& item : allItems) {
    item->Init(engine::Bind(this, &AttachGame::HandleItemDragEvent));
    item->ToggleEnable(false);
    item->isJameItem = std::ranges::none_of(areas, [&](const auto& area) { return area->ContainItem(*item); });
    if (!item->isJameItem) ++itemsToAttachCount;
    scoreDicForItem[item.Get()] = true;
    for (const AttachCallback& callback : item->attachCallbacks) callbacks.emplace_back(callback).item = item;
  }
  callbacks.insert(callbacks.end(), attachCallback.begin(), attachCallback.end());
  std::ranges::stable_sort(callbacks, std::greater(), &AttachCallback::excuteOrder);
  // The later ones first: a light that one step fades in and a later one fades out has to be dark at the start. Not an
  // item's own steps: some remember its place, and they play after it was dragged elsewhere.
  for (const AttachCallback& one : callbacks | std::views::reverse) {
    if (one.callback && !one.item) one.callback->DoInitialize();
  }
}

void AttachGame::StartGame() {
  for (const auto& item : allItems) item->StartGame();
}

// A thing is picked up and dropped.

void AttachGame::HandleItemDragEvent(AttachItem& item, bool startDrag) {
  if (startDrag) {
    if (hintBehavior) {
      hintBehavior->ToggleHint(false);
      hintBehavior->ResetToInitialPos(&item.Object());
    }
    Start(HandleDragStart(&item));
    return;
  }
  AttachArea* area = nullptr;
  switch (!tapIsDrop && item.drag->WasOnlyTapped() ? AttachResult::NoOverlap : CheckAttachResult(item, area)) {
    case AttachResult::Success: Start(HandleSuccessDrag(&item, area)); break;
    case AttachResult::Failed: Start(HandleFailDrag(&item, area)); break;
    case AttachResult::Full: Start(HandleFullDrag(&item, area)); break;
    default: Start(HandleNoOverlapDrag(&item));
  }
}

AttachResult AttachGame::CheckAttachResult(AttachItem& item, AttachArea*& area) {
  const auto isOn = [&](const AttachArea& one) { return one.IsOverlap(item.GetTransform().Position()); };
  return JudgeDrop(areas, isOn, [&](const AttachArea& one) { return Belongs(item, one); }, area);
}

Routine AttachGame::HandleDragStart(Ref<AttachItem> item) {
  onDragItemList.push_back(item);
  co_await ProcessCallbacks(AttachResult::DragStart, {}, item);
}

Routine AttachGame::HandleSuccessDrag(Ref<AttachItem> item, Ref<AttachArea> area) {
  SetHintState(*item, HintItemState::Froze);
  --itemsToAttachCount;
  attachedItems.push_back(item);
  Inkleaf::LKAnalytics::ActivityMarkRight();
  scoreDic[area.Get()] = scoreDicForItem[item.Get()] = true;
  std::erase(onDragItemList, item);
  item->ToggleEnable(false);

  ++processingBehaviourCount;
  co_await WaitForCallback([&](Callback<> arrived) { area->AttachItem(*item, arrived); });
  item->ToggleEnable(false);
  co_await ProcessCallbacks(AttachResult::Success, area, item);
  if (!AreAllItemsAttached()) ResumeHint();
  --processingBehaviourCount;
  CheckIsFinished();
}

Routine AttachGame::HandleFailDrag(Ref<AttachItem> item, Ref<AttachArea> area) {
  Inkleaf::LKAnalytics::ActivityMarkWrong();
  scoreDic[area.Get()] = scoreDicForItem[item.Get()] = false;
  ++wrongCount;
  if (auto* activity = Object().GetAbove<Inkleaf::PracticeActivity>()) activity->AskAfterMistake();
  if (puffJamItem && item->isJameItem) {
    SetHintState(*item, HintItemState::Fall);
    item->Fall();
  } else {
    item->ToggleEnable(false);
    Utils::InteractTweener::Shake(item->Object());
    // Doesn't wait for the shake's callback: picking up another item pauses the hint, which stops the shake without it.
    co_await engine::Until([&] { return !Utils::TweenerDestroyHelper::IsTweening(item->Object()); });
    co_await FlyHome(*item);
  }
  std::erase(onDragItemList, item);
  ResumeHint();
  co_await ProcessCallbacks(AttachResult::Failed, area, item);
}

Routine AttachGame::HandleFullDrag(Ref<AttachItem> item, Ref<AttachArea> area) {
  SetHintState(*area, HintItemState::Froze);
  co_await FlyHome(*item);
  std::erase(onDragItemList, item);
  ResumeHint();
  co_await ProcessCallbacks(AttachResult::Full, area, item);
}

Routine AttachGame::HandleNoOverlapDrag(Ref<AttachItem> item) {
  co_await FlyHome(*item);
  std::erase(onDragItemList, item);
  ResumeHint();
  co_await ProcessCallbacks(AttachResult::NoOverlap, {}, item);
}

Routine AttachGame::ProcessCallbacks(AttachResult result, Ref<AttachArea> area, Ref<AttachItem> item) {
  onProcessCallbacks(result, area.Get(), *item);
  // Iterates over a copy, because a callback may start the next question.
  for (const AttachCallback& one : std::vector(callbacks)) {
    if (!item) co_return;
    if (one.attachResult != result || (one.area && one.area != area) || (one.item && one.item != item)) continue;
    const WaitForCallback step = Core::PlayChain(one.callback);
    if (!one.waitForFinish) {
      one.actionCallback(result, area.Get(), *item, {});
      continue;
    }
    co_await step;
    if (!one.actionCallback) continue;
    co_await WaitForCallback([&](Callback<> done) { one.actionCallback(result, area.Get(), *item, done); });
  }
}

// The end.

bool AttachGame::AreAllAreasFull() const {
  return std::ranges::all_of(areas, [](const auto& area) { return area->IsFull(); });
}

bool AttachGame::HasMove() const {
  return !AreAllItemsAttached() && std::ranges::any_of(allItems, [this](const auto& item) {
    return item && std::ranges::find(attachedItems, item) == attachedItems.end() &&
           std::ranges::any_of(areas, [&](const auto& area) { return area->CanAttach(*item); });
  });
}

void AttachGame::CheckIsFinished() {
  if (processingBehaviourCount > 0 || HasMove()) return;
  ReleaseAllDragingItem();
  OnGameEnd();
}

void AttachGame::ReleaseAllDragingItem() {
  for (const auto& item : allItems) {
    if (!item) continue;
    item->DisableDrag();
    item->ForceStopDragging();
  }
  onDragItemList.clear();
}

void AttachGame::OnGameEnd() {
  for (const auto& item : allItems) {
    if (item) item->ToggleEnable(false);
  }
  onGameEnd();
}

// Hints.

void AttachGame::StartHint() {
  if (hintBehavior) hintBehavior->StartHint(GetOrderHintItemList(allItems));
}

std::optional<KnowsWay::Way> AttachGame::OpenWay() const {
  for (const auto& item : allItems) {
    if (!item || !item->drag || !item->drag->IsRunning()) continue;
    // Of several areas the nearest, so that the finger doesn't cross the others.
    const auto distance = [from = glm::vec2(item->GetTransform().Position())](const AttachArea& area) {
      return glm::distance(from, area.colliderArea->WorldBounds().Center());
    };
    const AttachArea* nearest = nullptr;
    for (const auto& area : areas) {
      if (area && area->CanAttach(*item) && (!nearest || distance(*area) < distance(*nearest))) nearest = &*area;
    }
    if (nearest) return Way{item, nearest->colliderArea};
  }
  return {};
}

void AttachGame::SetHintState(const engine::Component& of, HintItemState state) {
  if (hintBehavior) hintBehavior->SetItemState(&of.Object(), state);
}

void AttachGame::ResumeHint() {
  if (hintBehavior && !IsAnyAttachItemOnDrag()) hintBehavior->ToggleHint(true);
}

std::vector<Ref<engine::SceneObject>> AttachGame::GetOrderHintItemList(const Inkleaf::ObjectList& list) {
  std::vector<Ref<engine::SceneObject>> sorted(list.begin(), list.end());
  std::ranges::stable_sort(sorted, {}, [](const auto& object) { return object->transform.Position().x; });
  return sorted;
}

}  // namespace ZM::LK::Lesson::AttachGameNS
