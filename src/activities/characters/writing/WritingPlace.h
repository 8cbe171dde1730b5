#pragma once

#include "engine/scene/SceneObject.h"
#include "lesson/language/Character.h"

#include <optional>

namespace Inkleaf {

/// The place in a lesson at which a character is written.
struct WritingPlace {
  ZM::LK::Core::Character character;
  engine::Ref<engine::SceneObject> PositionReference;
  /// A picture to write on. While it is used its order is 1000, so objects on it need a greater one.
  engine::Ref<engine::SceneObject> overrideBackground;

  void ToggleWritingAssets(bool on) const;
  /// Makes the background a mask for the ink, and raises its order.
  void PrepareBackground(engine::SceneObject& background);
  void ResetBackground(engine::SceneObject& background);

  bool raised = false;
  std::optional<int> sortingOrderBackup;  // empty if it had no group of its own
};
ENGINE_DESCRIBE(WritingPlace, (), (character, PositionReference, overrideBackground))

}  // namespace Inkleaf
