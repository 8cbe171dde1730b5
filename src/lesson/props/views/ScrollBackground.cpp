#include "lesson/props/views/ScrollBackground.h"

#include "common/objects/CommonObjects.h"
#include "common/objects/TransformExtensions.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Graphic.h"

namespace Inkleaf {

void ScrollBackground::CreateTemplate() {
  cameraWidth = 2 * engine::Ref(engine::Camera::Main())->HalfView().x;
  const int count = static_cast<int>(std::ceil(cameraWidth / itemWidth)) + 1;
  CommonUtils::RefreshRendererList(count, tileTemplate.Get(), templateList, {.copyParent = true});
  tileTemplate->SetActive(false);
  for (const auto& tile : templateList) tile->SetActive(true);
  RefreshPosition();
}

void ScrollBackground::RefreshSizeBySvg() {
  const glm::vec2 size = tileTemplate->Need<engine::Graphic>().LocalBounds().Size();
  itemWidth = size.x * tileTemplate->transform.LocalScale().x;
  itemHeight = size.y * tileTemplate->transform.LocalScale().y;
}

void ScrollBackground::SetPosition(float value) {
  position = value;
  TransformExtensions::ChangeLocalX(scroller->transform, (1 - ratio) * position);
  RefreshPosition();
}

void ScrollBackground::RefreshPosition() {
  const float row = itemWidth * static_cast<float>(templateList.size());
  const float farthest = ratio * position + (cameraWidth + itemWidth) / 2;  // a tile beyond it is out of sight
  float home = (itemWidth - row) / 2;
  for (const auto& tile : templateList) {
    TransformExtensions::ChangeLocalX(tile->transform, home + row * std::floor((farthest - home) / row));
    home += itemWidth;
  }
}

}  // namespace Inkleaf
