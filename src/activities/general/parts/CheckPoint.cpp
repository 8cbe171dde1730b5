#include "activities/general/parts/CheckPoint.h"

#include "engine/assets/Template.h"

namespace Inkleaf {

void CheckPoint::Setup(int count) {
  for (const auto& point : std::exchange(checkPointCompList, {})) point->Object().Destroy();
  curIndex = 0;
  checkPointTemplate->SetActive(false);
  for (int i = 0; i < count; ++i) {
    engine::SceneObject& point = engine::Duplicate(*checkPointTemplate, &layoutManager->Object());
    point.SetName(fmt::format("Point{}", i + 1));
    point.SetActive(true);
    checkPointCompList.emplace_back(&point.Need<ZM::LK::Core::FinishListener>())->DoInitialize();
  }
  const bool roomy =
      layoutManager->isHorizontal && layoutManager->gap.x * static_cast<float>(count) <= layoutManager->rectSize.x;
  if (roomy) {
    layoutManager->LayoutByGap(checkPointCompList);
  } else {
    layoutManager->DoLayout(checkPointCompList, false);
  }
}

void CheckPoint::PlayNext() {
  if (Object().IsActiveInScene() && curIndex < checkPointCompList.size()) checkPointCompList[curIndex]->Begin();
  ++curIndex;
}

void CheckPoint::HideCheckPoints() {
  for (const auto& point : checkPointCompList) point->Object().SetActive(false);
}

}  // namespace Inkleaf
