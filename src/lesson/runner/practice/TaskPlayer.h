#pragma once

#include "lesson/runner/practice/LessonModuleInjecter.h"
#include "lesson/runner/practice/PracticeRunner.h"
#include "lesson/runner/practice/SkipStack.h"

namespace Inkleaf {

/// The base of components that play a task on the stage below them. It loads a runner, creates the activities of its
/// lesson modules and starts it, and shows the loading popup until then.
class TaskPlayer : public engine::Component, public ISkippable {
 public:
  SkippableType SkipType() const override { return SkippableType::Both; }

 protected:
  /// The popup appears after a short delay. The access point identifies the requester.
  void ShowLoadingPopup(const char* accessPoint);
  void CloseLoadingPopup();

  /// Loads a template and calls OnTemplateLoaded, possibly before it returns. Without a name it loads the template
  /// `usual`, which is shipped with the application.
  void LoadTemplate(const std::string& name, const char* usual);
  /// `loaded` is null if the template couldn't be loaded.
  virtual void OnTemplateLoaded(engine::SceneObject* loaded) = 0;

  /// Fills the runner, prepares it for the stage and starts it.
  void Begin(const std::vector<std::string>& modules, LessonModuleInjecter::Options options = {});
  virtual void StartRunner() = 0;

  /// Called if nothing can be played.
  virtual void GiveUp(const std::string& reason) = 0;
  /// Called if the user cancelled a download.
  virtual void OnCalledOff() = 0;

  engine::Ref<ZM::LK::Core::LessonUtils> utils;
  engine::Ref<PracticeRunner> runner;  // null until it is loaded

 private:
  void InitializeRunner();

  const char* loadingFor = nullptr;  // the popup's access point, while it is shown
};
ENGINE_DESCRIBE(TaskPlayer, (engine::Component), ())

}  // namespace Inkleaf
