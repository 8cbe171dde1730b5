#pragma once

#include "activities/general/attach/AttachArea.h"
#include "activities/general/hints/KnowsWay.h"
#include "common/objects/AnyObject.h"
#include "lesson/stage/hints/HintBehavior.h"

#include <map>

namespace ZM::LK::Lesson::AttachGameNS {

/// Dragging items to areas, as a part of an activity: it judges each drop, moves the item, keeps the score, and runs
/// the callbacks for the result.
///
///     // when its areas and allItems are filled:
///     game->AddCallback(AttachResult::Success, Bind(this, &Picnic::Thank), true);
///     game->onGameEnd = Bind(this, &Picnic::CheckRewardAndFinish);
///     game->Init();
///     // when everything is in its place:
///     game->StartGame();
///     game->StartHint();
class AttachGame : public engine::Component, public KnowsWay {
 public:
  std::vector<engine::Ref<AttachArea>> areas;  // drops are tested in this order
  std::vector<engine::Ref<AttachItem>> allItems;
  std::vector<AttachCallback> attachCallback;
  bool puffJamItem = true;                       // a jam item falls off the screen instead of returning like the others
  engine::Ref<Core::HintBehavior> hintBehavior;  // the activity starts it; it pauses while something is dragged

  engine::Callback<> onGameEnd;
  engine::Callback<AttachResult, AttachArea*, AttachItem&> onProcessCallbacks;  // called before the result's callbacks
  int wrongCount = 0;
  // False if the last drop was a mistake.
  std::map<const AttachArea*, bool> scoreDic;
  std::map<const AttachItem*, bool> scoreDicForItem;

  /// The callback takes effect at the next Init.
  void AddCallback(AttachResult attachResult, AttachCallback::Action callback, bool waitForFinish = false);
  /// Restarts with the current areas, items and callbacks. Nothing can be dragged until StartGame.
  virtual void Init();
  void StartGame();
  /// Lets the items hop from left to right while the child does nothing.
  void StartHint();
  std::optional<Way> OpenWay() const override;
  int MovesDone() const override { return -itemsToAttachCount; }

  void HandleItemDragEvent(AttachItem& item, bool startDrag);
  bool Belongs(const AttachItem& item, const AttachArea& area) const { return area.ContainItem(item); }
  virtual AttachResult CheckAttachResult(AttachItem& item, AttachArea*& area);
  virtual void CheckIsFinished();
  void ReleaseAllDragingItem();
  void OnGameEnd();

  bool AreAllAreasFull() const;
  bool AreAllItemsAttached() const { return itemsToAttachCount <= 0; }
  /// Whether there is room for an item that isn't placed yet.
  bool HasMove() const;
  /// Also true while an item returns.
  bool IsAnyAttachItemOnDrag() const { return !onDragItemList.empty(); }
  float GetScore() const { return ScoreOf(scoreDic); }
  /// The objects of some areas or items, from left to right.
  static std::vector<engine::Ref<engine::SceneObject>> GetOrderHintItemList(const Inkleaf::ObjectList& list);

 protected:
  virtual engine::Routine HandleDragStart(engine::Ref<AttachItem> item);
  virtual engine::Routine HandleSuccessDrag(engine::Ref<AttachItem> item, engine::Ref<AttachArea> area);
  virtual engine::Routine HandleNoOverlapDrag(engine::Ref<AttachItem> item);
  engine::Routine ProcessCallbacks(AttachResult result, engine::Ref<AttachArea> area, engine::Ref<AttachItem> item);
  void SetHintState(const engine::Component& of, Core::HintItemState state);
  /// Does nothing while an item is held or returning.
  void ResumeHint();

  bool tapIsDrop = false;  // by default a child may tap an item to hear it, even if it overlaps an area
  int itemsToAttachCount = 0;
  std::vector<engine::Ref<AttachItem>> onDragItemList, attachedItems;

 private:
  engine::Routine HandleFailDrag(engine::Ref<AttachItem> item, engine::Ref<AttachArea> area);
  engine::Routine HandleFullDrag(engine::Ref<AttachItem> item, engine::Ref<AttachArea> area);

  std::vector<AttachCallback> callbacks;  // of areas, items and the game, in the order in which they run
  int processingBehaviourCount = 0;       // right drops whose reaction is still running
};
ENGINE_DESCRIBE(AttachGame, (engine::Component),
                (areas, allItems, attachCallback, puffJamItem, hintBehavior, Init, StartGame, StartHint))

}  // namespace ZM::LK::Lesson::AttachGameNS
