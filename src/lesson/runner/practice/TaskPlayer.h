#pragma once

#include "lesson/runner/practice/LessonModuleInjecter.h"
#include "lesson/runner/practice/PracticeRunner.h"
#include "lesson/runner/practice/SkipStack.h"

namespace Inkleaf {

/// The base of what plays a task on the stage below it. It loads a runner, makes an activity of each lesson module in
/// it and starts it, and shows the loading popup meanwhile.
class TaskPlayer : public engine::Component, public ISkippable {
 public:
  SkippableType SkipType() const override { return SkippableType::Both; }

 protected:
  /// The access point names who waits.
  void ShowLoadingPopup(const char* accessPoint, double delay = 0);
  void CloseLoadingPopup();

  /// Calls OnTemplateLoaded, perhaps at once. Without a name the usual template is taken, which ships with the
  /// application.
  void LoadTemplate(const std::string& name, const char* usual);
  /// Null where it did not come.
  virtual void OnTemplateLoaded(engine::SceneObject* loaded) = 0;

  /// Fills the runner, prepares it for the stage and starts it.
  void Begin(const std::vector<std::string>& modules, LessonModuleInjecter::Options options = {});
  virtual void StartRunner() = 0;

  /// Nothing can be played.
  virtual void GiveUp(const std::string& reason) = 0;
  /// Somebody didn't want to wait for a download.
  virtual void OnCalledOff() = 0;

  engine::Ref<ZM::LK::Core::LessonUtils> utils;
  engine::Ref<PracticeRunner> runner;  // null until it is loaded

 private:
  void InitializeRunner();

  const char* loadingFor = nullptr;  // the popup's access point, while it is shown
};
ENGINE_DESCRIBE(TaskPlayer, (engine::Component), ())

}  // namespace Inkleaf
