#pragma once

#include "common/objects/AnyObject.h"
#include "engine/fields/Describe.h"

#include <glm/vec2.hpp>

namespace Inkleaf {

/// Puts things in a row or a column around its own place. Its measures are its own, so they grow with its scale.
class LayoutManager : public engine::Component {
 public:
  glm::vec2 rectSize{8, 4};  // shared out in equal cells
  bool isHorizontal = true;  // else from the top down
  glm::vec2 gap{4, 4};       // from middle to middle, for rows by gap

  /// The centres of so many cells, in the world.
  std::vector<glm::vec3> GetPosList(std::size_t itemCount) const;
  void DoLayout(const ObjectList& items, bool shuffle) const;
  void LayoutChildren(bool shuffle) const { DoLayout(Object().Children(), shuffle); }

  /// A centred row in the items' own parent, as long as necessary.
  void LayoutByGap(const ObjectList& items) const;
  void LayoutChildrenByGap() const { LayoutByGap(Object().Children()); }
  /// Before they are laid out: scales the items' parent down where a gap for each is more than the row's width.
  void ShrinkToFit(const ObjectList& items) const;
};
ENGINE_DESCRIBE(LayoutManager, (engine::Component), (rectSize, isHorizontal, gap))

}  // namespace Inkleaf
