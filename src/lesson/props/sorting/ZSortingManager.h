#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/stage/Groups.h"

#include <vector>

namespace ZM::LK::Core {

/// Gives a flat scene depth: the higher an object is between a near and a far point, the further back and the smaller
/// it becomes.
class ZSortingManager : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> nearPoint, farPoint;
  std::vector<engine::Ref<engine::SceneObject>> dynamicSortingList;  // their z follows their height
  engine::Ref<engine::SortingGroup> nearSortingGroup, farSortingGroup;
  std::vector<engine::Ref<engine::SortingGroup>> dynamicSortingGroupList;  // their order follows it too
  std::vector<engine::Ref<engine::SceneObject>> dynamicScaleList;          // and their scale

  void AddToDynamicSorting(engine::SceneObject* object);
  void RemoveFromDynamicSorting(engine::SceneObject* object);
  void AddToDynamicSortingGroup(engine::SortingGroup* group);
  void RemoveFromDynamicSortingGroup(engine::SortingGroup* group);

  // These sort one object at once. Null is ignored.
  void SortZ(engine::SceneObject* object) const;
  void SortZGroup(engine::SortingGroup* group) const;
  void SortZScale(engine::SceneObject* object) const;

  void OnFrame() override;

 private:
  /// Returns 0 at the near point's height and 1 at the far point's.
  float Farness(const engine::SceneObject& object) const;
};
ENGINE_DESCRIBE(ZSortingManager, (engine::Component),
                (nearPoint, farPoint, dynamicSortingList, nearSortingGroup, farSortingGroup, dynamicSortingGroupList,
                 dynamicScaleList))

}  // namespace ZM::LK::Core
