#include "activities/general/hover/HoverArea.h"

#include <algorithm>
#include <ranges>

namespace ZM::LK::Lesson {

using namespace Inkleaf::CommonUtils;

const std::vector<engine::Ref<HoverItem>>& HoverArea::Setup(engine::Callback<> areaFull) {
  onAreaFull = std::move(areaFull);
  hasFinish = false;
  std::ranges::stable_sort(progressBehaviors, {}, &ProgressBehavior::progress);
  DoInitialize();
  for (const ProgressBehavior& behavior : progressBehaviors | std::views::reverse) {
    DoMultiInitialize(behavior.listeners, Object().Name());
  }
  return allowedItems;
}

bool HoverArea::IsAcceptable(const HoverItem& item) const {
  return std::ranges::count(allowedItems, &item, &engine::Ref<HoverItem>::Get) > 0;
}

void HoverArea::AddProgress(float delta) {
  if (hasFinish) return;
  percent += delta;
  for (ProgressBehavior& behavior : progressBehaviors) {
    if (behavior.progress < percent && !std::exchange(behavior.isTriggered, true))
      DoMultiStartInteract(behavior.listeners);
  }
  hasFinish = IsFull();
  if (hasFinish) DoMyInteractFinish();
}

void HoverArea::StartInteract(FinishCallback finishCallback) {
  if (!OnFinish) OnFinish = std::move(finishCallback);
}

void HoverArea::SendAllInteractFinishCallback() {
  DropArea::SendAllInteractFinishCallback();
  onAreaFull();
}

}  // namespace ZM::LK::Lesson
