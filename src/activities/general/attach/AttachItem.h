#pragma once

#include "activities/general/attach/AttachResult.h"
#include "activities/general/parts/DragItemViewHelper.h"
#include "input/drag/ZMDrag2D.h"
#include "lesson/chains/FinishListener.h"

#include <string>

namespace ZM::LK::Lesson::AttachGameNS {

using Lesson::AttachResult;
class AttachArea;
class AttachItem;

/// A reaction of an AttachGame to one kind of drop.
struct AttachCallback {
  /// The area is null for DragStart and NoOverlap. Call the last parameter at the end, if the game waits for it.
  using Action = engine::Callback<AttachResult, AttachArea*, AttachItem&, engine::Callback<>>;

  AttachResult attachResult = AttachResult::Success;
  engine::Ref<Core::FinishListener> callback;  // a step that runs before the action
  bool waitForFinish = false;
  int excuteOrder = 0;           // the highest runs first
  engine::Ref<AttachArea> area;  // only for this area
  engine::Ref<AttachItem> item;  // and only for this item
  Action actionCallback;
};
ENGINE_DESCRIBE(AttachCallback, (), (attachResult, callback, waitForFinish, excuteOrder, area, item))

/// An item that can be dragged in an AttachGame. It needs a ZMDrag2D and a DragItemViewHelper on the same object.
class AttachItem : public engine::Component {
 public:
  std::string attachKeys;  // one character for each kind of area that accepts it
  std::vector<AttachCallback> attachCallbacks;
  engine::Ref<Inkleaf::ZMDrag2D> drag;                          // default: the first on its object or below
  engine::Ref<Inkleaf::DragItemViewHelper> dragItemViewHelper;  // default: the one on its object

  bool isJameItem = false;                                             // no area accepts it; set by the game
  engine::Callback<AttachItem&, engine::Callback<>> overrideDropFunc;  // instead of settling where it is dropped

  /// Calls back with true when it is picked up, and with false when it is dropped.
  void Init(engine::Callback<AttachItem&, bool> callback);
  void ToggleEnable(bool on);
  bool IsDragged() const { return drag && drag->State() == Inkleaf::ZMDrag::DragState::Dragging; }
  /// Ends a drag, and lets it return without judging the drop.
  void ForceStopDragging();
  /// Can't be dragged until the next Init or game.
  void DisableDrag();
  /// Makes its current position its home, and lets it be dragged.
  void StartGame();

  /// Moves to a position in the world, and becomes a child of that position's parent. It can't be dragged meanwhile.
  void MoveTo(const Inkleaf::TransformInfo& transformInfo, engine::Callback<> callback);
  void MoveBack(engine::Callback<> callback = {});
  /// Settles where it is.
  void Drop(engine::Callback<> callback);
  /// Shakes, falls off the screen, and is hidden.
  void Fall();

 protected:
  virtual void Drag_OnDragStart();
  virtual void Drag_OnDragEnd() { OnDragEvent(*this, false); }

 private:
  engine::Callback<AttachItem&, bool> OnDragEvent;
  bool released = false;
};
ENGINE_DESCRIBE(AttachItem, (engine::Component), (attachKeys, attachCallbacks, drag, dragItemViewHelper))

}  // namespace ZM::LK::Lesson::AttachGameNS
