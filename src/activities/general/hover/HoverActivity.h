#pragma once

#include "activities/general/base/GeneralInteractActivity.h"
#include "activities/general/hints/KnowsWay.h"
#include "activities/general/hover/HoverArea.h"

namespace ZM::LK::Lesson {

/// The child holds things over areas until all of these are full. It gives no stars.
class HoverActivity : public GeneralInteractActivity, public KnowsWay {
 public:
  std::vector<engine::Ref<HoverArea>> areas;  // of several under an item, the first that isn't full is filled
  bool hideItemAfterFinish = true;            // the items vanish in smoke
  bool showUIHint = false;                    // ripples on the items

  std::optional<Way> OpenWay() const override;
  int MovesDone() const override;
  void AutoFinish() override {}
  void Initialize() override;
  void DoToggleEnable(bool enable) override;
  void OnFrame() override;

 protected:
  void StartPractice() override;
  void ShowInteractHint() override;
  void ToggleShowAnswer(bool on) override;
  void ToggleInteracts(bool on) override;

 private:
  void HandleDrag(HoverItem& item, DragEventType event);
  void HandleAreaFull();
  engine::Routine HideItems();

  std::vector<engine::Ref<HoverItem>> allItems;
  engine::Ref<HoverArea> tarArea;  // the area that is being filled
  engine::Ref<HoverItem> tarItem;  // the item that fills it
};
ENGINE_DESCRIBE(HoverActivity, (GeneralInteractActivity), (areas, hideItemAfterFinish, showUIHint))

}  // namespace ZM::LK::Lesson
