#include "engine/fields/RegisterClass.h"
#include "lesson/stage/sorting/MeshRenderSortingHelper.h"
#include "lesson/stage/sorting/SortingHelpers.h"
#include "lesson/stage/sorting/ZSortingManager.h"

namespace ZM::LK::Core {

void RegisterSorting() {
  engine::RegisterClasses<ZSortingManager, SortingHelper, SortingGroupSortingHelper, Collider2DSortingHelper,
                          MeshRenderSortingConfig, MeshRenderSortingHelper>();
}

}  // namespace ZM::LK::Core
