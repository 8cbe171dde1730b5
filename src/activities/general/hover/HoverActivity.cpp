#include "activities/general/hover/HoverActivity.h"

#include "common/collections/CommonCollections.h"
#include "engine/base/Log.h"
#include "engine/scene/Time.h"

#include <algorithm>

namespace ZM::LK::Lesson {

using engine::Bind;
using HoverState = HoverItem::HoverState;

void HoverActivity::Initialize() {
  GeneralInteractActivity::Initialize();
  for (const auto& area : areas) {
    for (const auto& item : area->Setup(Bind(this, &HoverActivity::HandleAreaFull))) {
      Inkleaf::CommonUtils::AddNoRepeat(allItems, item);
    }
  }
  for (const auto& item : allItems) item->Setup(Bind(this, &HoverActivity::HandleDrag));
}

void HoverActivity::StartPractice() {
  GeneralInteractActivity::StartPractice();
  if (OpenWay() || MovesDone() > 0) return;  // a child may already have filled them while the question was asked
  engine::log::Error("{} has no area that can be filled", Object().Path());
  CheckRewardAndFinish();
}

void HoverActivity::DoToggleEnable(bool enable) {
  GeneralInteractActivity::DoToggleEnable(enable);
  ToggleInteracts(enable);
}

void HoverActivity::ToggleInteracts(bool on) {
  for (const auto& area : areas) area->ToggleEnable(on);
  for (const auto& item : allItems) {
    item->ToggleDrag(on);
    item->ToggleHint(on);
    if (showUIHint) item->ToggleUIHint(on);
  }
}

void HoverActivity::HandleDrag(HoverItem& item, DragEventType event) {
  tarArea = nullptr;
  if (currentState == State::InActice) return;
  DoAnyInteract();
  for (const auto& area : areas) area->ToggleBasicHint(event != DragEventType::DragEnd);
  if (event == DragEventType::DragStart) return item.SetHoverState(HoverState::DragStart);
  if (event == DragEventType::DragEnd) {
    item.SetHoverState(HoverState::Idle);
    return item.OnDrop();
  }
  const auto under = std::ranges::find_if(areas, [&item](const auto& area) {
    return area->IsAcceptable(item) && !area->IsFull() && area->IsOverlap(item.GetTransform().Position());
  });
  if (under != areas.end()) tarArea = *under, tarItem = &item;
  item.SetHoverState(tarArea ? HoverState::Hovering : HoverState::Draging);
}

void HoverActivity::OnFrame() {
  if (tarArea && tarItem) tarArea->AddProgress(tarItem->fillSpeed * static_cast<float>(engine::Time::Delta()));
}

void HoverActivity::HandleAreaFull() {
  if (isActivityFinish || OpenWay()) return;
  SendActivityFinish();
  ToggleInteracts(false);
  if (!hideItemAfterFinish) return FinishWithTransition();
  Start(HideItems());
}

engine::Routine HoverActivity::HideItems() {
  co_await engine::Seconds(0.5);
  for (const auto& item : allItems) {
    item->HideInSmoke();
    co_await engine::Seconds(0.05);
  }
  co_await engine::Seconds(1.5);
  FinishWithTransition();
}

std::optional<KnowsWay::Way> HoverActivity::OpenWay() const {
  for (const auto& area : areas) {
    if (!area->IsFull() && !area->allowedItems.empty()) return Way{area->allowedItems.front(), area->colliderArea};
  }
  return {};
}

int HoverActivity::MovesDone() const {
  return static_cast<int>(std::ranges::count_if(areas, [](const auto& area) { return area->IsFull(); }));
}

void HoverActivity::ShowInteractHint() {
  for (std::size_t i = 0; i < allItems.size(); ++i) allItems[i]->ShowInteractHint(0.1 * static_cast<double>(i));
}

void HoverActivity::ToggleShowAnswer(bool on) {
  for (const auto& area : areas) area->highlightEnabled = on;
}

}  // namespace ZM::LK::Lesson
