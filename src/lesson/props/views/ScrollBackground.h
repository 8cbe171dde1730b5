#pragma once

#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// An endless row of tiles for a camera that moves along a scene. A row in the distance partly moves with the camera.
class ScrollBackground : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> scroller;
  engine::Ref<engine::SceneObject> tileTemplate;  // below the scroller
  float itemWidth = 20, itemHeight = 20;
  float ratio = 1;  // 1 stands still in the scene, 0 moves with the camera

  /// Creates as many tiles as the main camera needs.
  void CreateTemplate();
  /// Forgets the tiles; they stay in the scene.
  void ClearAll() { templateList.clear(); }
  void RefreshSizeBySvg();

  /// The position of the camera.
  float Position() const { return position; }
  void SetPosition(float value);
  void RefreshPosition();

 private:
  std::vector<engine::Ref<engine::SceneObject>> templateList;
  float position = 0, cameraWidth = 0;
};
ENGINE_DESCRIBE(ScrollBackground, (engine::Component), (scroller, tileTemplate, itemWidth, itemHeight, ratio))

}  // namespace Inkleaf
