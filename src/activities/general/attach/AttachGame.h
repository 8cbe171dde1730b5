#pragma once

#include "activities/general/attach/AttachArea.h"
#include "activities/general/hints/WayHint.h"
#include "common/objects/AnyObject.h"
#include "lesson/stage/hints/HintBehavior.h"

#include <map>

namespace ZM::LK::Lesson::AttachGameNS {

/// Dragging things to areas, for an activity to embed: it judges each drop, moves the thing, keeps the score, and runs
/// what was asked for that result.
///
///     // when its areas and allItems are filled:
///     game->AddCallback(AttachResult::Success, Bind(this, &Picnic::Thank), true);
///     game->onGameEnd = Bind(this, &Picnic::CheckRewardAndFinish);
///     game->Init();
///     // when all stands at its place:
///     game->StartGame();
///     game->StartHint();
class AttachGame : public engine::Component, public KnowsWay {
 public:
  std::vector<engine::Ref<AttachArea>> areas;  // in the order in which a drop is tested
  std::vector<engine::Ref<AttachItem>> allItems;
  std::vector<AttachCallback> attachCallback;
  bool puffJamItem = true;                       // a jam item falls away, else it flies home like the others
  engine::Ref<Core::HintBehavior> hintBehavior;  // the activity starts it; it rests while something is dragged

  engine::Callback<> onGameEnd;
  engine::Callback<AttachResult, AttachArea*, AttachItem&> onProcessCallbacks;  // before those of each result
  int wrongCount = 0;
  // False where the last drop was a mistake.
  std::map<const AttachArea*, bool> scoreDic;
  std::map<const AttachItem*, bool> scoreDicForItem;

  /// It takes part from the next Init on.
  void AddCallback(AttachResult attachResult, AttachCallback::Action callback, bool waitForFinish = false);
  /// Begins anew with the areas, items and callbacks that it has. Nothing can be dragged yet.
  virtual void Init();
  void StartGame();
  /// Its items hop from left to right while it waits.
  void StartHint();
  std::optional<Way> OpenWay() const override;

  void HandleItemDragEvent(AttachItem& item, bool startDrag);
  bool Belongs(const AttachItem& item, const AttachArea& area) const { return area.ContainItem(item); }
  virtual AttachResult CheckAttachResult(AttachItem& item, AttachArea*& area);
  virtual void CheckIsFinished();
  void ReleaseAllDragingItem();
  void OnGameEnd();

  bool AreAllAreasFull() const;
  bool AreAllItemsAttached() const { return itemsToAttachCount <= 0; }
  /// Whether there is room left for something that isn't placed yet.
  bool HasMove() const;
  /// Also while one flies home.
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
  /// Unless a thing is still in the child's hand or on its way home.
  void ResumeHint();

  bool tapIsDrop = false;  // else a child may tap a thing to hear it, even where its edge reaches over an area
  int itemsToAttachCount = 0;
  std::vector<engine::Ref<AttachItem>> onDragItemList, attachedItems;

 private:
  engine::Routine HandleFailDrag(engine::Ref<AttachItem> item, engine::Ref<AttachArea> area);
  engine::Routine HandleFullDrag(engine::Ref<AttachItem> item, engine::Ref<AttachArea> area);

  std::vector<AttachCallback> callbacks;  // of areas, items and its own, in the order in which they run
  int processingBehaviourCount = 0;       // right drops that are still being answered
};
ENGINE_DESCRIBE(AttachGame, (engine::Component),
                (areas, allItems, attachCallback, puffJamItem, hintBehavior, Init, StartGame, StartHint))

}  // namespace ZM::LK::Lesson::AttachGameNS
