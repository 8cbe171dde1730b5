#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace Inkleaf {

/// A group of services in the parents' centre, by their order; of equals the earlier one comes first.
class ServiceObjectController : public engine::Component {
 public:
  void AddNewServiceObject(const std::string& id, int order, engine::SceneObject& button);
  bool Has(const std::string& id) const;
  void Remove(const std::string& id);
  /// All that another one has.
  void TakeOver(ServiceObjectController& other);

 private:
  struct ServiceObject {
    std::string ID;
    int Order = 0;
    engine::Ref<engine::SceneObject> ObjectTransform;
  };
  std::vector<ServiceObject> serviceObjects;
};
ENGINE_DESCRIBE(ServiceObjectController, (engine::Component), ())

/// The small buttons. A module provides only the face, which is put on a button of the common kind.
class SecondaryServiceObjectController : public ServiceObjectController {
 public:
  static constexpr auto DefaultSecondaryServiceButtonName = "MyCenterSecondaryServiceButton";

  using ServiceObjectController::AddNewServiceObject;
  void AddNewServiceObject(const std::string& id, int order, engine::SceneObject& face,
                           const engine::Callback<>& onClick);
};
ENGINE_DESCRIBE(SecondaryServiceObjectController, (ServiceObjectController), ())

}  // namespace Inkleaf
