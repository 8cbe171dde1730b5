#pragma once

#include "engine/stage/Camera.h"
#include "engine/tween/Tween.h"
#include "lesson/stage/camera/BoxArea2D.h"

#include <vector>

namespace ZM::LK::Core {

/// Wobbles and rests by turns while the camera focuses on it.
class CameraFocusTarget : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> ClickHintTran;
  float PlayTime = 2, PauseTime = 2;

  void OnFocusIn();
  void OnFocusOut();
  void setPlayState(bool flag);

  void OnFrame() override;

 private:
  float time = 0;
  bool playState = false;
  bool isFocus = false;
  engine::Tween tweener;
};
ENGINE_DESCRIBE(CameraFocusTarget, (engine::Component), (ClickHintTran, PlayTime, PauseTime))

/// Among the targets below it, focuses on the one that came last into the middle of the main camera's view.
class CameraFocusManager : public engine::Component {
 public:
  engine::Ref<BoxArea2D> MoveArea;
  float maxFocusTime = 1.5f;   // seconds until the target begins to wobble
  float BorderPercent = 0.3f;  // part of the view, at each side, that doesn't count as its middle

  void SetActvie(bool flag) { SetEnabled(flag); }

  void OnStarted() override;
  void OnFrame() override;

 private:
  void CheckTargets();
  void SetTarget(CameraFocusTarget* target);

  engine::Ref<engine::Camera> mainCamera;
  std::vector<engine::Ref<CameraFocusTarget>> targetArr, lastInsideTargets;
  engine::Ref<CameraFocusTarget> curTarget;
  glm::vec3 lastCameraPos{0};
  float focusTime = 0;
};
ENGINE_DESCRIBE(CameraFocusManager, (engine::Component), (MoveArea, maxFocusTime, BorderPercent, SetActvie))

}  // namespace ZM::LK::Core
