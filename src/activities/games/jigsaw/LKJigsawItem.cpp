#include "activities/games/jigsaw/LKJigsawItem.h"

#include "common/log/LKLogger.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/sound/SoundNameConst.h"

namespace Inkleaf::Activity::Jigsaw {

using namespace engine;
using ZM::LK::Core::GeneralSoundPlayer;
using ZM::LK::Utils::TweenerDestroyHelper::KillTween;
using ZM::LK::Utils::TweenerDestroyHelper::Record;
namespace SoundNameConst = ZM::LK::Core::SoundNameConst;

void LKJigsawItem::Setup() {
  View().RecordOrigin();
  if (!dragComp) dragComp = Object().Get<ZMDrag2D>();
  if (!dragComp) return LKLogger::LogError("LKJigsawItem: Cant find ZMDrag2D on " + Object().Name() + "!");
  dragComp->DragAnywhereUnlessLimited();
  dragComp->OnDragStart.Add(this, &LKJigsawItem::Drag_OnDragStart);
  dragComp->OnDragEnd.Add(this, &LKJigsawItem::Drag_OnDragEnd);
}

void LKJigsawItem::ToggleEnable(bool on) {
  allowed = on;
  if (auto* collider = Object().GetBelow<Collider>(Include::Inactive)) collider->SetEnabled(allowed && !moving);
}

void LKJigsawItem::Drag_OnDragStart(ZMDrag&) {
  held = true;
  GeneralSoundPlayer::PlaySound(SoundNameConst::JigsawDragStart);
  KillTween(Object());  // ends a hop
  OnDragStartEvent(*this);
  View().OnStartDraging();
  Record(Object(), Tween::Scale(Object(), 1.3f, 0.1));
}

void LKJigsawItem::Drag_OnDragEnd(ZMDrag&) {
  if (std::exchange(held, false)) OnDragEndEvent(*this);
}

void LKJigsawItem::ForceStopDragging() {
  if (!std::exchange(held, false)) return;
  dragComp->ForceStopDragging();
  MoveBack();
}

void LKJigsawItem::Lift() {
  KillTween(Object());
  moving = true;
  ToggleEnable(allowed);
  View().OnStartDraging();
}

void LKJigsawItem::MoveTo(SceneObject& target) {
  Lift();
  const TransformInfo place(target);
  const float way = glm::distance(glm::vec2(GetTransform().Position()), glm::vec2(place.position));
  CommonUtils::DOTransformInfo(Object(), place, Bind(this, [this, target = Ref(&target)] { Land(target.Get()); }),
                               way / 20 + 0.2);
}

void LKJigsawItem::MoveBack() {
  Lift();
  CommonUtils::DOTransformInfo(Object(), View().originTransformInfo.value(), Bind(this, [this] { Land(nullptr); }),
                               0.5);
}

void LKJigsawItem::JumpBack() {
  Lift();
  const TransformInfo& home = View().originTransformInfo.value();
  Record(Object(), Tween::Move(Object(), Axis::Y, home.position.y + 3, 0.5).Ease(Ease::InExpo));
  Record(Object(), Tween::Move(Object(), Axis::Y, home.position.y, 0.5).Ease(Ease::OutBounce).Delay(0.5));
  Record(Object(), Tween::Turn(Object(), home.eulerAngle, 0.5));
  Record(Object(), Tween::Scale(Object(), home.scale, 0.5));
  Record(Object(), Tween::Move(Object(), Axis::X, home.position.x, 1), Bind(this, [this] { Land(nullptr); }));
}

void LKJigsawItem::Land(SceneObject* target) {
  if (target) {
    View().OnDropIntoArea(target);
  } else {
    View().ResetFallbackToOrigin();
    View().OnFallback();
  }
  moving = false;
  ToggleEnable(allowed);
  GeneralSoundPlayer::PlaySound(SoundNameConst::JigsawFallBack);
  OnArrived(*this);
}

bool LKJigsawArea::IsOverlap(glm::vec2 position) const {
  return (colliderArea ? *colliderArea : Object().Need<Collider>()).Contains(position);
}

}  // namespace Inkleaf::Activity::Jigsaw
