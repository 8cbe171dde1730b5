#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

#include <glm/vec2.hpp>

#include <vector>

namespace ZM::LK::Core {

/// A list of places for objects, for instance in a grid.
class TransformList : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SceneObject>> TheList;
  glm::vec2 childNum{0};  // columns and rows
  glm::vec2 childSize{0}, childGap{0};

  /// Creates the places again, the top row first.
  void createChildrenByRect();
  void clearChildren();
  /// Returns the position of one of several places between the first (0) and the last (1).
  static float getLerp(int index, int max) {
    return max == 1 ? 0 : static_cast<float>(index) / static_cast<float>(max - 1);
  }
};
ENGINE_DESCRIBE(TransformList, (engine::Component),
                (TheList, childNum, childSize, childGap, createChildrenByRect, clearChildren))

/// Several TransformLists, for different numbers of objects.
class TransformManager : public engine::Component {
 public:
  std::vector<engine::Ref<TransformList>> AllTransformList;

  /// Finds the lists below its object. The objects directly below each list are its places.
  void initData();
  TransformList* GetTransformList(int index) const {
    return AllTransformList.at(static_cast<std::size_t>(index)).Get();
  }
  /// Returns the list with this number of places, otherwise the longest. Null if there are no lists.
  TransformList* GetTransformListByChildNum(int childNum) const;
};
ENGINE_DESCRIBE(TransformManager, (engine::Component), (AllTransformList, initData))

}  // namespace ZM::LK::Core
