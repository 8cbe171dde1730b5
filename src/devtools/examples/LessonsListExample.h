#pragma once

#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// Opens the pages of DefaultNavigationConfig in the scene's LKNavigationController.
class LessonsListExample : public engine::Component {
 public:
  void OnStarted() override { Start(Open()); }

 private:
  engine::Routine Open();
};
ENGINE_DESCRIBE(LessonsListExample, (engine::Component), ())

}  // namespace Inkleaf
