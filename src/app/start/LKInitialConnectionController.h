#pragma once

#include "engine/base/Ref.h"
#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// A screen that is shown until the first connection to the backend succeeds.
class LKInitialConnectionController : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> connectionView, connectionViewImage, connectionViewImageBG;

  void StopConnectionView();
  void ShowConnectionTimeoutPopup();
  void TryReFetchBackendData();
};
ENGINE_DESCRIBE(LKInitialConnectionController, (engine::Component),
                (connectionView, connectionViewImage, connectionViewImageBG, StopConnectionView,
                 ShowConnectionTimeoutPopup))

}  // namespace Inkleaf
