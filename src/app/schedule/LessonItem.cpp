#include "app/schedule/LessonItem.h"

#include "account/family/ZMAccountManager.h"
#include "app/navigation/LKNavigationController.h"
#include "app/tasks/TaskRoad.h"
#include "content/progress/LKGameUnlocker.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"

#include <fmt/format.h>

#include <numbers>

namespace Inkleaf {

using namespace ::LK::Core;

namespace {

constexpr glm::vec3 kSelectedScale{1.125f, 1.125f, 1};
// the angle to each side, and the time from one side to the other
constexpr double kSwingDegrees = 1.5, kSwingSeconds = 1.2;
constexpr glm::vec2 kNextLower{196, -168}, kNextHigher{196, 168};  // from a lantern to the next

bool IsAfter(const CourseInfo& day, const CourseInfo& other) {
  return std::pair(day.parentWeekInfo->index, day.index) > std::pair(other.parentWeekInfo->index, other.index);
}

/// Returns whether a hand points at this day: it is the first day of a guest.
bool IsPointedAt(const CourseInfo& day) {
  const int semester = day.parentWeekInfo->parentSemesterInfo->index;
  return day.index == 0 && day.parentWeekInfo->index == 0 && (semester == 0 || semester == 3) &&
         !ZM::Account::ZMAccountManager::Instance().IsUserLoggedIn() && !LKGameUnlocker::IsCourseFinished(day);
}

}  // namespace

void LessonItem::SetStaticData(CourseInfo& course) {
  courseInfo = &course;
  Object().SetName(course.courseName);
  dayText->SetText(fmt::format("第{}天", course.index + 1));
  lessonNameText->text = course.courseName;
  lessonIcon->Show(course.circleIconPath, false);
}

void LessonItem::RefreshDynamicData(const CourseInfo* today, bool celebrate) {
  const int stars = std::max(LKGameUnlocker::GetCourseStar(*courseInfo), 0);
  const bool isToday = courseInfo == today, sleeps = stars == 0 && today && IsAfter(*courseInfo, *today);
  const bool wakesUp = celebrate && isToday && IsRunning() && asleep->Object().IsActive();
  medalIcon->Show(stars, courseInfo->TotalStarNum(), celebrate);
  newTag->SetActive(stars == 0 && !sleeps);
  handIcon->SetActive(IsPointedAt(*courseInfo));
  calling->SetActive(isToday);
  GetTransform().SetLocalScale(isToday ? kSelectedScale : glm::vec3(1));
  if (isToday && beginning.IsRunning()) return;  // the same news came twice
  beginning.Stop();
  lantern->SetActive(!sleeps);
  asleep->Object().SetActive(sleeps || wakesUp);
  asleep->alpha = 1;
  engine::Tween::KillAll(fenno->Object());
  const bool isHigh = courseInfo->index % 2 == 0;
  const bool isLast = courseInfo == &courseInfo->parentWeekInfo->parentSemesterInfo->weekList.back().finalCourseInfo();
  fenno->SetOffset(isLast ? fennoAtSign : isHigh ? fennoBelow : fennoBeside);
  if (wakesUp) beginning = Start(Begin(isHigh ? fennoBeside - kNextHigher : fennoBelow - kNextLower));
}

/// Fenno comes along from the day before, and wakes the lantern.
engine::Routine LessonItem::Begin(glm::vec2 from) {
  const glm::vec2 place = fenno->Offset();
  auto& figure = fenno->Object().NeedBelow<engine::Animator>();
  fenno->SetOffset(from);
  co_await engine::Seconds(0.7);  // the medal comes first
  figure.Play("Walk");
  co_await engine::Tween::MoveOffset(fenno->Object(), place, 1.2).Ease(engine::Ease::Linear);
  figure.Play("Happy");
  co_await engine::Tween::Fade(*asleep, 0, 0.4);
  asleep->Object().SetActive(false);
}

void LessonItem::OnButtonClick() {
  if (!asleep->Object().IsActive()) return TaskRoad::OnCourseInfoClick(*courseInfo);
  if (!waking.IsRunning()) waking = Start(WakeUp());
}

engine::Routine LessonItem::WakeUp() {
  lantern->SetActive(true);
  co_await engine::Tween::Fade(*asleep, 0, 0.3);
  asleep->Object().SetActive(false);
  const auto pages = LKNavigationController::Instance();
  if (pages && pages->HasLoadedOverlay()) co_return;  // another day was opened meanwhile, and this page still fades
  TaskRoad::OnCourseInfoClick(*courseInfo);
}

void LessonItem::OnFrame() {
  if (!courseInfo) return;
  // a shifted phase for each day, as if a breeze passed
  const double phase = engine::Time::Now() / kSwingSeconds * std::numbers::pi - courseInfo->index;
  hanging->transform.SetLocalAngles({0, 0, kSwingDegrees * std::sin(phase)});
}

}  // namespace Inkleaf
