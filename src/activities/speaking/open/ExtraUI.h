#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

class PracticeActivity;

/// Something of a lesson's own that lies on the picture of a question, and takes part in its practice.
struct ExtraUI {
  engine::Ref<engine::SceneObject> extralUI, extralUIParent;
  bool allowCloneExtraUI = true;  // else it is moved there

  /// What the other one leaves out stays as it is.
  void TakeExtraUI(const ExtraUI& other);
  void PlaceExtraUI(PracticeActivity& activity, engine::SceneObject& picture);
};
ENGINE_DESCRIBE(ExtraUI, (), (extralUI, extralUIParent, allowCloneExtraUI))

}  // namespace Inkleaf
