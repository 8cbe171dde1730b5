#include "lesson/props/sorting/MeshRenderSortingHelper.h"

#include <algorithm>

namespace ZM::LK::Core {

void MeshRenderSortingConfig::Setup() {
  if (!targetRender) targetRender = Object().GetBelow<engine::Graphic>(engine::Include::Inactive);
  if (!ReferenceTransform) ReferenceTransform = &targetRender->Object();
}

void MeshRenderSortingHelper::OnCreated() {
  Setup();
  UpdateSorting(false);
}

void MeshRenderSortingHelper::Setup() {
  std::vector<float> depths;
  for (const auto& config : configs) {
    config->Setup();
    depths.push_back(DepthOf(*config));
  }
  const float spread = depths.empty() ? 0 : std::ranges::max(depths) - std::ranges::min(depths);
  step = spread / static_cast<float>(maxDegree);
  center = spread / 2;
}

void MeshRenderSortingHelper::UpdateSorting(bool onlyForUpdate) {
  for (const auto& config : configs) {
    if (!config || (onlyForUpdate && !config->AlwaysUpdate)) continue;
    config->SetSorting(step > 0 ? static_cast<int>((DepthOf(*config) - center) / step) : 0);
  }
}

float MeshRenderSortingHelper::DepthOf(const MeshRenderSortingConfig& config) const {
  return GetTransform().ToLocal(config.ReferenceTransform->transform.Position()).z;
}

}  // namespace ZM::LK::Core
