#pragma once

#include "input/drag/ZMDrag.h"
#include "lesson/stage/camera/MainHubCamera.h"

namespace Inkleaf {

/// Starts the scene's hub camera, and zooms in on an object and out again.
class HubExample : public engine::Component {
 public:
  engine::Ref<MainHubCamera> hubCamera;
  engine::Ref<engine::SceneObject> closeUp;
  engine::Ref<ZMDrag> card;  // the camera doesn't move while this card is dragged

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
