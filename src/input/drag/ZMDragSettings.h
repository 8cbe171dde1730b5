#pragma once

#include "engine/fields/Describe.h"
#include "engine/stage/Camera.h"
#include "input/ZMRaycastReceiver.h"

#include <glm/vec3.hpp>

#include <vector>

namespace Inkleaf {

/// The effect of a drag on its object.
enum class ZMDragModeType {
  MoveTransform,
  MovePhysics,  // through its body, so it bumps into others and flies on when it is let go
  RotateTransform,
  RotatePhysics,
  Idle,  // nothing: others listen to the drag
};
ENGINE_DESCRIBE_ENUM(ZMDragModeType, MoveTransform, MovePhysics, RotateTransform, RotatePhysics, Idle)

/// A point of the object, in its own axes, that follows the finger in place of its middle.
struct ZMDragCustomPivot {
  bool enabled = false;
  glm::vec3 pivot{0};
};
ENGINE_DESCRIBE(ZMDragCustomPivot, (), (enabled, pivot))

struct ZMDragSettings {
  static constexpr float constSpeedMultiplier = 10;

  ZMDragModeType dragModeType = ZMDragModeType::MoveTransform;
  std::vector<engine::Ref<ZMRaycastReceiver>> raycastReceivers;  // the receivers whose touches drag it; empty: its own
  bool autoStartStop = true;                                     // else somebody calls StartDragging and StopDragging
  bool keepInitialTouchScreenOffset = false;                     // otherwise its middle moves under the finger
  ZMDragCustomPivot customPivot;
  bool alignWithSurfaceNormals = false;
  engine::Ref<engine::Camera> raycastCamera;  // default: the main camera
  float startDistanceThreshold = 0;           // in centimetres of the screen
  float moveSpeed = 1;
  float rotationSpeed = 0.2f;  // the part of the finger's turn that the object makes
  float maxReleaseSpeed = 50;
  float maxReleaseAngularSpeed = 30;
  int maxTouches = 4;
  float slipTime = 0;  // seconds to wait for a finger that was lifted in motion: it may have slipped off
};
ENGINE_DESCRIBE(ZMDragSettings, (),
                (dragModeType, raycastReceivers, autoStartStop, keepInitialTouchScreenOffset, customPivot,
                 alignWithSurfaceNormals, raycastCamera, startDistanceThreshold, moveSpeed, rotationSpeed,
                 maxReleaseSpeed, maxReleaseAngularSpeed, maxTouches, slipTime))

}  // namespace Inkleaf
