#include "lesson/props/layout/TransformList.h"

#include "common/log/LKLogger.h"
#include "engine/base/Log.h"

#include <fmt/format.h>

namespace ZM::LK::Core {

using engine::SceneObject;

void TransformList::createChildrenByRect() {
  clearChildren();
  const int columns = static_cast<int>(childNum.x), rows = static_cast<int>(childNum.y);
  if (columns < 1 || rows < 1) return Inkleaf::LKLogger::Log("Error, invalid value in childrenRect", "orange");
  const glm::vec2 whole = childSize * childNum + childGap * (childNum - 1.f);
  for (int row = rows - 1; row >= 0; --row) {
    for (int column = 0; column < columns; ++column) {
      SceneObject& child = SceneObject::Make(fmt::format("child_{}_{}", column, row), &Object());
      // The grid begins one unit from the corner, whatever the size of the places.
      child.transform.SetLocalPosition({(childSize + childGap) * glm::vec2(column, row) + 1.f - whole / 2.f, 0});
      TheList.emplace_back(&child);
    }
  }
}

void TransformList::clearChildren() {
  while (!Object().Children().empty()) Object().Child(0).DestroyNow();
  TheList.clear();
}

void TransformManager::initData() {
  for (TransformList* list : Object().GetAllBelow<TransformList>()) {
    const auto children = list->Object().Children();
    list->TheList.assign(children.begin(), children.end());
    AllTransformList.emplace_back(list);
  }
}

TransformList* TransformManager::GetTransformListByChildNum(int childNum) const {
  TransformList* longest = nullptr;
  for (const auto& list : AllTransformList) {
    if (static_cast<int>(list->TheList.size()) == childNum) return list.Get();
    if (!longest || list->TheList.size() > longest->TheList.size()) longest = list.Get();
  }
  engine::log::Warning("Cant find a child num matched TransfromList, return a max child num one");
  return longest;
}

}  // namespace ZM::LK::Core
