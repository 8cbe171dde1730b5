#pragma once

#include "activities/general/parts/LayoutManager.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/runner/practice/ActivityChildComponent.h"

namespace Inkleaf {

/// A row that shows how many there are to do, and how many are done: parts/CheckPoint.
class CheckPoint : public ActivityChildComponent {
 public:
  engine::Ref<engine::SceneObject> checkPointTemplate;  // its first step plays when it is done
  engine::Ref<LayoutManager> layoutManager;

  /// A new row, in place of the one before. A row has the manager's gaps, unless its area is too small for them.
  void Setup(int count);
  void PlayNext();
  void HideCheckPoints();

 private:
  std::vector<engine::Ref<ZM::LK::Core::FinishListener>> checkPointCompList;
  std::size_t curIndex = 0;
};
ENGINE_DESCRIBE(CheckPoint, (ActivityChildComponent), (checkPointTemplate, layoutManager, PlayNext, HideCheckPoints))

}  // namespace Inkleaf
