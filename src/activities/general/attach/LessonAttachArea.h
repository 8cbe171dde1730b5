#pragma once

#include "activities/general/attach/DropArea.h"
#include "activities/general/drag/LessonDragItem.h"

namespace ZM::LK::Lesson {

using LessonDragItems = std::vector<engine::Ref<LessonDragItem>>;

/// Takes certain LessonDragItems until it is full. Its `finishListeners` play after each one.
class LessonAttachArea : public DropArea {
 public:
  LessonDragItems allowedItems;
  int maxItemCount = 1;
  bool disableInteractWhenBusy = false;          // it takes nothing until it has answered the last thing
  engine::Ref<engine::SceneObject> attachPoint;  // where things glide to; without it they stay where they are dropped

  /// Answers the items that it takes.
  const LessonDragItems& Setup();
  bool ContainItem(const LessonDragItem& item) const;
  bool CanAttach(const LessonDragItem& item) const { return !IsFull() && ContainItem(item); }
  bool IsFull() const override { return currentAttachedItemCount >= maxItemCount; }
  bool IsBusy() const { return disableInteractWhenBusy && busy; }

  /// Counts the item at once, calls back when it has come, and then answers it.
  virtual void AttachItem(LessonDragItem& item, engine::Callback<> callback);
  void MoveItemToAttachArea(LessonDragItem& item, engine::Callback<> arrived);
  /// Takes out of `remaining` what it has room for, and lets these come one after the other.
  void CollectAllItems(LessonDragItems& remaining, engine::Callback<> callback);
  virtual void DoItemDragLogic(LessonDragItem&, bool startDrag) { ToggleBasicHint(startDrag); }

  void StartInteract(FinishCallback finishCallback) override;
  void DoInitialize() override;

 protected:
  /// Busy from now on, it lets the item glide to its point, or settle where it is.
  void Receive(LessonDragItem& item, engine::Callback<> arrived);
  /// Plays its children, or joins them where they still answer the thing before; then it is free again.
  void Answer(engine::Callback<> answered);

  int currentAttachedItemCount = 0;
  bool busy = false;

 private:
  engine::SceneObject& AttachParent() const { return attachPoint ? *attachPoint : colliderArea->Object(); }
  engine::Routine Collect(LessonDragItems items, engine::Callback<> callback);
};
ENGINE_DESCRIBE(LessonAttachArea, (DropArea), (allowedItems, maxItemCount, disableInteractWhenBusy, attachPoint))

/// Calls back only when it has answered the item, so the exercise waits for that.
class LessonAttachArea2 : public LessonAttachArea {
 public:
  void AttachItem(LessonDragItem& item, engine::Callback<> callback) override;
};
ENGINE_DESCRIBE(LessonAttachArea2, (LessonAttachArea), ())

}  // namespace ZM::LK::Lesson
