#pragma once

#include "lesson/stage/LessonUtils.h"
#include "video/lesson/InteractionRunner.h"

namespace Inkleaf {

/// Plays the activities of a film's stop without the film: the modules that the runner of its scene is to be tried
/// with.
class InteractionManager : public engine::Component {
 public:
  /// False where the scene has no runner.
  bool TryFindTestInteraction();
  void OnPracticeFinished();
  void GoBack();

  void OnCreated() override;
  void OnStarted() override;

 private:
  void Begin(InteractionRunner& runner);

  engine::Ref<ZM::LK::Core::LessonUtils> utils;
};
ENGINE_DESCRIBE(InteractionManager, (engine::Component), (OnPracticeFinished, GoBack))

}  // namespace Inkleaf
