#pragma once

#include "activities/general/attach/DropArea.h"
#include "activities/general/drag/LessonDragItem.h"

namespace ZM::LK::Lesson {

using LessonDragItems = std::vector<engine::Ref<LessonDragItem>>;

/// Accepts certain LessonDragItems until it is full. Its `finishListeners` play after each one.
class LessonAttachArea : public DropArea {
 public:
  LessonDragItems allowedItems;
  int maxItemCount = 1;
  bool disableInteractWhenBusy = false;          // accepts nothing until the reaction to the last item is finished
  engine::Ref<engine::SceneObject> attachPoint;  // items move there; without it they stay where they are dropped

  /// Initialises the area, and returns the items that it accepts.
  const LessonDragItems& Setup();
  bool ContainItem(const LessonDragItem& item) const;
  bool CanAttach(const LessonDragItem& item) const { return !IsFull() && ContainItem(item); }
  bool IsFull() const override { return currentAttachedItemCount >= maxItemCount; }
  bool IsBusy() const { return disableInteractWhenBusy && busy; }

  /// Counts the item at once, calls back when it has arrived, and then plays the reaction.
  virtual void AttachItem(LessonDragItem& item, engine::Callback<> callback);
  void MoveItemToAttachArea(LessonDragItem& item, engine::Callback<> arrived);
  /// Removes as many items from `remaining` as it has room for, and moves them there one after another.
  void CollectAllItems(LessonDragItems& remaining, engine::Callback<> callback);
  virtual void DoItemDragLogic(LessonDragItem&, bool startDrag) { ToggleBasicHint(startDrag); }

  void StartInteract(FinishCallback finishCallback) override;
  void DoInitialize() override;

 protected:
  /// Marks it as busy, and moves the item to its point or lets it settle where it is.
  void Receive(LessonDragItem& item, engine::Callback<> arrived);
  /// Plays its reaction, or waits for the one that is still running; afterwards it isn't busy any more.
  void Answer(engine::Callback<> answered);

  int currentAttachedItemCount = 0;
  bool busy = false;

 private:
  engine::SceneObject& AttachParent() const { return attachPoint ? *attachPoint : colliderArea->Object(); }
  engine::Routine Collect(LessonDragItems items, engine::Callback<> callback);
};
ENGINE_DESCRIBE(LessonAttachArea, (DropArea), (allowedItems, maxItemCount, disableInteractWhenBusy, attachPoint))

/// Calls back only after its reaction, so the exercise waits for that.
class LessonAttachArea2 : public LessonAttachArea {
 public:
  void AttachItem(LessonDragItem& item, engine::Callback<> callback) override;
};
ENGINE_DESCRIBE(LessonAttachArea2, (LessonAttachArea), ())

}  // namespace ZM::LK::Lesson
