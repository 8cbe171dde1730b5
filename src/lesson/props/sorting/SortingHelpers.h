#pragma once

#include "engine/stage/Graphic.h"
#include "engine/stage/Groups.h"
#include "engine/stage/SortingLayers.h"
#include "input/IZMRaycastReceiverSortingProxy.h"

// On an object with a collider, these tell a camera in the mode Raycast2DSorted which of several colliders is in front.
namespace ZM::LK::Core {

/// Sorts by a number that the author sets.
class SortingHelper : public engine::Component, public Inkleaf::IZMRaycastReceiverSortingProxy {
 public:
  int order = 0;

  int GetSortingLayerValue() const override { return 0; }
  int GetOrderInLayer() const override { return order; }
};
ENGINE_DESCRIBE(SortingHelper, (engine::Component, Inkleaf::IZMRaycastReceiverSortingProxy), (order))

/// Sorts like a sorting group.
class SortingGroupSortingHelper : public engine::Component, public Inkleaf::IZMRaycastReceiverSortingProxy {
 public:
  engine::Ref<engine::SortingGroup> sortingGroup;

  int GetSortingLayerValue() const override {
    return sortingGroup ? engine::SortingLayers::Number(sortingGroup->sortingLayer) : 0;
  }
  int GetOrderInLayer() const override { return sortingGroup ? sortingGroup->order : 0; }
};
ENGINE_DESCRIBE(SortingGroupSortingHelper, (engine::Component, Inkleaf::IZMRaycastReceiverSortingProxy), (sortingGroup))

/// Sorts like a graphic.
class Collider2DSortingHelper : public engine::Component, public Inkleaf::IZMRaycastReceiverSortingProxy {
 public:
  engine::Ref<engine::Graphic> referenceRender;

  void SetRenderer(engine::Graphic* renderer) { referenceRender = renderer; }
  int GetSortingLayerValue() const override {
    return referenceRender ? engine::SortingLayers::Number(referenceRender->sortingLayer) : 0;
  }
  int GetOrderInLayer() const override { return referenceRender ? referenceRender->order : 0; }
};
ENGINE_DESCRIBE(Collider2DSortingHelper, (engine::Component, Inkleaf::IZMRaycastReceiverSortingProxy),
                (referenceRender))

}  // namespace ZM::LK::Core
