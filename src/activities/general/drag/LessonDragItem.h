#pragma once

#include "activities/general/drag/DraggableItem.h"
#include "engine/base/Event.h"
#include "lesson/chains/CompEvent.h"
#include "lesson/chains/FinishListeners.h"
#include "sound/SoundInfo.h"

namespace ZM::LK::Lesson {

/// An item that a child drags to where it belongs. Its activity judges the drop, and calls the functions that move the
/// item and play its steps.
class LessonDragItem : public DraggableItem {
 public:
  using LessonDragItemHandler = engine::Callback<LessonDragItem&, bool>;
  using Step = engine::Ref<Core::InteractBehaviourTrigger>;

  Step onDragBehaviour;                                   // plays when it is picked up
  Step afterAttachBehavior;                               // plays after each MoveTo
  Step onCorrectBehaviour;                                // plays when it was placed correctly
  Inkleaf::CommonUtils::FinishListeners finishListeners;  // play after onCorrectBehaviour
  Step onWrongBehaviour, onFullBehaviour;                 // play when it is dropped on a wrong or a full area
  Step onReleaseBehavior;                                 // plays when it is dropped outside all areas
  engine::Ref<engine::SceneObject> orgPos;                // the slot to which an ExchangeDragItemBehaviour has moved it

  engine::Event<LessonDragItem&, bool> OnDragEvent;  // true when it is picked up, false when it is dropped

  virtual void Setup(const LessonDragItemHandler& callback);
  void SetDragBehavior(Core::InteractBehaviourTrigger* step) { onDragBehaviour = step; }
  /// Played whenever it is picked up; the activity's voice buttons stop.
  void InjectDragStartVO(const engine::Asset<ZMCommon::SoundInfo>& soundInfo, Core::SendsCompEvents& activity);

  /// Moves to a place in the world. The duration depends on the distance.
  void MoveTo(const Inkleaf::TransformInfo& place, engine::Callback<> arrived);
  /// Settles where it is.
  void Drop(engine::Callback<> settled);
  /// Shakes, and falls off the screen.
  void Fall();

  /// Plays onCorrectBehaviour, its particles and the finishListeners.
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
