#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

#include <glm/vec2.hpp>

#include <vector>

namespace ZM::LK::Core {

/// Places for things, for instance in a grid.
class TransformList : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SceneObject>> TheList;
  glm::vec2 childNum{0};  // columns and rows
  glm::vec2 childSize{0}, childGap{0};

  /// Makes them anew, the top row first.
  void createChildrenByRect();
  void clearChildren();
  /// Where one of several stands between the first, 0, and the last, 1.
  static float getLerp(int index, int max) {
    return max == 1 ? 0 : static_cast<float>(index) / static_cast<float>(max - 1);
  }
};
ENGINE_DESCRIBE(TransformList, (engine::Component),
                (TheList, childNum, childSize, childGap, createChildrenByRect, clearChildren))

/// Several such lists, of which one suits the number of things.
class TransformManager : public engine::Component {
 public:
  std::vector<engine::Ref<TransformList>> AllTransformList;

  /// Finds them below its object. Their places are their children.
  void initData();
  TransformList* GetTransformList(int index) const {
    return AllTransformList.at(static_cast<std::size_t>(index)).Get();
  }
  /// Else the longest. None where there are no lists.
  TransformList* GetTransformListByChildNum(int childNum) const;
};
ENGINE_DESCRIBE(TransformManager, (engine::Component), (AllTransformList, initData))

}  // namespace ZM::LK::Core
