#include "activities/general/attach/AttachArea.h"

#include "activities/general/drag/DraggableItem.h"

namespace ZM::LK::Lesson::AttachGameNS {

void AttachArea::Init() {
  if (!colliderArea) colliderArea = Object().GetBelow<engine::Collider>(engine::Include::Inactive);
  currentAttachedItemCount = 0;
}

bool AttachArea::ContainItem(const Item& item) const {
  return !attachKey.empty() && item.attachKeys.find(attachKey) != std::string::npos;
}

void AttachArea::AttachItem(Item& item, engine::Callback<> callback) {
  ++currentAttachedItemCount;
  if (attachPoint) return item.MoveTo(PlaceOn(*attachPoint, item.Object()), std::move(callback));
  item.Object().SetParent(&AttachParent());
  item.Drop(std::move(callback));
}

}  // namespace ZM::LK::Lesson::AttachGameNS
