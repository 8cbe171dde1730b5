#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/stage/Graphic.h"

#include <vector>

namespace ZM::LK::Core {

/// One piece of a thing that a MeshRenderSortingHelper sorts.
class MeshRenderSortingConfig : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> ReferenceTransform;  // whose depth counts; left out, the graphic's
  engine::Ref<engine::Graphic> targetRender;            // left out, the first on its object or below it
  int offset = 0;
  bool AlwaysUpdate = false;

  void Setup();
  void SetSorting(int order) { targetRender->order = order + offset; }
};
ENGINE_DESCRIBE(MeshRenderSortingConfig, (engine::Component), (ReferenceTransform, targetRender, offset, AlwaysUpdate))

/// Turns the depths of a thing's pieces into their drawing orders: a greater z gives a greater order.
class MeshRenderSortingHelper : public engine::Component {
 public:
  int maxDegree = 10000;  // so many orders lie between the nearest piece and the furthest
  std::vector<engine::Ref<MeshRenderSortingConfig>> configs;

  void Setup();
  void UpdateSorting(bool onlyForUpdate);

  void OnCreated() override;
  void OnLateFrame() override { UpdateSorting(true); }

 private:
  float DepthOf(const MeshRenderSortingConfig& config) const;

  float step = 0;  // 0 where all lie at one depth: only their offsets count then
  float center = 0;
};
ENGINE_DESCRIBE(MeshRenderSortingHelper, (engine::Component), (maxDegree, configs))

}  // namespace ZM::LK::Core
