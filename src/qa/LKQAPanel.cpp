#include "qa/LKQAPanel.h"

#include "common/log/LKLogger.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/assets/Template.h"
#include "engine/files/Preferences.h"
#include "engine/scene/Time.h"
#include "engine/ui/Button.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "lesson/runner/practice/PracticeManager.h"
#include "qa/SpeechTestPanel.h"
#include "video/lesson/VideoManager.h"

namespace Inkleaf {

using namespace ::LK::Core;
using engine::Time;

namespace {

void ToggleSpeed() {
  Time::SetScale(Time::Scale() == 1 ? 5 : 1);
  LKLogger::Log(fmt::format("QAPanel:改变游戏速度={}", Time::Scale()));
}

void StepFrameRate() {
  const int rate = Time::TargetRate();
  Time::SetTargetRate(rate < 30 || rate >= 120 ? 30 : rate < 60 ? 60 : 120);
}

void ClearPreferences() {
  LKLogger::Log("QAPanel:清除缓存");
  engine::Preferences::DeleteAll();
}

void OpenSpeechTest() {
  LKLogger::Log("QAPanel:语音测试");
  RuvoTest* panel = engine::World::Get().Find<RuvoTest>(engine::Include::Inactive);
  if (panel) {
    panel->Object().SetActive(true);
  } else {
    engine::Make("RuvoTest");
  }
}

}  // namespace

void LKQAPanel::OnCreated() {
  auto& testMode = ZM::Base::ZMBaseTestMode::Instance();
  testMode.OnTestModeToggled.Add(this, &LKQAPanel::Show);
  Show(testMode.IsEnabled());
}

void LKQAPanel::Show(bool isTestMode) {
  if (view) std::exchange(view, nullptr)->Destroy();
  if (!isTestMode) return;
  view = &engine::Make("LKQAPanel", &Object());
  moduleName = &view->NeedChild("ModuleName").Need<engine::Text>();
  speed = &view->NeedChild("Keys/Speed/Label").Need<engine::Text>();
  frameRate = &view->NeedChild("Keys/FrameRate/Label").Need<engine::Text>();

  const auto key = [this](const char* path, void (*action)(), bool leavesOpen = false) {
    view->NeedChild(path).Need<engine::Button>().onClick.Add(this, [this, action, leavesOpen] {
      Open(leavesOpen);
      if (action) action();
    });
  };
  key("Show", nullptr, true);
  key("Keys/Close", nullptr);
  key("Keys/Speed", ToggleSpeed);
  key("Keys/FrameRate", StepFrameRate, true);
  key("Keys/OneStar", [] { FinishTask(1); });
  key("Keys/ThreeStars", [] { FinishTask(3); });
  key("Keys/Clear", ClearPreferences);
  key("Keys/Speech", OpenSpeechTest);
}

void LKQAPanel::Open(bool open) {
  view->NeedChild("Show").SetActive(!open);
  view->NeedChild("Keys").SetActive(open);
}

void LKQAPanel::OnFrame() {
  if (!view) return;
  moduleName->SetText(SkipStack::Instance().currentLessonModuleName);
  speed->SetText(Time::Scale() == 1 ? "五倍速" : "正常速度");
  frameRate->SetText(fmt::format("当前帧率:{}", Time::TargetRate()));
}

void LKQAPanel::FinishTask(int stars) {
  if (!VideoManager::Instance() && !PracticeManager::Instance()) return;
  const CourseTaskInfo& task = *LKDataManager::Instance().currentCourseTaskInfo;
  for (int i = 0; i < task.quesiontNum; ++i) {
    LKCourseExerciseData result{
        .exerciseId = task.ExerciseId(i), .taskId = task.id, .courseId = task.parentCourseInfo->id};
    result.numOfStars = stars;
    result.totalTime = result.voiceTime = 10;
    result.interactiveTimes = 1;
    result.index = i;
    result.isLast = i + 1 == task.quesiontNum;
    LKProgressDataManager::UploadCourseExerciseData(result);
  }
  if (VideoManager* video = VideoManager::Instance()) video->GotoFinish();
  if (PracticeManager* practice = PracticeManager::Instance()) practice->GotoFinish();
  LKLogger::Log(fmt::format("QAPanel:{}星跳课", stars));
}

}  // namespace Inkleaf
