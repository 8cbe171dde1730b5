#pragma once

#include "activities/general/attach/AttachResult.h"
#include "activities/general/attach/LessonAttachArea.h"
#include "activities/general/base/GeneralInteractActivity.h"
#include "activities/general/hints/KnowsWay.h"

#include <map>

namespace ZM::LK::Lesson {

/// The child drags things to the areas that accept them, until no area with room wants any of those that are left. The
/// template, a data injecter or a subclass's CreateExtraSceneObject fills `areas` and `jamItems`.
class GeneralAttachActivity : public GeneralInteractActivity, public HearsItemDrags, public KnowsWay {
 public:
  std::vector<engine::Ref<LessonAttachArea>> areas;  // drops are tested in this order
  LessonDragItems jamItems;                          // no area accepts them
  std::vector<engine::Ref<engine::SceneObject>> objectsToEnableWhenActive;
  bool showUIHint = false;               // ripples on the items
  bool puffJamItem = true;               // a jam item falls off the screen instead of returning like the others
  bool disableInteractWhenBusy = false;  // nothing can be dragged while something is moving
  /// Every wrong drop costs a star. Otherwise mistakes don't count once an area has received the right thing.
  bool countsMistakes = false;

  /// The rule of the game: whether it is right to bring the item there now. It is used to judge drops, for the hint
  /// finger and by the self-player.
  virtual bool Belongs(const LessonDragItem& item, const LessonAttachArea& area) const {
    return area.ContainItem(item);
  }
  bool IsBusy() const { return disableInteractWhenBusy && attachMoveCount > 0; }
  bool IsJamItem(const LessonDragItem& item) const;
  /// For an item that a step has placed, so that the child isn't asked for it.
  void LeaveOut(LessonDragItem& item) { std::erase(itemsToAttach, &item); }

  void HandleItemDragEvent(LessonDragItem& item, bool startDrag) override;
  std::optional<Way> OpenWay() const override;
  int MovesDone() const override { return -static_cast<int>(itemsToAttach.size()); }
  void AutoFinish() override;

  void Initialize() override;
  void DoStart() override;
  void DoToggleEnable(bool enable) override;

 protected:
  virtual AttachResult CheckAttachResult(LessonDragItem& item, LessonAttachArea*& area);
  virtual void HandleSuccessDrag(LessonDragItem& item, LessonAttachArea& area);
  virtual void HandleFailDrag(LessonDragItem& item, LessonAttachArea& area);
  virtual void HandleFullDrag(LessonDragItem& item, LessonAttachArea& area);
  virtual void HandleNoOverlapDrag(LessonDragItem& item);
  virtual void OnItemAttachToArea(LessonDragItem& item, LessonAttachArea& area, engine::Callback<> onFinish);
  virtual void OnItemFlyBack(LessonDragItem& item);
  virtual void ToggleAreaHint(LessonDragItem& item, bool on);
  /// Called when everything is in its place.
  virtual void OnFinish() { FinishLogicThenReward(); }

  void FlyBack(LessonDragItem& item);
  /// Lets the item fall if it is a jam item and puffJamItem is set.
  bool PuffIfJam(LessonDragItem& item);
  void CountWrong(const LessonAttachArea& area);

  void StartPractice() override;
  float GetScore() override;
  void ShowInteractHint() override;
  void ToggleShowAnswer(bool on) override;
  void ToggleInteracts(bool on) override;

  LessonDragItems allItems;
  LessonDragItems itemsToAttach;  // items that an area still needs, in the order of the areas' lists

 private:
  void ToggleItemHints(LessonDragItem& item, bool on) const;
  void CheckIsFinished();
  engine::Routine AutoFinishFlow();

  std::map<const LessonAttachArea*, bool> scoreDic;
  int mistakes = 0;
  int attachMoveCount = 0;  // items that are moving or whose reaction is running
};
ENGINE_DESCRIBE(GeneralAttachActivity, (GeneralInteractActivity),
                (areas, jamItems, objectsToEnableWhenActive, showUIHint, puffJamItem, disableInteractWhenBusy,
                 countsMistakes))

}  // namespace ZM::LK::Lesson
