#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace ZM::LK::Core {

enum class CameraTransitionType { ZoomIn, Bamboo, None, ZumoHead };
ENGINE_DESCRIBE_ENUM(CameraTransitionType, ZoomIn, Bamboo, None, ZumoHead)

/// Hides the stage for a moment, while its background changes. It is drawn for a camera of size 5, and stays in front
/// of the stage's camera wherever that looks.
class CameraTransition : public engine::Component {
 public:
  static constexpr double ANIMATE_DURATION = 0.4;
  static constexpr double WAIT_TIME = 0.3;

  CameraTransitionType type = CameraTransitionType::ZoomIn;

  CameraTransitionType GetTransitionType() const { return type; }
  /// Calls back when the stage is completely hidden.
  virtual void PlayTransitionIn(engine::Callback<> onTransitionIn) = 0;
  virtual void PlayTransitionOut() = 0;
  void ToggleEnable(bool enable) { Object().SetActive(enable); }
  bool InTransition() const { return isTweening; }

  void OnLateFrame() override;

 protected:
  void Begin();
  void End();

 private:
  bool isTweening = false;
};
ENGINE_DESCRIBE(CameraTransition, (engine::Component), (type))

/// The view closes like an iris.
class ZoomInTransition : public CameraTransition {
 public:
  engine::Ref<engine::SceneObject> stencil;

  void PlayTransitionIn(engine::Callback<> onTransitionIn) override;
  void PlayTransitionOut() override;

 private:
  glm::vec3 originalScale{1};
};
ENGINE_DESCRIBE(ZoomInTransition, (CameraTransition), (stencil))

/// Bamboo poles close in from both sides to their places in the template, and open again by themselves.
class BambooTransition : public CameraTransition {
 public:
  std::vector<engine::Ref<engine::SceneObject>> leftGroup, rightGroup;
  engine::Ref<engine::SceneObject> leftHidePoint, rightHidePoint;  // must have the same parent as the poles

  void PlayTransitionIn(engine::Callback<> onTransitionIn) override;
  void PlayTransitionOut() override {}

 private:
  struct Pole {
    engine::Ref<engine::SceneObject> object;
    glm::vec3 shown, hidden;
  };
  engine::Routine CloseAndOpen(engine::Callback<> onClosed);
  void MovePoles(glm::vec3 Pole::* to);

  std::vector<Pole> poles;
  engine::RoutineHandle playing;
};
ENGINE_DESCRIBE(BambooTransition, (CameraTransition), (leftGroup, rightGroup, leftHidePoint, rightHidePoint))

}  // namespace ZM::LK::Core
