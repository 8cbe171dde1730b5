#include "activities/general/stick/StickGame.h"

#include "analytics/LKAnalytics.h"
#include "common/tasks/WaitForCallback.h"
#include "engine/stage/Groups.h"

#include <algorithm>

namespace ZM::LK::Lesson::AttachGameNS {

using engine::Callback;
using engine::Ref;
using engine::Routine;

void StickArea::Init() {
  AttachArea::Init();
  attachedItemList.clear();
}

void StickArea::AttachItem(Item& item, Callback<> callback) {
  attachedItemList.emplace_back(&item);
  const Callback<> stuck = engine::Bind(this, [this, callback] {
    SortItemOrders();
    callback();
  });
  if (attachPoint) return AttachArea::AttachItem(item, stuck);
  ++currentAttachedItemCount;
  item.Object().SetParent(&AttachParent());
  stuck();
}

bool StickArea::ContainsItem(const Item& item) const {
  return std::ranges::count(attachedItemList, &item, &Ref<Item>::Get) > 0;
}

void StickArea::RemoveItem(Item& item) {
  if (std::erase(attachedItemList, &item) == 0) return;
  --currentAttachedItemCount;
  item.Object().Need<engine::SortingGroup>().order = 0;
}

void StickArea::SortItemOrders() {
  int order = 0;
  for (const auto& item : attachedItemList) item->Object().Need<engine::SortingGroup>().order = order++;
}

Routine StickGame::HandleDragStart(Ref<AttachItem> item) {
  for (const auto& area : areas) {
    auto* picture = dynamic_cast<StickArea*>(area.Get());
    if (!picture || !picture->ContainsItem(*item)) continue;
    picture->RemoveItem(*item);
    ++itemsToAttachCount;
  }
  co_await AttachGame::HandleDragStart(item);
}

Routine StickGame::HandleSuccessDrag(Ref<AttachItem> item, Ref<AttachArea> area) {
  SetHintState(*item, Core::HintItemState::Froze);
  --itemsToAttachCount;
  Inkleaf::LKAnalytics::ActivityMarkRight();
  std::erase(onDragItemList, item);
  co_await Inkleaf::WaitForCallback([&](Callback<> arrived) { area->AttachItem(*item, arrived); });
  item->Object().SetParent(&area->Object());
  co_await ProcessCallbacks(AttachResult::Success, area, item);
  if (!AreAllItemsAttached()) ResumeHint();
  gameCanEndCallback();
}

std::optional<KnowsWay::Way> StickGame::OpenWay() const {
  const auto isBare = [](const auto& area) { return area->currentAttachedItemCount == 0; };
  return std::ranges::all_of(areas, isBare) ? AttachGame::OpenWay() : std::nullopt;
}

void StickGame::DoEndGame() {
  if (hintBehavior) hintBehavior->CloseHint();
  ReleaseAllDragingItem();
  OnGameEnd();
}

}  // namespace ZM::LK::Lesson::AttachGameNS
