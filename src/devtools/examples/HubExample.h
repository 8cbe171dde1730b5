#pragma once

#include "input/drag/ZMDrag.h"
#include "lesson/stage/camera/MainHubCamera.h"

namespace Inkleaf {

/// Begins the hub camera of its scene, and looks at something closely or lets go of it.
class HubExample : public engine::Component {
 public:
  engine::Ref<MainHubCamera> hubCamera;
  engine::Ref<engine::SceneObject> closeUp;
  engine::Ref<ZMDrag> card;  // while it is dragged, the garden stands still

  void OnStarted() override {
    hubCamera->Initialize();
    card->OnDragStart.Add(this, [this](ZMDrag&) { hubCamera->ToggleCameraFunction(false); });
    card->OnDragEnd.Add(this, [this](ZMDrag&) { hubCamera->ToggleCameraFunction(true); });
  }
  void ToggleZoom() {
    if (isNear = !isNear; isNear) {
      hubCamera->ToggleCameraFunction(false);
      hubCamera->ZoomIn({.Size = 1.8f, .Position = closeUp->transform.Position()});
    } else {
      hubCamera->ZoomOut(Bind(this, [this] { hubCamera->ToggleCameraFunction(true); }));
    }
  }

 private:
  bool isNear = false;
};
ENGINE_DESCRIBE(HubExample, (engine::Component), (hubCamera, closeUp, card, ToggleZoom))

}  // namespace Inkleaf
