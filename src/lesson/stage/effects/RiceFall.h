#pragma once

#include "engine/assets/Template.h"
#include "engine/stage/Collider.h"

namespace ZM::LK::Core {

/// Grains that are poured from a spout, one by one, and settle in a heap.
class RiceFall : public engine::Component {
 public:
  engine::Asset<engine::Template> riceTemplate;
  float pourRiceTime = 1;
  engine::Ref<engine::BoxCollider> StartPoint, FallPoint;  // grains fall between random points of these two
  std::vector<glm::vec3> RicePosList;                      // where each grain comes to rest; z is its angle

  void PourRice() { Start(Pour()); }

 private:
  engine::Routine Pour();
  engine::Routine Fall(glm::vec3 rest);
};
ENGINE_DESCRIBE(RiceFall, (engine::Component),
                (riceTemplate, pourRiceTime, StartPoint, FallPoint, RicePosList, PourRice))

}  // namespace ZM::LK::Core
