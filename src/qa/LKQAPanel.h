#pragma once

#include "engine/ui/Text.h"

namespace Inkleaf {

/// The testers' column of keys, with the name of the running exercise. It is there while test mode is on.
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
