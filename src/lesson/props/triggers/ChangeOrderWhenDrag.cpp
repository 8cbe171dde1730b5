#include "lesson/props/triggers/ChangeOrderWhenDrag.h"

namespace Inkleaf {

void ChangeOrderWhenDrag::OnStarted() {
  ZMDrag* drag = Object().Get<ZMDrag>();
  mySortingGroup = Object().Get<engine::SortingGroup>();
  if (!drag || !mySortingGroup) return;
  const int originalOrder = mySortingGroup->order;
  drag->OnDragStart.Add(this, [this, originalOrder](ZMDrag&) { mySortingGroup->order = originalOrder + offset; });
  drag->OnDragEnd.Add(this, [this, originalOrder](ZMDrag&) { mySortingGroup->order = originalOrder; });
}

void ValueChangeHelper::OnValueChange(bool flag) {
  for (const ValueMapping& mapping : valueMappingList) {
    if (graphic && mapping.boolValue == flag) graphic->SetTint(mapping.colorValue);
  }
}

}  // namespace Inkleaf
