#pragma once

#include "common/math/DataStatistics.h"
#include "engine/stage/Graphic.h"

#include <vector>

namespace Inkleaf {

/// Lets the wheels of something that others move roll along with it.
class VehicleHelper : public engine::Component {
 public:
  bool autoStart = false;
  std::vector<engine::Ref<engine::Graphic>> tyres;

  void Initialize();
  void ToggleDrive(bool on) { driving = on; }
  /// The object to move; default: its own.
  void SetVehicleTransform(engine::SceneObject& vehicle);

  void OnStarted() override;
  void OnFrame() override;

 private:
  struct VehicleTyre {
    engine::Ref<engine::SceneObject> object;
    float radius = 0;
  };
  bool initialized = false, driving = false;
  std::vector<VehicleTyre> tyreList;
  DataStatistics<float> speedData{3};
  engine::Ref<engine::SceneObject> vehicle;
  glm::vec3 previousPosition{0};
};
ENGINE_DESCRIBE(VehicleHelper, (engine::Component), (autoStart, tyres, Initialize, ToggleDrive))

/// Turns an object round to where it goes. It is drawn looking to the right.
class TransformDirection : public engine::Component {
 public:
  void OnStarted() override { lastPosition = Object().transform.Position().x; }
  void OnLateFrame() override;

 private:
  DataStatistics<float> ds{3};
  float lastPosition = 0;
};
ENGINE_DESCRIBE(TransformDirection, (engine::Component), ())

}  // namespace Inkleaf
