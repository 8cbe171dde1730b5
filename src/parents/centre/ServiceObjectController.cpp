#include "parents/centre/ServiceObjectController.h"

#include "engine/assets/Template.h"
#include "engine/ui/Button.h"

#include <algorithm>

namespace Inkleaf {

void ServiceObjectController::AddNewServiceObject(const std::string& id, int order, engine::SceneObject& button) {
  button.SetName(id);
  button.SetParent(&Object(), false);
  const auto place = std::ranges::upper_bound(serviceObjects, order, {}, &ServiceObject::Order);
  button.SetSiblingIndex(static_cast<std::size_t>(place - serviceObjects.begin()));
  serviceObjects.insert(place, {id, order, &button});
}

bool ServiceObjectController::Has(const std::string& id) const {
  return std::ranges::find(serviceObjects, id, &ServiceObject::ID) != serviceObjects.end();
}

void ServiceObjectController::Remove(const std::string& id) {
  const auto found = std::ranges::find(serviceObjects, id, &ServiceObject::ID);
  if (found == serviceObjects.end()) return;
  if (found->ObjectTransform) found->ObjectTransform->Destroy();
  serviceObjects.erase(found);
}

void ServiceObjectController::TakeOver(ServiceObjectController& other) {
  for (const ServiceObject& one : std::exchange(other.serviceObjects, {})) {
    if (one.ObjectTransform) AddNewServiceObject(one.ID, one.Order, *one.ObjectTransform);
  }
}

void SecondaryServiceObjectController::AddNewServiceObject(const std::string& id, int order, engine::SceneObject& face,
                                                           const engine::Callback<>& onClick) {
  auto& button = engine::Make<engine::Button>(DefaultSecondaryServiceButtonName, &Object());
  button.onClick.Add(onClick);
  face.SetParent(&button.Object(), false);
  AddNewServiceObject(id, order, button.Object());
}

}  // namespace Inkleaf
