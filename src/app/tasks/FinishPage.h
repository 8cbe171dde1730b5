#pragma once

#include "app/tasks/TaskConfigure.h"
#include "engine/ui/Button.h"
#include "lesson/loading/BaseScene.h"
#include "lesson/stage/hosts/LessonAnimalHolder.h"

namespace Inkleaf {

/// The page between two tasks: Fenno walks from one to the next. The next task starts by itself, unless the child
/// chooses to repeat the last one.
class FinishPage : public ZM::LK::Core::BaseScene {
 public:
  static constexpr auto kArrivalSound = "诶_环节切换FENNO语音";

  float countDown = 2;
  engine::Ref<engine::Image> countDownRing;
  engine::Ref<ZM::LK::Core::LessonAnimalHolder> fennoHolder;
  engine::Ref<TaskConfigure> previousTask, nextTask;
  engine::Ref<engine::Button> retryButton, nextButton;

  // Only one of them is raised, once.
  engine::Event<> OnGoToNextPressed, OnRetryPressed;

  void InitTasksStatus(::LK::Core::CourseTaskInfo& previousTaskInfo, ::LK::Core::CourseTaskInfo& nextTaskInfo);
  void GotoNext() { Choose(OnGoToNextPressed); }
  void TryAgain() { Choose(OnRetryPressed); }

  void DoInitialize() override;
  void DoStart() override;

 private:
  void OpenChoice(bool open);
  void Choose(const engine::Event<>& choice);

  bool isChoosing = false;
};
ENGINE_DESCRIBE(FinishPage, (engine::Component),
                (countDown, countDownRing, fennoHolder, previousTask, nextTask, retryButton, nextButton, GotoNext,
                 TryAgain))

}  // namespace Inkleaf
