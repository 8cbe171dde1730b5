#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// The page with the product's own setting: the filter for blue light.
class LKSettingOverlay : public engine::Component {
 public:
  // the switch's two states, of which one is shown
  engine::Ref<engine::SceneObject> removeBlueLightButtonOn, removeBlueLightButtonOff;

  engine::Event<> OnOverlayHidden;

  /// Hides the page, and keeps it across scene loads.
  void Initialize();
  void Show() { Object().SetActive(true); }
  void Hide();
  void OnRemoveBluLightButtonTap(bool isOn);

 private:
  void UpdateRemoveBlueLightButtonSate();
};
ENGINE_DESCRIBE(LKSettingOverlay, (engine::Component),
                (removeBlueLightButtonOn, removeBlueLightButtonOff, Hide, OnRemoveBluLightButtonTap))

}  // namespace Inkleaf
