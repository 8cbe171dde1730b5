#pragma once

#include "activities/general/drag/DraggableItem.h"
#include "engine/base/Event.h"
#include "lesson/chains/CompEvent.h"
#include "lesson/chains/FinishListeners.h"
#include "sound/SoundInfo.h"

namespace ZM::LK::Lesson {

/// Something that a child drags to where it belongs. It moves and plays its steps; its activity judges the drop.
class LessonDragItem : public DraggableItem {
 public:
  using LessonDragItemHandler = engine::Callback<LessonDragItem&, bool>;
  using Step = engine::Ref<Core::InteractBehaviourTrigger>;

  Step onDragBehaviour;                                   // it is picked up
  Step afterAttachBehavior;                               // it has glided somewhere
  Step onCorrectBehaviour;                                // it is where it belongs,
  Inkleaf::CommonUtils::FinishListeners finishListeners;  // and after that one these
  Step onWrongBehaviour, onFullBehaviour;                 // it is dropped on such an area,
  Step onReleaseBehavior;                                 // or on no area
  engine::Ref<engine::SceneObject> orgPos;                // the slot to which an exchange sends it

  engine::Event<LessonDragItem&, bool> OnDragEvent;  // true when it is picked up, false when it is dropped

  virtual void Setup(const LessonDragItemHandler& callback);
  void SetDragBehavior(Core::InteractBehaviourTrigger* step) { onDragBehaviour = step; }
  /// Played whenever it is picked up; the activity's voice buttons stop.
  void InjectDragStartVO(const engine::Asset<ZMCommon::SoundInfo>& soundInfo, Core::SendsCompEvents& activity);

  /// Glides to a place in the world, the longer the further away it is.
  void MoveTo(const Inkleaf::TransformInfo& place, engine::Callback<> arrived);
  /// Settles where it is.
  void Drop(engine::Callback<> settled);
  /// Shakes, and falls off the screen.
  void Fall();

  /// Sparkles, and plays its steps for being right.
  virtual void OnItemAttach(engine::Callback<> finished);
  virtual void OnItemFlyBack();
  void OnItemOnWrongArea() { Inkleaf::CommonUtils::PlaySteps({onWrongBehaviour}); }
  void OnItemOnFullArea() { Inkleaf::CommonUtils::PlaySteps({onFullBehaviour}); }
  void OnItemRelease() { Inkleaf::CommonUtils::PlaySteps({onReleaseBehavior}); }
  void CorrectPlacementParticleSystem();

 protected:
  void Drag_OnDragStart() override;
  void Drag_OnDragEnd() override;
};
ENGINE_DESCRIBE(LessonDragItem, (DraggableItem),
                (onDragBehaviour, afterAttachBehavior, onCorrectBehaviour, finishListeners, onWrongBehaviour,
                 onFullBehaviour, onReleaseBehavior, orgPos))

/// An activity that is notified when its items are picked up and dropped.
struct HearsItemDrags {
  virtual ~HearsItemDrags() = default;
  virtual void HandleItemDragEvent(LessonDragItem& item, bool started) = 0;
};

}  // namespace ZM::LK::Lesson
