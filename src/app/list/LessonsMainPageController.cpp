#include "app/list/LessonsMainPageController.h"

#include "analytics/LKAnalytics.h"
#include "app/list/LessonsMainPageView.h"
#include "app/navigation/LKNavigationController.h"
#include "app/tasks/ProgressNotice.h"
#include "app/tasks/TaskRoad.h"
#include "sound/GeneralUISoundPlayer.h"

namespace Inkleaf {
namespace {

constexpr auto kFrom = "LessonsManager";

}  // namespace

LessonsMainPageView& LessonsMainPageController::View() const {
  return static_cast<LessonsMainPageView&>(MainPageView());
}

void LessonsMainPageController::Setup() {
  NavigationMenuStandaloneButtonsTypes = {"LKReferralStandaloneButton", "LKWeChatStandaloneButton",
                                          "LKFAQStandaloneButton"};
  View().lessonsManager->OnLessonButtonPressed.Add(this,
                                                   &LessonsMainPageController::LessonManagerOnLessonButtonPressed);
  TaskRoad::OnTaskPageClosed().Add(this, [this] { View().lessonsManager->RefreshLessonsPage(false); });
  TaskRoad::OnReportTapped().Add(this, LKAnalytics::LogClickLearningReport);
}

void LessonsMainPageController::HandleOnStart() {
  if (!std::exchange(hasMenu, true)) BuildMenu();  // not in Setup, which runs before all pages are created
  menu.UpdateStateStandaloneButtons(*this);
}

void LessonsMainPageController::BuildMenu() {
  const auto navigation = LKNavigationController::Instance();
  menu.Initialize(navigation->Config(), View().Object().GetBelow<LKNavigationMenuView>());
  menu.UpdateStateNavigationMenuButtons(*this);
  menu.OnMenuButtonPressed.Add(this, [navigation](const std::string& id) {
    for (const auto& page : navigation->Config().MainPageControllers) {
      if (LKNavigationMenuViewController::IdOf(*page) == id) return navigation->ChangeMainPage(*page);
    }
  });
}

void LessonsMainPageController::HandleOnStop() { ProgressNotice::Close(); }

void LessonsMainPageController::LessonManagerOnLessonButtonPressed(::LK::Core::CourseInfo& courseInfo) {
  GeneralUISoundPlayer::Instance().PlayUISound("LK_SFX_Click01", true);
  TaskRoad::EnterTaskPageForCourse(courseInfo);
  LKAnalytics::ActionLessonStart(courseInfo.id, kFrom);
  LKAnalytics::EnterTaskListPage(courseInfo.id, kFrom);
}

}  // namespace Inkleaf
