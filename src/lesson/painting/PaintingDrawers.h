#pragma once

#include "engine/stage/Camera.h"
#include "input/ZMTouch.h"
#include "lesson/painting/PaintingDrawer.h"

namespace ZM::Painting {

/// Paints where a finger is.
class PaintingDrawerOnTouch : public PaintingDrawer {
 public:
  engine::Ref<engine::Camera> cameraToUse;  // default: the main camera

  void Initialize() override;

 private:
  void OnTouchDown(ZMCommon::ZMTouch& touch);
  void OnTouching(ZMCommon::ZMTouch& touch);
  void OnTouchUp(ZMCommon::ZMTouch& touch);
  glm::vec2 RayOf(const ZMCommon::ZMTouch& touch) const { return cameraToUse->ToWorld(touch.touchPosition); }

  bool listening = false;
};
ENGINE_DESCRIBE(PaintingDrawerOnTouch, (PaintingDrawer), (cameraToUse))

/// Paints at a point when its methods are called.
class PaintingDrawerOnCall : public PaintingDrawer {
 public:
  engine::Ref<engine::SceneObject> drawPoint;  // default: its own object
  bool drawOnInitialized = false;

  void Initialize() override;
  /// Paints in every frame until StopPainting.
  void StartPainting();
  void Paint();
  void StopPainting();
  /// Draws a single stamp.
  void DrawSingle();

  void OnFrame() override {
    if (drawEnabled) Paint();
  }

 private:
  int drawId = 0;
  bool drawEnabled = false;
};
ENGINE_DESCRIBE(PaintingDrawerOnCall, (PaintingDrawer),
                (drawPoint, drawOnInitialized, StartPainting, Paint, StopPainting, DrawSingle))

/// Paints at a point while its object is dragged: a crayon that a child moves.
class PaintingDrawerOnDrag : public PaintingDrawer {
 public:
  engine::Ref<engine::SceneObject> drawPoint;  // default: its own object

  void Initialize() override;

 private:
  void OnDragStart();
  void OnDragging();
  void OnDragEnd();

  int paintingHandle = 0;
  bool listening = false;
};
ENGINE_DESCRIBE(PaintingDrawerOnDrag, (PaintingDrawer), (drawPoint))

}  // namespace ZM::Painting
