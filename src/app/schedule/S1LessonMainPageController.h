#pragma once

#include "app/navigation/LKMainPageController.h"
#include "app/tasks/TaskRoad.h"
#include "engine/routine/Routine.h"

namespace Inkleaf {

class S1LessonMainPageView;

/// The start page: keeps its lanterns up to date with the child's progress, and leads it to the day to go on with.
/// What a tap on a lantern sets off is the TaskRoad. All that is static does nothing before the page is set up.
class S1LessonMainPageController : public LKMainPageController, public TaskRoad {
 public:
  std::string MainPageViewType() const override { return "S1LessonMainPageView"; }

  /// Fetches the stars and the day to go on with, each second anew until they come.
  static void UpdateUserProgress();
  static void OnServerDataArrived(const std::string& eventType);
  /// From now on this day is the one to go on with, whatever the backend says, until another child plays.
  static void RefreshCourseLocationByWechatLaunchAppData(const std::string& courseId) {
    PinLocation(courseId, "WeChatCourseLocation");
  }
  static void TestLocation(const std::string& courseId) { PinLocation(courseId, "TestLocation"); }

 private:
  static void PinLocation(const std::string& courseId, const std::string& eventType);
  S1LessonMainPageView& View() const;

  void Setup() override;
  void HandleOnStart() override;
  void HandleOnStop() override;

  bool IsSeen() const;
  void DownloadProgress();
  void OnKidProgressDataArrived(bool successed);
  void CheckServerLessonLocation();

  void ForgetChild();
  void OnActiveKidChanged();
  void OnUserLoginStateChanged(bool logined);

  bool isShown = false;
  bool isOfFamily = false;  // the child, and not a guest
  bool hasBegun = false;    // with a child's progress
  bool hasEnterMyCenter = false;
  engine::RoutineHandle retry;
  std::string pinnedCourseId;
  engine::Ref<::LK::Core::CourseInfo> lastLessonLocation;
};

}  // namespace Inkleaf
