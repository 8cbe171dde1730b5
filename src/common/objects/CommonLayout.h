#pragma once

#include "common/objects/AnyObject.h"
#include "engine/base/Box.h"

#include <glm/vec3.hpp>

#include <optional>
#include <string_view>

namespace engine {
class BoxCollider;
}

namespace Inkleaf {

/// A component that remembers where its object belongs, and may be told that this has changed.
struct KeepsOrigin {
  virtual ~KeepsOrigin() = default;
  /// Remembers the current position as the one where the object belongs.
  virtual void ResetOriginPos() = 0;
};

/// Things that lessons lay out at run time.
namespace CommonUtils {

/// The smallest area that a child can tap.
inline constexpr glm::vec3 MinColliderSize{0.8f, 0.8f, 0};

/// Distributes the items evenly along the local x axis; a single item is placed in the middle.
void LayoutAsLine(const ObjectList& itemList, float minX, float maxX, bool doShuffle);
/// Places each item on a child of `targetParent`; surplus items share the last child. Sorting groups can take the
/// child's index as their order.
void LayoutAsChildTransform(const ObjectList& itemList, const engine::SceneObject& targetParent, bool doShuffle,
                            bool setSortingOrder = false);
/// Moves `parent` to the middle of the visible area of `child`, which keeps its place, and lets the collider cover
/// that area.
void LayoutByChildBounds(engine::SceneObject& parent, engine::SceneObject& child,
                         engine::BoxCollider* collider2D = nullptr, std::optional<glm::vec3> minColliderSize = {},
                         bool resetParentPos = false);
/// Shuffles the positions of the objects, and their parents too if `resetParent` is set.
void SwitchPosition(const ObjectList& targetList, bool resetParent = true);

/// The position for the middle of `target` so that it lies inside the container, or in its middle if it is too large.
glm::vec2 EncapsuleBounds(const engine::Box& container, const engine::Box& target);

/// A rectangle by a point and a size.
struct Rect {
  glm::vec2 position{0}, size{0};
};
/// The same for rectangles whose position is their middle.
glm::vec2 EncapsuleRect(const Rect& container, const Rect& target);

/// Ranges that only touch don't overlap.
constexpr bool LineOverlap(float line1Min, float line1Max, float line2Min, float line2Max) {
  return line1Min < line2Max && line2Min < line1Max;
}

/// The number after the last "_" of a picture's name; 0 if there is none.
int GetSortingOrderForSvg(std::string_view svgName);

}  // namespace CommonUtils
}  // namespace Inkleaf
