#pragma once

#include "lesson/stage/LessonUtilsHolder.h"

namespace Inkleaf {

/// Stands in for a lesson's runner, so that a timeline can be tried out on the stage: ./run --scene Stage
class StageRehearsal : public ZM::LK::Core::TimelineBehaviour {
 public:
  engine::Ref<ZM::LK::Core::LessonUtils> stage;
  std::vector<engine::Ref<engine::SceneObject>> answers;

  void OnStarted() override;
  /// Any event halts the timeline and asks for the first of the answers, with hints for a child who hesitates.
  void OnStart(const std::string& eventName, const std::string& eventParam) override;

 private:
  void OnAnswered();
};
ENGINE_DESCRIBE(StageRehearsal, (ZM::LK::Core::TimelineBehaviour), (stage, answers))

}  // namespace Inkleaf
