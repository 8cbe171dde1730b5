#pragma once

#include "app/navigation/LKMainPageOverlay.h"

namespace Inkleaf {

// The overlays that TaskRoad opens. Each connects the component that does the work with TaskRoad.

class FinishPage;
class OpeningManager;
class PracticeManager;
class ReportPage;
class TasksPage;

class TasksMainPageOverlay : public LKMainPageOverlay {
 public:
  engine::Ref<TasksPage> tasksPage;

  void OnOpen() override;
  void OnClose() override;
  void OnBackButtonPressed();
};
ENGINE_DESCRIBE(TasksMainPageOverlay, (LKMainPageOverlay), (tasksPage, OnBackButtonPressed))

class OpeningMainPageOverlay : public LKMainPageOverlay {
 public:
  engine::Ref<OpeningManager> openingManager;

  void OnOpen() override;
};
ENGINE_DESCRIBE(OpeningMainPageOverlay, (LKMainPageOverlay), (openingManager))

class PracticeMainPageOverlay : public LKMainPageOverlay {
 public:
  engine::Ref<PracticeManager> practiceManager;

  int FrameRate() const override { return 60; }
  void OnOpen() override;
  void OnBackButtonPressed();
};
ENGINE_DESCRIBE(PracticeMainPageOverlay, (LKMainPageOverlay), (practiceManager, OnBackButtonPressed))

class FinishMainPageOverlay : public LKMainPageOverlay {
 public:
  engine::Ref<FinishPage> finishPage;

  void OnOpen() override;
  void OnClose() override;
};
ENGINE_DESCRIBE(FinishMainPageOverlay, (LKMainPageOverlay), (finishPage))

class ReportMainPageOverlay : public LKMainPageOverlay {
 public:
  engine::Ref<ReportPage> reportPage;

  void OnOpen() override;
  void OnBackButtonPressed();
};
ENGINE_DESCRIBE(ReportMainPageOverlay, (LKMainPageOverlay), (reportPage, OnBackButtonPressed))

}  // namespace Inkleaf
