#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace Inkleaf {

/// A group of service buttons in the parents' centre, sorted by their order. With the same order, the button that was
/// added first comes first.
class ServiceObjectController : public engine::Component {
 public:
  void AddNewServiceObject(const std::string& id, int order, engine::SceneObject& button);
  bool Has(const std::string& id) const;
  void Remove(const std::string& id);
  /// Moves all buttons of another group to this one.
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

/// The group of small buttons. A module only provides the content, which is placed on a standard button.
class SecondaryServiceObjectController : public ServiceObjectController {
 public:
  static constexpr auto DefaultSecondaryServiceButtonName = "MyCenterSecondaryServiceButton";

  using ServiceObjectController::AddNewServiceObject;
  void AddNewServiceObject(const std::string& id, int order, engine::SceneObject& face,
                           const engine::Callback<>& onClick);
};
ENGINE_DESCRIBE(SecondaryServiceObjectController, (ServiceObjectController), ())

}  // namespace Inkleaf
