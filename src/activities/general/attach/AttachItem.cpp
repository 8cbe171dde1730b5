#include "activities/general/attach/AttachItem.h"

#include "activities/general/drag/DraggableItem.h"
#include "engine/base/Log.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/sound/SoundNameConst.h"

namespace ZM::LK::Lesson::AttachGameNS {

using namespace Utils;
using Core::GeneralSoundPlayer;
using engine::Bind;
using engine::Callback;
using engine::Include;
using Inkleaf::CommonUtils::DOTransformInfo;

void AttachItem::Init(Callback<AttachItem&, bool> callback) {
  OnDragEvent = std::move(callback);
  released = false;
  if (!dragItemViewHelper) dragItemViewHelper = &Object().Need<Inkleaf::DragItemViewHelper>();
  dragItemViewHelper->RecordOrigin();
  if (!drag) drag = Object().GetBelow<Inkleaf::ZMDrag2D>(Include::Inactive);
  if (!drag) return engine::log::Error("AttachItem: there is no ZMDrag2D found under {}!", Object().Name());
  drag->DragAnywhereUnlessLimited();
  drag->OnDragStart.Remove(this, &AttachItem::Drag_OnDragStart);
  drag->OnDragStart.Add(this, &AttachItem::Drag_OnDragStart);
  drag->OnDragEnd.Remove(this, &AttachItem::Drag_OnDragEnd);
  drag->OnDragEnd.Add(this, &AttachItem::Drag_OnDragEnd);
}

void AttachItem::StartGame() {
  released = false;
  ToggleEnable(true);
  dragItemViewHelper->RecordOrigin();
}

void AttachItem::ToggleEnable(bool on) {
  if (!drag) return;
  on = on && !released;
  drag->SetEnabled(on);
  if (auto* collider = drag->Object().GetBelow<engine::Collider>(Include::Inactive)) collider->SetEnabled(on);
}

void AttachItem::DisableDrag() {
  released = true;
  ToggleEnable(false);
}

void AttachItem::ForceStopDragging() {
  if (!IsDragged()) return;
  const auto judge = std::exchange(OnDragEvent, {});
  drag->ForceStopDragging();
  OnDragEvent = judge;
  MoveBack();
}

void AttachItem::Drag_OnDragStart() {
  GeneralSoundPlayer::PlaySound(Core::SoundNameConst::AttachDragStart);
  OnDragEvent(*this, true);
  dragItemViewHelper->OnStartDraging();
  // The game has paused its hint, which also stopped this item's growing.
  if (dragItemViewHelper->scaleUp) InteractTweener::ScaleUp(Object());
}

void AttachItem::MoveTo(const Inkleaf::TransformInfo& transformInfo, Callback<> callback) {
  ToggleEnable(false);
  dragItemViewHelper->OnStartDraging();
  const Callback<> land = Bind(this, [this, parent = transformInfo.parent, callback] {
    dragItemViewHelper->OnDropIntoArea(parent.Get());
    ToggleEnable(true);
    callback();
  });
  DOTransformInfo(*this, transformInfo, land, GlideSeconds(Object(), transformInfo.position));
}

void AttachItem::MoveBack(Callback<> callback) {
  ToggleEnable(false);
  dragItemViewHelper->OnStartDraging();
  dragItemViewHelper->ResetFallbackToOrigin();
  const Callback<> land = Bind(this, [this, callback] {
    dragItemViewHelper->OnFallback();
    GeneralSoundPlayer::PlaySound("IG_SFX_DragDrop");
    ToggleEnable(true);
    callback();
  });
  DOTransformInfo(*this, dragItemViewHelper->originTransformInfo.value(), land, 0.5);
}

void AttachItem::Drop(Callback<> callback) {
  const Callback<> settled = Bind(this, [this, callback] {
    dragItemViewHelper->OnDropIntoArea(nullptr);
    callback();
  });
  if (overrideDropFunc) return overrideDropFunc(*this, settled);
  Sink(Object()).OnDone(settled);
}

void AttachItem::Fall() {
  ToggleEnable(false);
  GeneralSoundPlayer::PlaySound(Core::SoundNameConst::AttachWrong);
  InteractTweener::Shake(Object(), Bind(this, [this] {
                           InteractTweener::Fall(Object(), Bind(this, [this] { Object().SetActive(false); }));
                         }));
}

}  // namespace ZM::LK::Lesson::AttachGameNS
