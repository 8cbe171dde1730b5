#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "framework/tasks/ZMBaseTask.h"

#include <memory>
#include <optional>

namespace ZM::Base {

enum class ScreenOrientation {
  Portrait = 1,
  PortraitUpsideDown = 2,
  LandscapeLeft = 3,
  LandscapeRight = 4,
  AutoRotation = 5
};

/// The orientation of the screen. On a desktop, the window takes the shape of a rotated device.
struct DeviceOrientation {
  static ScreenOrientation Current();
  static void Set(ScreenOrientation target);
};

/// Options for rotating the screen.
struct RotationChangeExtraConfig {
  double PreRotateDelay = 0, PostRotateDelay = 0;  // in real seconds
  bool TryKeepCurrentDirection = true;             // accept the current one of the two landscape or portrait directions
};

/// The orientations to which the device may rotate automatically.
struct AutoRotations {
  bool portrait = false, portraitUpsideDown = false, landscapeLeft = true, landscapeRight = true;
  static AutoRotations& OfDevice();
};

/// Sets the automatic rotations that are allowed after a change of orientation. Applications can derive their own
/// scheme.
class ZMBaseOrientationSchemeBase {
 public:
  ZMBaseOrientationSchemeBase();
  virtual ~ZMBaseOrientationSchemeBase() = default;
  virtual void UpdateAutoRotationSettings(bool isLandscape);

 protected:
  AutoRotations allowed;  // the device's settings when this object was created
};

/// Rotates the screen for pages that need it, and notifies listeners. On a desktop, the window or the picture in it
/// changes its shape.
class ZMBaseOrientationController : public engine::Owner {
 public:
  static ZMBaseOrientationController& Instance();
  ZMBaseOrientationController();

  engine::Event<ScreenOrientation> OnScreenOrientationWillChange;
  engine::Event<ScreenOrientation> OnScreenOrientationChanged;

  bool IsLandscape() const;
  /// The template that fits the current screen: "NAME_Landscape" or "NAME_Portrait".
  std::string TemplateOf(const std::string& name) const { return name + (IsLandscape() ? "_Landscape" : "_Portrait"); }
  ScreenOrientation PreviousScreenOrientation() const { return previous; }
  /// Returns false for devices with a fixed orientation. There, every change is reported as finished at once.
  static bool IsRuntimeOrientationChangeSupported();
  void Initialize();

  void ChangeOrientation(ScreenOrientation targetOrientation, engine::Callback<> onOrientationChangeCompleteAction = {},
                         std::optional<RotationChangeExtraConfig> rotationChangeExtraConfig = {});
  void ChangeOrientationToPrevious(engine::Callback<> onOrientationChangeCompleteAction = {},
                                   std::optional<RotationChangeExtraConfig> rotationChangeExtraConfig = {}) {
    ChangeOrientation(previous, std::move(onOrientationChangeCompleteAction), rotationChangeExtraConfig);
  }
  void SetOrientationScheme(std::shared_ptr<ZMBaseOrientationSchemeBase> orientationScheme);
  void RevertOrientationScheme() { currentOrientationScheme = defaultOrientationScheme; }
  bool CanKeepRotation(ScreenOrientation targetOrientation, bool tryKeepCurrentDirection) const;

 private:
  friend struct ScreenTurn;
  ScreenOrientation previous;
  std::shared_ptr<ZMBaseOrientationSchemeBase> defaultOrientationScheme, currentOrientationScheme;
  bool runtimeOrientationChangeSupported = true;
  std::unique_ptr<ZMBaseTask> orientationChangeTask;
  std::optional<ScreenOrientation> turningTo;  // the new orientation while orientationChangeTask is running
};

}  // namespace ZM::Base
