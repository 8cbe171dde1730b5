#pragma once

#include "activities/general/attach/AttachGame.h"

namespace ZM::LK::Lesson::AttachGameNS {

/// A picture on which things stay where they are stuck, the last one on top.
class StickArea : public AttachArea {
 public:
  std::vector<engine::Ref<Item>> attachedItemList;

  void Init() override;
  void AttachItem(Item& item, engine::Callback<> callback) override;
  bool IsFull() const override { return std::ssize(attachedItemList) >= maxItemCount; }
  bool CanAttach(const Item& item) const override { return ContainItem(item); }

  /// Whether it is stuck here.
  bool ContainsItem(const Item& item) const;
  void RemoveItem(Item& item);
  void SortItemOrders();
};
ENGINE_DESCRIBE(StickArea, (AttachArea), ())

/// Things can be stuck on StickAreas and removed again. There is no score, and the activity decides when it is over.
class StickGame : public AttachGame {
 public:
  engine::Callback<> gameCanEndCallback;  // called after each thing that was stuck on

  StickGame() { tapIsDrop = true; }  // a tap on a stuck thing leaves it there

  void DoEndGame();
  /// Null once something is stuck: the child has understood.
  std::optional<Way> OpenWay() const override;

 protected:
  engine::Routine HandleDragStart(engine::Ref<AttachItem> item) override;
  engine::Routine HandleSuccessDrag(engine::Ref<AttachItem> item, engine::Ref<AttachArea> area) override;
};
ENGINE_DESCRIBE(StickGame, (AttachGame), (DoEndGame))

}  // namespace ZM::LK::Lesson::AttachGameNS
