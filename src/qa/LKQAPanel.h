#pragma once

#include "engine/ui/Text.h"

namespace Inkleaf {

/// The testers' column of buttons, with the name of the current exercise. It is shown in test mode.
class LKQAPanel : public engine::Component {
 public:
  void OnCreated() override;
  void OnFrame() override;

 private:
  void Show(bool isTestMode);
  void Open(bool open);
  /// Answers every question of the running task with so many stars, and ends it.
  static void FinishTask(int stars);

  engine::Ref<engine::SceneObject> view;
  engine::Ref<engine::Text> moduleName, speed, frameRate;
};
ENGINE_DESCRIBE(LKQAPanel, (engine::Component), ())

}  // namespace Inkleaf
