#include "activities/general/parts/LayoutManager.h"

#include "common/collections/ListExtensions.h"
#include "common/math/MathTools.h"

namespace Inkleaf {
namespace {

/// The distance of an item from the middle of its row, in cells.
float FromMiddle(std::size_t index, std::size_t count) {
  return static_cast<float>(index) - (static_cast<float>(count) - 1) / 2;
}

}  // namespace

std::vector<glm::vec3> LayoutManager::GetPosList(std::size_t itemCount) const {
  const glm::vec3 whole = isHorizontal ? glm::vec3(rectSize.x, 0, 0) : glm::vec3(0, -rectSize.y, 0);
  std::vector<glm::vec3> places;
  for (std::size_t i = 0; i < itemCount; ++i) {
    places.push_back(GetTransform().ToWorld(whole * FromMiddle(i, itemCount) / static_cast<float>(itemCount)));
  }
  return places;
}

void LayoutManager::DoLayout(const ObjectList& items, bool shuffle) const {
  std::vector<glm::vec3> places = GetPosList(items.size());
  if (shuffle) MathTools::DoShuffle(places);
  for (std::size_t i = 0; i < items.size(); ++i) items[i]->transform.SetPosition(places[i]);
}

void LayoutManager::Deal(ObjectList cards) const {
  ZM::ListExtensions::Shuffle(cards);
  DoLayout(cards, false);
}

void LayoutManager::ShrinkToFit(const ObjectList& items) const {
  const float wanted = gap.x * static_cast<float>(items.size());
  if (wanted > rectSize.x) items.front()->Parent()->transform.SetLocalScale(glm::vec3(rectSize.x / wanted));
}

void LayoutManager::LayoutByGap(const ObjectList& items) const {
  for (std::size_t i = 0; i < items.size(); ++i) {
    items[i]->transform.SetLocalPosition({gap.x * FromMiddle(i, items.size()), 0, 0});
  }
}

}  // namespace Inkleaf
