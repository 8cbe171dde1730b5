#pragma once

#include "activities/general/attach/GeneralAttachActivity.h"

namespace ZM::LK::Lesson {

/// Something that a bin eats, or gives back.
class TrashDragItem : public LessonDragItem {
 public:
  Step correctListener;      // it is eaten
  Step wrongToAreaListener;  // it goes in by mistake,
  Step wrongBackListener;    // and comes out again

  void Setup(const LessonDragItemHandler& callback) override;
};
ENGINE_DESCRIBE(TrashDragItem, (LessonDragItem), (correctListener, wrongToAreaListener, wrongBackListener))

/// A bin with a mouth, which it opens while something is dragged. It counts a thing when it has eaten it.
/// What comes while its mouth is full waits for its turn.
class TrashAttachArea : public LessonAttachArea2 {
 public:
  using Step = LessonDragItem::Step;

  Step correctListener;     // it eats
  Step wrongBeginListener;  // it tastes what is no rubbish
  Step wrongEndOpenMouseListener, wrongEndCloseMouseListener;

  void AttachItem(LessonDragItem& item, engine::Callback<> callback) override;
  bool HasMouthFull() const { return busy; }
  /// Takes the thing into its empty mouth, and gives it back.
  engine::Routine Refuse(engine::Ref<LessonDragItem> item);
  void ToggleBasicHint(bool on) override;
  void DoInitialize() override;

 private:
  engine::Routine Eat(engine::Ref<LessonDragItem> item, engine::Callback<> callback);

  bool gaping = false;
};
ENGINE_DESCRIBE(TrashAttachArea, (LessonAttachArea2),
                (correctListener, wrongBeginListener, wrongEndOpenMouseListener, wrongEndCloseMouseListener))

/// Rubbish goes into a bin. The bin answers right and wrong itself, so the hosts stay quiet.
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
