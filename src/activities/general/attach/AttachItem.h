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

/// What an AttachGame does after one kind of drop.
struct AttachCallback {
  /// The area is none for DragStart and NoOverlap. The last one is to be called at the end, where the game waits.
  using Action = engine::Callback<AttachResult, AttachArea*, AttachItem&, engine::Callback<>>;

  AttachResult attachResult = AttachResult::Success;
  engine::Ref<Core::FinishListener> callback;  // a step; the action follows it
  bool waitForFinish = false;
  int excuteOrder = 0;           // the highest runs first
  engine::Ref<AttachArea> area;  // only for this one,
  engine::Ref<AttachItem> item;  // and only for this one
  Action actionCallback;
};
ENGINE_DESCRIBE(AttachCallback, (), (attachResult, callback, waitForFinish, excuteOrder, area, item))

/// Something that is dragged in an AttachGame. It needs a ZMDrag2D and a DragItemViewHelper beside it.
class AttachItem : public engine::Component {
 public:
  std::string attachKeys;  // a character for each kind of area that takes it
  std::vector<AttachCallback> attachCallbacks;
  engine::Ref<Inkleaf::ZMDrag2D> drag;                          // left out: the first on its object or below
  engine::Ref<Inkleaf::DragItemViewHelper> dragItemViewHelper;  // left out: that of its object

  bool isJameItem = false;                                             // no area takes it; the game finds that out
  engine::Callback<AttachItem&, engine::Callback<>> overrideDropFunc;  // in place of settling where it is dropped

  /// The callback hears true when it is picked up, and false when it is dropped.
  void Init(engine::Callback<AttachItem&, bool> callback);
  void ToggleEnable(bool on);
  bool IsDragged() const { return drag && drag->State() == Inkleaf::ZMDrag::DragState::Dragging; }
  /// A finger that holds it lets go, and it flies home without being judged.
  void ForceStopDragging();
  /// No finger takes it until the next Init or game.
  void DisableDrag();
  /// Where it is now is its home, and it can be taken.
  void StartGame();

  /// Glides to a place in the world, and belongs to that one's parent from then on. It can't be taken meanwhile.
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
