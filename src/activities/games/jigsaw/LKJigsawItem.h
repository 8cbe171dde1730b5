#pragma once

#include "activities/general/parts/DragItemViewHelper.h"
#include "engine/stage/Collider.h"
#include "input/drag/ZMDrag2D.h"

namespace Inkleaf::Activity::Jigsaw {

/// A piece of a picture, on the same object as a ZMDrag2D and a DragItemViewHelper. It can't be picked up while it is
/// moving.
class LKJigsawItem : public engine::Component {
 public:
  engine::Ref<ZMDrag2D> dragComp;  // default: the one on its object

  engine::Event<LKJigsawItem&> OnDragStartEvent, OnDragEndEvent;
  engine::Event<LKJigsawItem&> OnArrived;  // at the end of a move, unless another one has replaced it

  /// Makes its current position its place on the tray.
  void Setup();
  void ToggleEnable(bool on);
  bool IsAtRest() const { return !moving && !held; }

  /// Moves to the target's position, takes its size, and is attached to it.
  void MoveTo(engine::SceneObject& target);
  void MoveBack();
  /// Returns to the tray in a high arc.
  void JumpBack();
  /// Ends a running drag, and returns to the tray without OnDragEndEvent.
  void ForceStopDragging();

 private:
  void Drag_OnDragStart(ZMDrag&);
  void Drag_OnDragEnd(ZMDrag&);
  DragItemViewHelper& View() const { return Object().Need<DragItemViewHelper>(); }
  void Lift();
  void Land(engine::SceneObject* target);

  bool allowed = true, moving = false, held = false;
};
ENGINE_DESCRIBE(LKJigsawItem, (engine::Component), (dragComp))

/// A place for one piece.
class LKJigsawArea : public engine::Component {
 public:
  engine::Ref<engine::Collider> colliderArea;     // default: the one on its object
  engine::Ref<engine::SceneObject> attachParent;  // default: its object

  bool IsOverlap(glm::vec2 position) const;
  void AttachItem(LKJigsawItem& item) { item.MoveTo(attachParent ? *attachParent : Object()); }
};
ENGINE_DESCRIBE(LKJigsawArea, (engine::Component), (colliderArea, attachParent))

}  // namespace Inkleaf::Activity::Jigsaw
