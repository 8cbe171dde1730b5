#include "ui-services/screen/ZMBaseOrientationController.h"

#include "engine/run/Application.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "framework/platform/ZMBaseRuntimePlatformHelper.h"

#include <utility>

namespace ZM::Base {
namespace {

struct Device {
  ScreenOrientation turnedTo = ScreenOrientation::LandscapeLeft;
  AutoRotations autoRotations;
};
Device& TheDevice() { return engine::World::Get().Part<Device>(); }

bool IsPortrait(ScreenOrientation orientation) {
  return orientation == ScreenOrientation::Portrait || orientation == ScreenOrientation::PortraitUpsideDown;
}

}  // namespace

AutoRotations& AutoRotations::OfDevice() { return TheDevice().autoRotations; }

ScreenOrientation DeviceOrientation::Current() {
  // The user may have changed the window's shape.
  const ScreenOrientation turnedTo = TheDevice().turnedTo;
  if (IsPortrait(turnedTo) == engine::Screen::IsPortrait()) return turnedTo;
  return engine::Screen::IsPortrait() ? ScreenOrientation::Portrait : ScreenOrientation::LandscapeLeft;
}

void DeviceOrientation::Set(ScreenOrientation target) {
  if (target == ScreenOrientation::AutoRotation) return;
  TheDevice().turnedTo = target;
  engine::Screen::Turn(IsPortrait(target));
}

ZMBaseOrientationSchemeBase::ZMBaseOrientationSchemeBase() : allowed(AutoRotations::OfDevice()) {}

void ZMBaseOrientationSchemeBase::UpdateAutoRotationSettings(bool isLandscape) {
  AutoRotations::OfDevice() = {!isLandscape && allowed.portrait, !isLandscape && allowed.portraitUpsideDown,
                               isLandscape && allowed.landscapeLeft, isLandscape && allowed.landscapeRight};
}

ZMBaseOrientationController& ZMBaseOrientationController::Instance() {
  return engine::World::Get().Part<ZMBaseOrientationController>();
}

ZMBaseOrientationController::ZMBaseOrientationController()
    : previous(DeviceOrientation::Current()),
      defaultOrientationScheme(std::make_shared<ZMBaseOrientationSchemeBase>()) {
  Initialize();
}

void ZMBaseOrientationController::Initialize() {
  runtimeOrientationChangeSupported = IsRuntimeOrientationChangeSupported();
  currentOrientationScheme = defaultOrientationScheme;
}

bool ZMBaseOrientationController::IsLandscape() const { return !engine::Screen::IsPortrait(); }

bool ZMBaseOrientationController::IsRuntimeOrientationChangeSupported() {
  return engine::Application::Platform() != engine::RunPlatform::Editor &&
         ZMBaseRuntimePlatformHelper::GetTargetPlatformString() != "BuBuGao";
}

void ZMBaseOrientationController::SetOrientationScheme(std::shared_ptr<ZMBaseOrientationSchemeBase> orientationScheme) {
  if (orientationScheme) currentOrientationScheme = std::move(orientationScheme);
}

bool ZMBaseOrientationController::CanKeepRotation(ScreenOrientation target, bool tryKeepCurrentDirection) const {
  const ScreenOrientation current = DeviceOrientation::Current();
  if (target == ScreenOrientation::AutoRotation) return false;
  return current == target || (tryKeepCurrentDirection && IsPortrait(current) == IsPortrait(target));
}

/// Rotates the screen. A later change replaces a running one.
struct ScreenTurn {
  static engine::Routine Run(ScreenOrientation target, std::optional<RotationChangeExtraConfig> extra,
                             engine::Callback<> then) {
    if (extra) co_await engine::RealSeconds(extra->PreRotateDelay);
    DeviceOrientation::Set(target);
    while (target != ScreenOrientation::AutoRotation && DeviceOrientation::Current() != target)
      co_await engine::NextFrame();
    auto& controller = ZMBaseOrientationController::Instance();
    controller.currentOrientationScheme->UpdateAutoRotationSettings(controller.IsLandscape());
    if (extra) co_await engine::RealSeconds(extra->PostRotateDelay);
    controller.turningTo.reset();
    controller.OnScreenOrientationChanged(target);
    then();
  }
};

void ZMBaseOrientationController::ChangeOrientation(ScreenOrientation target, engine::Callback<> then,
                                                    std::optional<RotationChangeExtraConfig> extra) {
  const bool stays =
      !runtimeOrientationChangeSupported || CanKeepRotation(target, !extra || extra->TryKeepCurrentDirection);
  previous = DeviceOrientation::Current();
  if (stays) {
    // Cancels a running change if the screen is to stay as it is.
    if (turningTo && *turningTo != previous) {
      turningTo.reset();
      orientationChangeTask->Stop();
      DeviceOrientation::Set(previous);
      // for listeners that have hidden themselves in OnScreenOrientationWillChange
      OnScreenOrientationChanged(previous);
    }
    return then();
  }
  OnScreenOrientationWillChange(target);
  turningTo = target;
  if (orientationChangeTask) orientationChangeTask->Stop();
  orientationChangeTask = std::make_unique<ZMBaseTask>(ScreenTurn::Run(target, extra, std::move(then)));
}

}  // namespace ZM::Base
