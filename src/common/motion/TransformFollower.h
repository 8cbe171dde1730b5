#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/stage/Camera.h"
#include "engine/ui/Canvas.h"

namespace Inkleaf {

/// Keeps its object at the position of another object.
class TransformFollower : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> Target;
  bool FollowPosition = false, FollowRotation = false, FollowScale = false;

  void OnFrame() override;
};
ENGINE_DESCRIBE(TransformFollower, (engine::Component), (Target, FollowPosition, FollowRotation, FollowScale))

/// The same for chosen axes only: a shadow, for example, follows only along the ground.
class TransformFollowerEX : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> Target;
  bool PosX = false, PosY = false, PosZ = false;
  bool RotX = false, RotY = false, RotZ = false;
  bool ScaleX = false, ScaleY = false, ScaleZ = false;
  bool AbsoluteScaleX = false;  // it doesn't turn round with a mirrored target

  /// For flat scenes.
  void setAsNormal();

  void OnFrame() override;
};
ENGINE_DESCRIBE(TransformFollowerEX, (engine::Component),
                (Target, PosX, PosY, PosZ, RotX, RotY, RotZ, ScaleX, ScaleY, ScaleZ, AbsoluteScaleX, setAsNormal))

/// Keeps an object of the world behind an object of the interface.
class PaneFollower : public engine::Component {
 public:
  engine::Ref<engine::Canvas> TheCanvas;
  engine::Ref<engine::SceneObject> UI;
  engine::Ref<engine::Camera> camera;  // default: the main camera

  engine::Camera* TheCamera();

  void OnFrame() override;
};
ENGINE_DESCRIBE(PaneFollower, (engine::Component), (TheCanvas, UI, camera))

}  // namespace Inkleaf
