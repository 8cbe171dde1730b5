#include "common/motion/VehicleHelper.h"

#include "common/objects/TransformExtensions.h"
#include "engine/base/Log.h"
#include "engine/scene/Time.h"

#include <numbers>

namespace Inkleaf {

void VehicleHelper::OnStarted() {
  if (!autoStart) return;
  Initialize();
  ToggleDrive(true);
}

void VehicleHelper::Initialize() {
  if (std::exchange(initialized, true)) return;
  for (const auto& tyre : tyres) {
    if (!tyre) {
      engine::log::Warning("VehicleTyre: no tyre render found under {} !", Object().Name());
      continue;
    }
    tyreList.push_back({&tyre->Object(), tyre->WorldBounds().Size().x});
  }
  if (!vehicle) SetVehicleTransform(Object());
}

void VehicleHelper::SetVehicleTransform(engine::SceneObject& moving) {
  vehicle = &moving;
  previousPosition = moving.transform.Position();
}

void VehicleHelper::OnFrame() {
  const float time = engine::Time::Delta();
  if (!driving || !initialized || !vehicle || time <= 0) return;
  const glm::vec3 delta = vehicle->transform.Position() - previousPosition;
  previousPosition += delta;
  speedData.Append(std::copysign(glm::length(delta), delta.x));
  const float speed = speedData.Average() / time;
  for (const VehicleTyre& tyre : tyreList) {
    if (!tyre.object || tyre.radius <= 0) continue;
    const float angularVelocity = speed / (tyre.radius * 2 * std::numbers::pi_v<float>)*360;
    engine::Transform& wheel = tyre.object->transform;
    wheel.SetLocalRotation(wheel.LocalRotation() * engine::RotationFromAngles({0, 0, -angularVelocity * time}));
  }
}

void TransformDirection::OnLateFrame() {
  const float x = Object().transform.Position().x, way = x - lastPosition;
  if (std::abs(way) <= 1e-6f * std::max(std::abs(x), std::abs(lastPosition))) return;
  ds.Append(way);
  lastPosition = x;
  const float width = std::abs(Object().transform.LocalScale().x);
  TransformExtensions::ChangeLocalScaleX(Object().transform, ds.Average() > 0 ? width : -width);
}

}  // namespace Inkleaf
