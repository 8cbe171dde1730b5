#pragma once

#include "common/objects/AnyObject.h"
#include "engine/fields/Describe.h"

#include <glm/vec2.hpp>

namespace Inkleaf {

/// Arranges objects in a row or a column around its position. Its sizes are in local units, so they follow its scale.
class LayoutManager : public engine::Component {
 public:
  glm::vec2 rectSize{8, 4};  // divided into equal cells
  bool isHorizontal = true;  // false: a column, from top to bottom
  glm::vec2 gap{4, 4};       // between the middles of two objects, for LayoutByGap

  /// Returns the centres of the cells in world coordinates.
  std::vector<glm::vec3> GetPosList(std::size_t itemCount) const;
  void DoLayout(const ObjectList& items, bool shuffle) const;
  void LayoutChildren(bool shuffle) const { DoLayout(Object().Children(), shuffle); }
  /// Lays out cards in any order. DoLayout's shuffle moves each from its place in the list: the first, which mostly is
  /// the right one, would never lie on the left, and a child would soon know that.
  void Deal(ObjectList cards) const;

  /// Arranges items in a centred row in their own parent. The row is as long as necessary.
  void LayoutByGap(const ObjectList& items) const;
  void LayoutChildrenByGap() const { LayoutByGap(Object().Children()); }
  /// Scales the items' parent down if the row would be wider than rectSize. Call it before the layout.
  void ShrinkToFit(const ObjectList& items) const;
};
ENGINE_DESCRIBE(LayoutManager, (engine::Component), (rectSize, isHorizontal, gap))

}  // namespace Inkleaf
