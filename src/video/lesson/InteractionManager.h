#pragma once

#include "lesson/stage/LessonUtils.h"
#include "video/lesson/InteractionRunner.h"

namespace Inkleaf {

/// For developers: plays the activities of a film's stop without the film, in a scene with an InteractionRunner and its
/// test modules.
class InteractionManager : public engine::Component {
 public:
  /// Returns false if the scene has no InteractionRunner.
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
