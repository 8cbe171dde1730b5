#pragma once

#include "activities/general/attach/GeneralAttachActivity.h"

namespace ZM::LK::Lesson {

/// Something that a bin eats or rejects.
class TrashDragItem : public LessonDragItem {
 public:
  Step correctListener;      // when it is eaten
  Step wrongToAreaListener;  // when it goes in by mistake
  Step wrongBackListener;    // when it comes out again

  void Setup(const LessonDragItemHandler& callback) override;
};
ENGINE_DESCRIBE(TrashDragItem, (LessonDragItem), (correctListener, wrongToAreaListener, wrongBackListener))

/// A bin with a mouth, which opens while something is dragged. A thing counts when it is eaten. If the bin is still
/// eating, the next thing waits.
class TrashAttachArea : public LessonAttachArea2 {
 public:
  using Step = LessonDragItem::Step;

  Step correctListener;     // when it eats
  Step wrongBeginListener;  // when it gets something that isn't rubbish
  Step wrongEndOpenMouseListener, wrongEndCloseMouseListener;

  void AttachItem(LessonDragItem& item, engine::Callback<> callback) override;
  bool HasMouthFull() const { return busy; }
  /// Takes the thing into its empty mouth, and returns it.
  engine::Routine Refuse(engine::Ref<LessonDragItem> item);
  void ToggleBasicHint(bool on) override;
  void DoInitialize() override;

 private:
  engine::Routine Eat(engine::Ref<LessonDragItem> item, engine::Callback<> callback);

  bool gaping = false;
};
ENGINE_DESCRIBE(TrashAttachArea, (LessonAttachArea2),
                (correctListener, wrongBeginListener, wrongEndOpenMouseListener, wrongEndCloseMouseListener))

/// Rubbish goes into a bin. The bin itself reacts to right and wrong things, so the hosts don't comment.
class TrashAttachActivity : public GeneralAttachActivity {
 protected:
  void HandleFailDrag(LessonDragItem& item, LessonAttachArea& area) override;
  void DoCorrectInteract() override {}
  void DoWrongInteract() override { wrongCounter.Count(); }

 private:
  engine::Routine FeedWrong(engine::Ref<LessonDragItem> item, engine::Ref<TrashAttachArea> bin);
};
ENGINE_DESCRIBE(TrashAttachActivity, (GeneralAttachActivity), ())

}  // namespace ZM::LK::Lesson
