#include "engine/fields/RegisterClass.h"
#include "lesson/props/sorting/MeshRenderSortingHelper.h"
#include "lesson/props/sorting/SortingHelpers.h"
#include "lesson/props/sorting/ZSortingManager.h"

void RegisterSorting() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<ZSortingManager, SortingHelper, SortingGroupSortingHelper, Collider2DSortingHelper,
                          MeshRenderSortingConfig, MeshRenderSortingHelper>();
}
