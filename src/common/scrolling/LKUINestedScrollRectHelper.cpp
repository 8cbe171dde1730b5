#include "common/scrolling/LKUINestedScrollRectHelper.h"

#include "engine/scene/SceneObject.h"

namespace Inkleaf {

void LKUINestedScrollRectHelper::OnStarted() {
  auto& inner = Object().Need<engine::ScrollView>();
  inner.horizontal = true, inner.vertical = false;
  inner.content->Object().GetOrAdd<LKUINestedScrollRectContentMessenger>();
  mainScrollRect->vertical = true;
}

}  // namespace Inkleaf
