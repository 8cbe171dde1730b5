#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// The settings that are the product's own: the filter for blue light.
class LKSettingOverlay : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> removeBlueLightButtonOn, removeBlueLightButtonOff;  // the switch, as it stands

  engine::Event<> OnOverlayHidden;

  /// Hidden, and kept for the run.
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
