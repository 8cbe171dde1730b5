#pragma once

#include "engine/base/Ref.h"
#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// The product's own welcome screen. It switches to landscape.
class LKWelcomeUI : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> skipButton;

  static bool IsVisible();
  void OnStarted() override;
};
ENGINE_DESCRIBE(LKWelcomeUI, (engine::Component), (skipButton))

/// Slides a view in from below, in portrait and landscape.
class LKCustomUIBehavior : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> portraitGroup, landscapeGroup;

  void MoveCanvas(glm::vec3 originPos, glm::vec3 targetPos, float duration);
  void OnCreated() override { MoveCanvas({0, -4000, 0}, {0, 0, 0}, 0.4f); }
};
ENGINE_DESCRIBE(LKCustomUIBehavior, (engine::Component), (portraitGroup, landscapeGroup))

}  // namespace Inkleaf
