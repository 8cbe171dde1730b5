#pragma once

#include "activities/general/parts/DragItemViewHelper.h"
#include "engine/stage/Collider.h"
#include "input/drag/ZMDrag2D.h"

namespace Inkleaf::Activity::Jigsaw {

/// A piece of a picture, on the same object as a ZMDrag2D and a DragItemViewHelper. It can't be picked up while it is
/// moving.
class LKJigsawItem : public engine::Component {
 public:
  engine::Ref<ZMDrag2D> dragComp;  // left out: that of its object

  engine::Event<LKJigsawItem&> OnDragStartEvent, OnDragEndEvent;
  engine::Event<LKJigsawItem&> OnArrived;  // at the end of a move that no other has replaced

  /// Makes its current position its place on the tray.
  void Setup();
  void ToggleEnable(bool on);
  bool IsAtRest() const { return !moving && !held; }

  /// It takes the target's place and size, and becomes its child.
  void MoveTo(engine::SceneObject& target);
  void MoveBack();
  /// The same in a high arc.
  void JumpBack();
  /// Out of the child's hand and back to the tray, without OnDragEndEvent.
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

/// Takes one piece.
class LKJigsawArea : public engine::Component {
 public:
  engine::Ref<engine::Collider> colliderArea;     // left out: that of its object
  engine::Ref<engine::SceneObject> attachParent;  // left out: its object

  bool IsOverlap(glm::vec2 position) const;
  void AttachItem(LKJigsawItem& item) { item.MoveTo(attachParent ? *attachParent : Object()); }
};
ENGINE_DESCRIBE(LKJigsawArea, (engine::Component), (colliderArea, attachParent))

}  // namespace Inkleaf::Activity::Jigsaw
