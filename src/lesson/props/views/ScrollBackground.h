#pragma once

#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// An endless row of tiles in a world that a camera travels along. What is far away goes along with it for a part.
class ScrollBackground : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> scroller;
  engine::Ref<engine::SceneObject> tileTemplate;  // on the scroller
  float itemWidth = 20, itemHeight = 20;
  float ratio = 1;  // 1 passes with the world, 0 stands still before the camera

  /// As many tiles as the main camera needs.
  void CreateTemplate();
  /// Forgets them; they stay where they are.
  void ClearAll() { templateList.clear(); }
  void RefreshSizeBySvg();

  /// Where the camera is.
  float Position() const { return position; }
  void SetPosition(float value);
  void RefreshPosition();

 private:
  std::vector<engine::Ref<engine::SceneObject>> templateList;
  float position = 0, cameraWidth = 0;
};
ENGINE_DESCRIBE(ScrollBackground, (engine::Component), (scroller, tileTemplate, itemWidth, itemHeight, ratio))

}  // namespace Inkleaf
