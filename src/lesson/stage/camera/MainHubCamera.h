#pragma once

#include "common/math/DataStatistics.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Picture.h"
#include "engine/tween/Tween.h"
#include "input/ZMInput.h"
#include "lesson/touch/TapChecker.h"

#include <optional>
#include <vector>

namespace Inkleaf {

/// The part of a scene that a camera shows.
struct MainHubCameraReference {
  float Size = 5;
  glm::vec2 Position{0};
};

/// Lets a finger drag the camera across a wide scene. When the finger lets go, the camera glides to one of its stop
/// points. Two arrow buttons step from one stop point to the next. The component is on an object that moves, with the
/// camera below it.
class MainHubCamera : public engine::Component {
 public:
  int startPositionIndex = 0;
  engine::Ref<engine::SceneObject> leftBoarder, rightBoarder;
  std::vector<engine::Ref<engine::SceneObject>> cameraStopPoints;  // from left to right
  engine::Ref<engine::Picture> leftArrowVisual, rightArrowVisual;  // may be left out

  /// Call it once, when the scene is shown.
  void Initialize();
  void ToggleCameraFunction(bool on);
  void ToggleArrowsTap(bool enable);

  /// Ignored while the camera is zoomed in.
  void ZoomIn(const MainHubCameraReference& reference, engine::Callback<> callback = {});
  void ZoomOut(engine::Callback<> callback = {});

  bool IsMoveTweening() const { return cameraMoveTweener.IsPlaying(); }
  glm::vec3 GetCameraReferencePosition(int index) const { return cameraStopPoints.at(index)->transform.Position(); }
  void MoveToPosition(int index);

  void OnFrame() override;

 private:
  struct Arrow {
    engine::Ref<engine::Picture> picture;
    bool active = false, allowTap = true;

    void ToggleVisual(bool on);
  };

  void SetUp(Arrow& arrow, const engine::Ref<engine::Picture>& visual, int step);
  void UpdateArrows(int index);
  void OnArrowTap(int step);
  void HandleOnTouchDown(ZMTouch& touch);
  void HandleOnTouchUp(ZMTouch& touch);
  void ClampPosition();
  void TweenToTargetPoint();
  void Zoom(const MainHubCameraReference& reference, engine::Callback<> callback);

  engine::Ref<engine::Camera> myCamera;  // null before Initialize
  bool cameraDragEnabled = true;
  Arrow leftArrow, rightArrow;
  int currentPositionIndex = 0;
  std::optional<int> fingerId;
  DataStatistics<float> dragData{5};
  float deltaOffset = 0;  // units per frame that the camera moves to the right
  engine::Tween cameraMoveTweener, zoomSequence;
  std::optional<MainHubCameraReference> zoomOutBackup;  // the view to return to, while the camera is zoomed in
};
ENGINE_DESCRIBE(MainHubCamera, (engine::Component),
                (startPositionIndex, leftBoarder, rightBoarder, cameraStopPoints, leftArrowVisual, rightArrowVisual,
                 Initialize, ToggleCameraFunction, ToggleArrowsTap, MoveToPosition))

}  // namespace Inkleaf
