#include "activities/general/attach/LessonAttachArea.h"

#include "common/tasks/WaitForCallback.h"

#include <algorithm>

namespace ZM::LK::Lesson {

using engine::Bind;
using engine::Callback;

const LessonDragItems& LessonAttachArea::Setup() {
  std::erase_if(allowedItems, [](const auto& item) { return !item; });
  DoInitialize();
  return allowedItems;
}

void LessonAttachArea::DoInitialize() {
  DropArea::DoInitialize();
  currentAttachedItemCount = 0;
}

bool LessonAttachArea::ContainItem(const LessonDragItem& item) const {
  return std::ranges::count(allowedItems, &item, &engine::Ref<LessonDragItem>::Get) > 0;
}

void LessonAttachArea::AttachItem(LessonDragItem& item, Callback<> callback) {
  ++currentAttachedItemCount;
  Receive(item, Bind(this, [this, callback] {
            callback();
            Answer({});
          }));
}

void LessonAttachArea2::AttachItem(LessonDragItem& item, Callback<> callback) {
  ++currentAttachedItemCount;
  Receive(item, Bind(this, [this, callback] { Answer(callback); }));
}

void LessonAttachArea::Receive(LessonDragItem& item, Callback<> arrived) {
  busy = true;
  if (attachPoint) return MoveItemToAttachArea(item, arrived);
  item.Object().SetParent(&AttachParent());
  item.Drop(arrived);
}

void LessonAttachArea::MoveItemToAttachArea(LessonDragItem& item, Callback<> arrived) {
  item.MoveTo(PlaceOn(AttachParent(), item.Object()), Bind(this, [this, item = engine::Ref(&item), arrived] {
                item->Object().SetParent(&AttachParent());
                arrived();
              }));
}

void LessonAttachArea::Answer(Callback<> answered) {
  StartAndTell(Bind(this, [this, answered] {
    busy = false;
    answered();
  }));
}

void LessonAttachArea::StartInteract(FinishCallback finishCallback) {
  if (OnFinish) return;
  OnFinish = std::move(finishCallback);
  DoMyInteractFinish();
}

void LessonAttachArea::CollectAllItems(LessonDragItems& remaining, Callback<> callback) {
  LessonDragItems taken;
  for (const auto& item : allowedItems) {
    if (IsFull() || std::erase(remaining, item) == 0) continue;
    taken.push_back(item);
    ++currentAttachedItemCount;
  }
  Start(Collect(std::move(taken), std::move(callback)));
}

engine::Routine LessonAttachArea::Collect(LessonDragItems items, Callback<> callback) {
  co_await engine::NextFrame();
  for (const auto& item : items) {
    co_await Inkleaf::WaitForCallback([&](Callback<> arrived) { MoveItemToAttachArea(*item, arrived); });
  }
  callback();
}

}  // namespace ZM::LK::Lesson
