/*
 * Places scene objects at run time: along a line, on the children of another object, around what a
 * child draws, or shuffled among themselves. Where shuffling is possible, Order supplies the
 * sequence of indices, so the set of places stays the same and only their owners change. Other
 * functions clamp one rectangle into another or read a sorting order from a picture's name.
 */
#include "common/objects/CommonLayout.h"

#include "common/log/LKLogger.h"
#include "common/math/MathTools.h"
#include "common/text/TextTools.h"
#include "engine/stage/Collider.h"
#include "engine/stage/Graphic.h"
#include "engine/stage/Groups.h"

#include <fmt/format.h>
#include <glm/common.hpp>

namespace Inkleaf::CommonUtils {

using engine::Box;
using engine::SceneObject;

namespace {

// Both branches have to give each index from 0 to count - 1 once, because callers pass the values
// to At.
std::vector<int> Order(std::size_t count, bool shuffled) {
  const int number = static_cast<int>(count);
  return shuffled ? MathTools::Shuffle(number) : Mathf2::createNumberList(number);
}

// A negative index converts to a huge one, so at() throws for it just as for one past the end.
SceneObject& At(const ObjectList& list, int index) { return *list.at(static_cast<std::size_t>(index)); }

// `room` is how far the middle may move to each side: a container 10 wide and a target 4 wide
// leave 3. For a target that is too large, the max gives 0 and so pins it to the middle; a
// negative room would hand clamp its limits in reverse.
glm::vec2 KeepInside(glm::vec2 container, glm::vec2 containerSize, glm::vec2 target, glm::vec2 targetSize) {
  const glm::vec2 room = glm::max(containerSize - targetSize, glm::vec2(0)) * 0.5f;
  return glm::clamp(target, container - room, container + room);
}

std::string TextOf(const Box& box) {
  const glm::vec2 middle = box.Center(), extents = box.Size() * 0.5f;
  return fmt::format("Center: ({:.2f}, {:.2f}), Extents: ({:.2f}, {:.2f})", middle.x, middle.y, extents.x, extents.y);
}

}  // namespace

void LayoutAsLine(const ObjectList& itemList, float minX, float maxX, bool doShuffle) {
  const std::size_t count = itemList.size();
  // Three items between 0 and 10 get a spacing of 5 and stand at 0, 5 and 10. A single item is
  // treated apart, since count - 1 would be a division by zero.
  const float spacing = count > 1 ? (maxX - minX) / static_cast<float>(count - 1) : 0;
  float x = count > 1 ? minX : (minX + maxX) / 2;
  for (int item : Order(count, doShuffle)) {
    engine::Transform& place = At(itemList, item).transform;
    place.SetLocalPosition({x, place.LocalPosition().y, place.LocalPosition().z});
    x += spacing;
  }
}

void LayoutAsChildTransform(const ObjectList& itemList, const SceneObject& targetParent, bool doShuffle,
                            bool setSortingOrder) {
  const std::size_t places = targetParent.Children().size();
  if (places < itemList.size()) {
    engine::log::Write(engine::Severity::Error, fmt::format("Not enough child for layout on {}!", targetParent.Name()),
                       targetParent.Path());
  }
  // Too few children is only logged and the layout goes on, but with none at all `places - 1`
  // below would wrap around.
  if (places == 0) return;
  std::size_t slot = 0;
  for (int item : Order(itemList.size(), doShuffle)) {
    // Four items on two children get the slots 0, 1, 1 and 1.
    const std::size_t child = std::min(slot++, places - 1);
    SceneObject& object = At(itemList, item);
    object.transform.SetPosition(targetParent.Child(child).transform.Position());
    auto* group = setSortingOrder ? object.Get<engine::SortingGroup>() : nullptr;
    if (group) group->order = static_cast<int>(child);
  }
}

void LayoutByChildBounds(SceneObject& parent, SceneObject& child, engine::BoxCollider* collider2D,
                         std::optional<glm::vec3> minColliderSize, bool resetParentPos) {
  if (resetParentPos) parent.transform.SetLocalPosition({0, 0, 0});
  child.transform.SetLocalPosition({0, 0, 0});
  // Remembered before the parent moves, because a child moves along with its parent.
  const glm::vec3 drawnAt = child.transform.Position();
  const auto* own = child.Get<engine::Graphic>();
  // A graphic on the child itself decides alone; the objects below count only if there is none.
  const Box shown = own ? own->WorldBounds() : engine::BoundsBelow(child);
  if (!shown.Empty()) {
    parent.transform.SetPosition({shown.Center(), drawnAt.z});
    // Undoes the shift that the parent's move has just caused.
    child.transform.SetPosition(drawnAt);
  }
  if (!collider2D) return;
  collider2D->offset = {0, 0};
  // Each axis is raised on its own: 0.5 by 2 with a minimum of 0.8 becomes 0.8 by 2.
  const glm::vec2 size = minColliderSize ? glm::max(shown.Size(), glm::vec2(*minColliderSize)) : shown.Size();
  // The bounds are in world units and the collider's size is local, so 2 units at a scale of 0.5
  // need a size of 4. Mirrored objects have a negative scale, which abs keeps out of the size.
  collider2D->size = size / glm::abs(glm::vec2(collider2D->GetTransform().WorldScale()));
}

void SwitchPosition(const ObjectList& targetList, bool resetParent) {
  struct Place {
    glm::vec3 position;
    SceneObject* parent;
  };
  // All places are read before the first object moves; otherwise later objects would pick up
  // positions that have already been exchanged.
  std::vector<Place> places;
  for (int item : Order(targetList.size(), true)) {
    places.push_back({At(targetList, item).transform.Position(), At(targetList, item).Parent()});
  }
  for (std::size_t i = 0; i < places.size(); ++i) {
    SceneObject& object = *targetList[i];
    if (resetParent) object.SetParent(places[i].parent);
    // Set after the parent, so that the world position holds whatever the change of parent did to
    // it.
    object.transform.SetPosition(places[i].position);
    if (auto* keeper = object.Get<KeepsOrigin>()) keeper->ResetOriginPos();
  }
}

glm::vec2 EncapsuleBounds(const Box& container, const Box& target) {
  const glm::vec2 result = KeepInside(container.Center(), container.Size(), target.Center(), target.Size());
  // The text is only formatted while logging is on.
  if (ZMLogger::IsEnabled()) {
    LKLogger::Log(fmt::format("{}-{}{},{}", TextOf(container), TextOf(target), result.x, result.y));
  }
  return result;
}
glm::vec2 EncapsuleRect(const Rect& container, const Rect& target) {
  return KeepInside(container.position, container.size, target.position, target.size);
}

int GetSortingOrderForSvg(std::string_view svgName) {
  if (svgName.empty()) LKLogger::LogError("GetSortingOrderForSvg Error! svgName: it has no name");
  // "cat_12" passes on "12". Without a "_", rfind returns npos, and npos + 1 wraps to 0, so the
  // whole name is tried.
  return ReadInteger(svgName.substr(svgName.rfind('_') + 1)).value_or(0);
}

}  // namespace Inkleaf::CommonUtils
