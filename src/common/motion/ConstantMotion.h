#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace ZMCommon {

/// Bobs up and down.
class ConstantHover : public engine::Component {
 public:
  bool startAtRandomDistance = false;  // so that equal things don't bob alike
  float hoverDistance = 0.3f;
  float timePerHover = 1;  // up, down and back, in seconds
  bool on = true;

  /// When it is switched on again, the motion continues from where it stopped.
  void Toggle(bool value) { on = value; }
  bool IsOn() const { return on; }

  void OnStarted() override;
  void OnFrame() override;

 private:
  float origY = 0;
  float hovered = 0;  // seconds
  float height = 0;   // above origY
};
ENGINE_DESCRIBE(ConstantHover, (engine::Component), (startAtRandomDistance, hoverDistance, timePerHover, on, Toggle))

enum class RotatingAxis { X, Y, Z };
ENGINE_DESCRIBE_ENUM(RotatingAxis, X, Y, Z)

/// Turns about one of its own axes.
class ConstantRotate : public engine::Component {
 public:
  RotatingAxis axis = RotatingAxis::Z;
  float speed = 1;  // degrees a second
  bool on = true;

  void Toggle(bool value) { on = value; }
  bool IsOn() const { return on; }
  /// The angle of the last frame.
  float GetLastIncrease() const { return increase; }

  void OnFrame() override;

 private:
  float increase = 0;
};
ENGINE_DESCRIBE(ConstantRotate, (engine::Component), (axis, speed, on, Toggle))

/// A slow rotation, for the rays behind an object.
class RotateImage : public ConstantRotate {
 public:
  RotateImage() { speed = 10; }
};
ENGINE_DESCRIBE(RotateImage, (ConstantRotate), ())

}  // namespace ZMCommon
