#pragma once

#include "app/navigation/LKMainPageController.h"
#include "app/tasks/FollowsChild.h"
#include "app/tasks/TaskRoad.h"
#include "engine/routine/Routine.h"

namespace Inkleaf {

class S1LessonMainPageView;

/// The start page: shows the child's progress on the lanterns, and scrolls to the day with which the child continues.
/// TaskRoad handles taps on lanterns. The static functions do nothing before the page is set up.
class S1LessonMainPageController : public LKMainPageController, public TaskRoad, private FollowsChild {
 public:
  std::string MainPageViewType() const override { return "S1LessonMainPageView"; }

  /// Downloads the stars and the child's current day. Retries each second until that succeeds.
  static void UpdateUserProgress();
  static void OnServerDataArrived(const std::string& eventType);
  /// Makes this the current day, and ignores the backend's until another child plays.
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

  void ForgetChild() override;
  void RefreshChild() override { UpdateUserProgress(); }

  bool isShown = false;
  bool isOfFamily = false;  // false for a guest
  bool hasBegun = false;    // the first progress was shown
  bool hasEnterMyCenter = false;
  engine::RoutineHandle retry;
  std::string pinnedCourseId;
  engine::Ref<::LK::Core::CourseInfo> lastLessonLocation;
};

}  // namespace Inkleaf
