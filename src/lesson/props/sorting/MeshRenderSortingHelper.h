#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/stage/Graphic.h"

#include <vector>

namespace ZM::LK::Core {

/// One piece of an object whose pieces a MeshRenderSortingHelper sorts.
class MeshRenderSortingConfig : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> ReferenceTransform;  // its depth counts; default: targetRender's object
  engine::Ref<engine::Graphic> targetRender;            // default: the first on the same object or below it
  int offset = 0;
  bool AlwaysUpdate = false;

  void Setup();
  void SetSorting(int order) { targetRender->order = order + offset; }
};
ENGINE_DESCRIBE(MeshRenderSortingConfig, (engine::Component), (ReferenceTransform, targetRender, offset, AlwaysUpdate))

/// Turns the depths of an object's pieces into their drawing orders: a greater z gives a greater order.
class MeshRenderSortingHelper : public engine::Component {
 public:
  int maxDegree = 10000;  // number of drawing orders between the nearest piece and the furthest
  std::vector<engine::Ref<MeshRenderSortingConfig>> configs;

  void Setup();
  void UpdateSorting(bool onlyForUpdate);

  void OnCreated() override;
  void OnLateFrame() override { UpdateSorting(true); }

 private:
  float DepthOf(const MeshRenderSortingConfig& config) const;

  float step = 0;  // 0 if all pieces have the same depth; then only their offsets count
  float center = 0;
};
ENGINE_DESCRIBE(MeshRenderSortingHelper, (engine::Component), (maxDegree, configs))

}  // namespace ZM::LK::Core
