#include "lesson/stage/hints/HintBehavior.h"

#include "engine/scene/Time.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"
#include "lesson/stage/hints/PointedAt.h"

namespace ZM::LK::Core {

using namespace Utils;
using enum HintItemState;

constexpr double kPulseSeconds = 0.45;  // the length of a pulse, with a frame to spare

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

engine::Routine HintBehavior::Count(HintMode mode) {
  for (co_await engine::Seconds(1);; co_await engine::Seconds(3)) {
    if (PointedAt::Now()) continue;  // the child should look at the finger, and what it points at must lie still
    double delay = 0;
    for (HintItemConfig& entry : hintItems) {
      if (!entry.item || entry.state != Hint) continue;
      entry.restingScale = entry.item->transform.LocalScale();
      if (mode == HintMode::Scale) entry.pulsesUntil = engine::Time::Now() + delay + kPulseSeconds;
      if (mode == HintMode::Jump) {
        InteractTweener::Jump(*entry.item, delay);
      } else {
        InteractTweener::Breathe(*entry.item, delay);
      }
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
    if (entry.item && !canHint && entry.state != Fall) {
      TweenerDestroyHelper::KillTween(*entry.item);
      if (engine::Time::Now() < std::exchange(entry.pulsesUntil, 0))
        entry.item->transform.SetLocalScale(entry.restingScale);
    }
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
