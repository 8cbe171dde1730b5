#include "activities/general/attach/TrashAttachActivity.h"

#include "common/tasks/WaitForCallback.h"
#include "lesson/chains/PlayChain.h"

#include <ranges>

namespace ZM::LK::Lesson {

using Core::PlayChain;
using engine::Callback;
using engine::Ref;
using engine::Routine;
using Inkleaf::WaitForCallback;
using Inkleaf::CommonUtils::PlaySteps;
using Step = LessonDragItem::Step;

namespace {

void InitializeAll(std::initializer_list<Step> steps) {
  for (const Step& step : steps | std::views::reverse) {
    if (step) step->DoInitialize();
  }
}

/// Returns null if the item isn't a TrashDragItem.
Step StepOf(const Ref<LessonDragItem>& item, Step TrashDragItem::* step) {
  const auto* trash = dynamic_cast<const TrashDragItem*>(item.Get());
  return trash ? trash->*step : Step();
}

}  // namespace

void TrashDragItem::Setup(const LessonDragItemHandler& callback) {
  InitializeAll({correctListener, wrongToAreaListener, wrongBackListener});
  LessonDragItem::Setup(callback);
}

void TrashAttachArea::DoInitialize() {
  LessonAttachArea2::DoInitialize();
  InitializeAll({correctListener, wrongBeginListener, wrongEndOpenMouseListener, wrongEndCloseMouseListener});
}

void TrashAttachArea::ToggleBasicHint(bool on) {
  LessonAttachArea2::ToggleBasicHint(on);
  if (on) {
    if (!busy && !IsFull() && !std::exchange(gaping, true)) PlaySteps({wrongEndOpenMouseListener});
    return;
  }
  // Waits a frame, because only then it is known whether the thing was dropped here.
  CallAfter(0, engine::Bind(this, [this] {
              if (std::exchange(gaping, false) && !busy) PlaySteps({wrongEndCloseMouseListener});
            }));
}

void TrashAttachArea::AttachItem(LessonDragItem& item, Callback<> callback) { Start(Eat(&item, std::move(callback))); }

Routine TrashAttachArea::Eat(Ref<LessonDragItem> item, Callback<> callback) {
  while (HasMouthFull()) co_await engine::NextFrame();
  co_await WaitForCallback([&](Callback<> arrived) { Receive(*item, arrived); });
  co_await PlayChain(StepOf(item, &TrashDragItem::correctListener), correctListener);
  ++currentAttachedItemCount;
  Answer(std::move(callback));
}

Routine TrashAttachArea::Refuse(Ref<LessonDragItem> item) {
  busy = true;
  if (attachPoint) {
    co_await WaitForCallback([&](Callback<> arrived) { item->MoveTo(PlaceOn(*attachPoint, item->Object()), arrived); });
  }
  co_await PlayChain(StepOf(item, &TrashDragItem::wrongToAreaListener), wrongBeginListener);
  co_await PlayChain(wrongEndOpenMouseListener);
  co_await PlayChain(StepOf(item, &TrashDragItem::wrongBackListener));
  PlaySteps({wrongEndCloseMouseListener});
  item->OnItemOnWrongArea();
  co_await engine::Seconds(0.4);
  busy = false;
}

void TrashAttachActivity::HandleFailDrag(LessonDragItem& item, LessonAttachArea& area) {
  auto* bin = dynamic_cast<TrashAttachArea*>(&area);
  if (!bin) return GeneralAttachActivity::HandleFailDrag(item, area);
  if (!PuffIfJam(item)) Start(FeedWrong(&item, bin));
}

Routine TrashAttachActivity::FeedWrong(Ref<LessonDragItem> item, Ref<TrashAttachArea> bin) {
  item->ToggleDrag(false);  // it can't be pulled out of the mouth
  while (bin->HasMouthFull()) co_await engine::NextFrame();
  if (!allowInteract) co_return FlyBack(*item);  // the game has ended meanwhile
  co_await bin->Refuse(item);
  item->ToggleDrag(allowInteract);
  FlyBack(*item);
  CountWrong(*bin);
}

}  // namespace ZM::LK::Lesson
