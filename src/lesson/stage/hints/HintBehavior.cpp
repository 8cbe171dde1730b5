#include "lesson/stage/hints/HintBehavior.h"

#include "lesson/stage/tweens/InteractTweener.h"
#include "lesson/stage/tweens/TweenerDestroyHelper.h"

namespace ZM::LK::Core {

using namespace Utils;
using enum HintItemState;

void HintBehavior::StartHint(const std::vector<engine::Ref<engine::SceneObject>>& items, HintMode hintMode,
                             bool isOneRow) {
  hintItems.clear();
  for (const auto& item : items) hintItems.push_back({item, item->transform.Position()});
  std::ranges::stable_sort(hintItems, {}, [isOneRow](const HintItemConfig& entry) {
    return std::pair(isOneRow ? 0 : -entry.initialPos.y, entry.initialPos.x);
  });
  counter.Stop();
  counter = Start(Count(hintMode));
}

engine::Routine HintBehavior::Count(HintMode hintMode) {
  for (co_await engine::Seconds(1);; co_await engine::Seconds(3)) {
    double delay = 0;
    for (const HintItemConfig& entry : hintItems) {
      if (!entry.item || entry.state != Hint) continue;
      hintMode == HintMode::Jump ? InteractTweener::Jump(*entry.item, delay)
                                 : InteractTweener::Breathe(*entry.item, delay);
      delay += 0.1;
    }
  }
}

void HintBehavior::CloseHint() {
  counter.Stop();
  for (const HintItemConfig& entry : std::exchange(hintItems, {})) {
    if (entry.item && entry.state == Hint)
      TweenerDestroyHelper::Record(*entry.item, engine::Tween::Move(*entry.item, entry.initialPos, 0.1));
  }
}

void HintBehavior::ToggleHint(bool canHint) {
  for (HintItemConfig& entry : hintItems) {
    if (entry.item && !canHint && entry.state != Fall) TweenerDestroyHelper::KillTween(*entry.item);
    if (entry.state == Hint || entry.state == Idle) entry.state = canHint ? Hint : Idle;
  }
}

void HintBehavior::ResetToInitialPos(const engine::SceneObject* item) {
  for (const HintItemConfig& entry : hintItems) {
    if (entry.item && entry.item != item && (entry.state == Hint || entry.state == Idle))
      entry.item->transform.SetPosition(entry.initialPos);
  }
}

void HintBehavior::SetItemState(const engine::SceneObject* item, HintItemState state) {
  for (HintItemConfig& entry : hintItems) {
    if (entry.item == item) entry.state = state;
  }
}

}  // namespace ZM::LK::Core
