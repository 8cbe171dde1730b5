#pragma once

#include "activities/general/parts/LayoutManager.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/runner/practice/ActivityChildComponent.h"

namespace Inkleaf {

/// A row of points that shows how many tasks there are, and how many are done: parts/CheckPoint.
class CheckPoint : public ActivityChildComponent {
 public:
  engine::Ref<engine::SceneObject> checkPointTemplate;  // copied for each task; its steps play when that is done
  engine::Ref<LayoutManager> layoutManager;

  /// Replaces the row. The points have the layoutManager's gaps, unless its area is too small for them.
  void Setup(int count);
  void PlayNext();
  void HideCheckPoints();

 private:
  std::vector<engine::Ref<ZM::LK::Core::FinishListener>> checkPointCompList;
  std::size_t curIndex = 0;
};
ENGINE_DESCRIBE(CheckPoint, (ActivityChildComponent), (checkPointTemplate, layoutManager, PlayNext, HideCheckPoints))

}  // namespace Inkleaf
