#pragma once

#include "lesson/runner/intro/TransitionActivity.h"
#include "lesson/runner/modules/LessonModule.h"

namespace Inkleaf {

/// Creates the activities of a task: one for each module of a list, in order. It is on the root of a runner, and adds
/// their sounds to the runner's sound manager. A module that can't be loaded or played is logged and left out; the
/// following ones keep their exercise ids.
class LessonModuleInjecter : public engine::Component {
 public:
  struct Options {
    bool isVideoScene = false;
    engine::Callback<engine::Callback<engine::Callback<>>> setupVideoFinishCallback;  // for karaoke inside a video task
  };

  std::vector<std::string> testLessonModuleNameList;                 // for trying an interaction without its film
  engine::Ref<ZM::LK::Core::TransitionActivity> airPlaneTransition;  // opens the task as its first module defines

  /// Calls back with the number of created activities when the runner can be initialised, or with -1 if a download
  /// was cancelled.
  void Injecter(std::vector<std::string> moduleNameList, engine::Callback<int> onModuleLoaded, Options options);
  void Injecter(std::vector<std::string> moduleNameList, engine::Callback<int> onModuleLoaded) {
    Injecter(std::move(moduleNameList), std::move(onModuleLoaded), {});
  }

 private:
  engine::Routine Inject(std::vector<std::string> names, engine::Callback<int> onModuleLoaded, Options options);
  engine::Routine InjectActivity(engine::Asset<LessonModule> module);
  void LeaveOut(const LessonModule* module);
  /// Lets a cover hide the change from one module's scenery to the next, and Zumo's head the end of the task.
  void CoverChanges();
  void AddSounds(const std::vector<SoundAsset>& more);
  engine::SceneObject& ActivityParent() const;

  std::vector<engine::Ref<engine::SceneObject>> activityList;
  double patience = 0;
  std::vector<SoundAsset> newSoundInfoList;
};
ENGINE_DESCRIBE(LessonModuleInjecter, (engine::Component), (testLessonModuleNameList, airPlaneTransition))

}  // namespace Inkleaf
