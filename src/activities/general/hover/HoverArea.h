#pragma once

#include "activities/general/attach/DropArea.h"
#include "activities/general/hover/HoverItem.h"

namespace ZM::LK::Lesson {

/// Fills up while one of its items is held over it. Its `finishListeners` play when it is full.
class HoverArea : public DropArea {
 public:
  /// Steps that play once, when it has reached a certain progress.
  struct ProgressBehavior {
    float progress = 0;
    Inkleaf::CommonUtils::FinishListeners listeners;
    bool isTriggered = false;
  };

  std::vector<engine::Ref<HoverItem>> allowedItems;
  std::vector<ProgressBehavior> progressBehaviors;
  float percent = 0;  // 1 is full

  /// Returns the items that can fill it. Calls back when it is full and its steps have finished.
  const std::vector<engine::Ref<HoverItem>>& Setup(engine::Callback<> onAreaFull);
  bool IsAcceptable(const HoverItem& item) const;
  bool IsFull() const override { return percent >= 1; }
  void AddProgress(float delta);

  /// As a part of a chain, it finishes when the player has filled it.
  void StartInteract(FinishCallback finishCallback) override;
  void SendAllInteractFinishCallback() override;

 private:
  engine::Callback<> onAreaFull;
  bool hasFinish = false;
};
ENGINE_DESCRIBE(HoverArea::ProgressBehavior, (), (progress, listeners))
ENGINE_DESCRIBE(HoverArea, (DropArea), (allowedItems, progressBehaviors, percent))

}  // namespace ZM::LK::Lesson
