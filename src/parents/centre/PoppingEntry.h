#pragma once

#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// Scales its object in and out within a second. Its buttons are disabled meanwhile.
class PoppingEntry : public engine::Component {
 public:
  void Show(bool instantly);
  void Hide(bool instantly);
  void ToggleButton(bool show, bool instantly) { show ? Show(instantly) : Hide(instantly); }

 private:
  void ScaleTo(bool shown, bool instantly);
  void ToggleInteractable(bool on);
};
ENGINE_DESCRIBE(PoppingEntry, (engine::Component), ())

/// The button that opens the parents' centre where a scene has none of its own.
class OpenCenterButton : public PoppingEntry {};
ENGINE_DESCRIBE(OpenCenterButton, (PoppingEntry), ())

}  // namespace Inkleaf
