#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

class PracticeActivity;

/// A lesson's own object on the picture of a question, which takes part in the practice.
struct ExtraUI {
  engine::Ref<engine::SceneObject> extralUI, extralUIParent;
  bool allowCloneExtraUI = true;  // false: the object itself is moved there

  /// Copies the other's fields. Objects that it hasn't set don't change.
  void TakeExtraUI(const ExtraUI& other);
  void PlaceExtraUI(PracticeActivity& activity, engine::SceneObject& picture);
};
ENGINE_DESCRIBE(ExtraUI, (), (extralUI, extralUIParent, allowCloneExtraUI))

}  // namespace Inkleaf
