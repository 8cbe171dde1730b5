#include "activities/general/drag/LessonDragItem.h"

#include "engine/stage/Particles.h"
#include "lesson/behaviours/SoundBehaviours.h"
#include "lesson/chains/FlowBehaviours.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/sound/SoundNameConst.h"

namespace ZM::LK::Lesson {

using namespace Inkleaf::CommonUtils;
using Core::GeneralSoundPlayer;
using engine::Bind;
using engine::Callback;

void LessonDragItem::Setup(const LessonDragItemHandler& callback) {
  OnDragEvent.Remove(callback);
  OnDragEvent.Add(callback);
  SetupDrag();
  DoMultiInitialize(finishListeners, Object().Name());
  for (const Step& step : {onFullBehaviour, onReleaseBehavior, onWrongBehaviour, onCorrectBehaviour, onDragBehaviour}) {
    if (step) step->DoInitialize();
  }
}

void LessonDragItem::InjectDragStartVO(const engine::Asset<ZMCommon::SoundInfo>& soundInfo,
                                       Core::SendsCompEvents& activity) {
  if (!soundInfo) return;
  auto& hush = engine::SceneObject::Make("PlayVO", &Object()).Add<SendCompEventBehaviour>();
  hush.SetData(&activity, Core::CompEvent::StopSoundPlay);
  AddFinishListener<PlayVOBehaviour>("Says", hush).AddVos(soundInfo);
  if (onDragBehaviour) hush.AddFinishListener(*onDragBehaviour);
  onDragBehaviour = &hush;
}

void LessonDragItem::Drag_OnDragStart() {
  DraggableItem::Drag_OnDragStart();
  GeneralSoundPlayer::PlaySound(Core::SoundNameConst::AttachDragStart);
  if (onDragBehaviour) onDragBehaviour->StartInteract({});
  OnDragEvent(*this, true);
}

void LessonDragItem::Drag_OnDragEnd() {
  DraggableItem::Drag_OnDragEnd();
  OnDragEvent(*this, false);
}

void LessonDragItem::MoveTo(const Inkleaf::TransformInfo& place, Callback<> arrived) {
  const Callback<> land = Bind(this, [this, arrived] {
    ResetSortingOrder();
    PlaySteps({afterAttachBehavior}, arrived);
  });
  DOTransformInfo(*this, place, land, GlideSeconds(Object(), place.position), engine::Ease::OutQuad);
}

void LessonDragItem::Drop(Callback<> settled) {
  Sink(Object()).OnDone(Bind(this, [this, settled] {
    ResetSortingOrder();
    settled();
  }));
}

void LessonDragItem::Fall() {
  GeneralSoundPlayer::PlaySound(Core::SoundNameConst::AttachWrong);
  OnItemOnWrongArea();
  Utils::InteractTweener::Shake(Object(), Bind(this, [this] { Utils::InteractTweener::Fall(Object()); }));
}

void LessonDragItem::OnItemAttach(Callback<> finished) {
  PlaySteps({onCorrectBehaviour}, Bind(this, [this, finished] {
              CorrectPlacementParticleSystem();
              PlaySteps(finishListeners, finished);
            }));
}

void LessonDragItem::OnItemFlyBack() { GeneralSoundPlayer::PlaySound("IG_SFX_DragDrop"); }

void LessonDragItem::CorrectPlacementParticleSystem() {
  auto* particles = Object().GetBelow<engine::Particles>();
  if (!particles) return;
  particles->Play();
  Utils::InteractTweener::Bounce(Object());
}

}  // namespace ZM::LK::Lesson
