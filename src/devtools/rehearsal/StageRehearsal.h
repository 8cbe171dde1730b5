#pragma once

#include "lesson/stage/LessonUtilsHolder.h"

namespace Inkleaf {

/// Replaces a lesson's runner for testing a timeline on the stage: ./run --scene Stage
class StageRehearsal : public ZM::LK::Core::TimelineBehaviour {
 public:
  engine::Ref<ZM::LK::Core::LessonUtils> stage;
  std::vector<engine::Ref<engine::SceneObject>> answers;

  void OnStarted() override;
  /// Each event pauses the timeline until the first answer is tapped. A child who hesitates gets hints.
  void OnStart(const std::string& eventName, const std::string& eventParam) override;

 private:
  void OnAnswered();
};
ENGINE_DESCRIBE(StageRehearsal, (ZM::LK::Core::TimelineBehaviour), (stage, answers))

}  // namespace Inkleaf
