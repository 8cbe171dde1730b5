#include "lesson/props/views/NineGrid.h"

#include "engine/scene/SceneObject.h"

void Inkleaf::NineGrid::RefreshView() {
  const float leftWidth = left->LocalBounds().Size().x, rightWidth = right->LocalBounds().Size().x;
  width = std::max(width, leftWidth + rightWidth);
  const float between = width - (leftWidth + rightWidth);
  center->Object().transform.SetLocalScale({between / center->LocalBounds().Size().x, 1, 1});
  center->Object().transform.SetLocalPosition({0, 0, 0});
  left->Object().transform.SetLocalPosition({-(between + leftWidth) / 2, 0, 0});
  right->Object().transform.SetLocalPosition({(between + rightWidth) / 2, 0, 0});
}
