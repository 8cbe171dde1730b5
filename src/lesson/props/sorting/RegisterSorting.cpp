#include "engine/fields/RegisterClass.h"
#include "lesson/props/sorting/MeshRenderSortingHelper.h"
#include "lesson/props/sorting/SortingHelpers.h"
#include "lesson/props/sorting/ZSortingManager.h"

namespace ZM::LK::Core {

void RegisterSorting() {
  engine::RegisterClasses<ZSortingManager, SortingHelper, SortingGroupSortingHelper, Collider2DSortingHelper,
                          MeshRenderSortingConfig, MeshRenderSortingHelper>();
}

}  // namespace ZM::LK::Core
