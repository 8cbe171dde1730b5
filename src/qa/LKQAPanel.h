#pragma once

#include "engine/ui/Text.h"

namespace Inkleaf {

/// A column of buttons for testers, with the name of the current exercise. It is shown in test mode.
class LKQAPanel : public engine::Component {
 public:
  void OnCreated() override;
  void OnFrame() override;

 private:
  void Show(bool isTestMode);
  void Open(bool open);
  /// Records this number of stars for every question of the running task, and ends the task.
  static void FinishTask(int stars);

  engine::Ref<engine::SceneObject> view;
  engine::Ref<engine::Text> moduleName, speed, frameRate;
};
ENGINE_DESCRIBE(LKQAPanel, (engine::Component), ())

}  // namespace Inkleaf
