#pragma once

#include "lesson/runner/intro/TransitionActivity.h"
#include "lesson/runner/modules/LessonModule.h"

namespace Inkleaf {

/// On the root of a runner: makes an activity of each module of a list, in its order, and gives their sounds to the
/// runner's sound manager. A module that doesn't come or can't be played is logged and left out; those behind it keep
/// the exercise ids that they have in the whole task.
class LessonModuleInjecter : public engine::Component {
 public:
  struct Options {
    bool isVideoScene = false;
    engine::Callback<engine::Callback<engine::Callback<>>> setupVideoFinishCallback;  // for karaoke inside a video task
  };

  std::vector<std::string> testLessonModuleNameList;                 // for trying an interaction without its film
  engine::Ref<ZM::LK::Core::TransitionActivity> airPlaneTransition;  // opens the run as its first module wishes

  /// Calls back, with the number of modules that have an activity, when the runner may be initialised; with -1 when
  /// somebody calls off the download of one.
  void Injecter(std::vector<std::string> moduleNameList, engine::Callback<int> onModuleLoaded, Options options);
  void Injecter(std::vector<std::string> moduleNameList, engine::Callback<int> onModuleLoaded) {
    Injecter(std::move(moduleNameList), std::move(onModuleLoaded), {});
  }

 private:
  engine::Routine Inject(std::vector<std::string> names, engine::Callback<int> onModuleLoaded, Options options);
  engine::Routine InjectActivity(engine::Asset<LessonModule> module);
  void LeaveOut(const LessonModule* module);
  void EndWithZumoHead();
  void AddSounds(const std::vector<SoundAsset>& more);
  engine::SceneObject& ActivityParent() const;

  std::vector<engine::Ref<engine::SceneObject>> activityList;
  double patience = 0;
  std::vector<SoundAsset> newSoundInfoList;
};
ENGINE_DESCRIBE(LessonModuleInjecter, (engine::Component), (testLessonModuleNameList, airPlaneTransition))

}  // namespace Inkleaf
