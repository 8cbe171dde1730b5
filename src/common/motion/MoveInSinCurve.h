#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace Inkleaf {

/// Lets objects ride on a travelling wave: each is lifted and tilted by the wave where it is.
class MoveInSinCurve : public engine::Component {
 public:
  float WaveHeight = 1;
  float WaveLength = 1;  // a whole wave is 2π times as long
  float WorldYOffset = 0;
  float WaveSpeed = 0;
  std::vector<engine::Ref<engine::SceneObject>> attachedObjects;

  void AddSurfingObject(engine::SceneObject& object);
  void RemoveSurfingObject(engine::SceneObject& object) { std::erase(attachedObjects, &object); }

  void OnLateFrame() override;

 private:
  float currentOffset = 0;
};
ENGINE_DESCRIBE(MoveInSinCurve, (engine::Component), (WaveHeight, WaveLength, WorldYOffset, WaveSpeed, attachedObjects))

}  // namespace Inkleaf
