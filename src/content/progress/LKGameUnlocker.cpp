#include "content/progress/LKGameUnlocker.h"

#include "common/log/LKLogger.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/scene/World.h"

#include <algorithm>

using ZM::Account::ZMAccountManager;

namespace LK::Core {
namespace {

int KidAge() { return ZMAccountManager::Instance().CurrentKidProfileData().age; }

struct KidProgress : engine::Owner {
  std::vector<ResponseCourseStarInfo> stars;
  bool hasStars = false;
  std::string targetCourseId;

  // The callback of the running download.
  engine::Callback<bool> onArrived;
  std::optional<bool> starsCame, placeCame;

  static KidProgress& Get() { return engine::World::Get().Part<KidProgress>(); }

  void OnStars(bool success, const std::shared_ptr<ResponseSemesterStarInfo>& info) {
    if (success) {
      stars = info->courseStarInfoList;
      AddLastDay();
      std::ranges::stable_sort(stars, {}, &ResponseCourseStarInfo::courseId);
      hasStars = true;
    }
    starsCame = success;
    TellIfComplete();
  }

  /// Results of the day that was played last may still wait for the backend.
  void AddLastDay() {
    const auto& played = LKDataManager::Instance().currentCourseProgressData;
    if (!played || played->taskProgresses.empty()) return;
    auto known = std::ranges::find(stars, played->courseId, &ResponseCourseStarInfo::courseId);
    if (known == stars.end()) known = stars.insert(known, {.courseId = played->courseId});
    known->numOfStars = std::max(known->numOfStars, played->numOfStars);
    known->finished = known->finished || played->IsFinished();
  }

  void OnPlace(bool success, const std::shared_ptr<CourseIdContainer>& place) {
    if (success) targetCourseId = place->courseId;
    placeCame = success;
    TellIfComplete();
  }

  void TellIfComplete() {
    if (!starsCame || !placeCame) return;
    const bool hasNews = *starsCame || *placeCame, isComplete = *starsCame && *placeCame;
    starsCame = placeCame = std::nullopt;
    const auto callback = std::exchange(onArrived, nullptr);
    if (hasNews) ProgressEvents::Get().onServerDataArrived();
    callback(isComplete);
  }

  const ResponseCourseStarInfo* Find(const std::string& courseId) const {
    const auto found = std::ranges::lower_bound(stars, courseId, {}, &ResponseCourseStarInfo::courseId);
    return found != stars.end() && found->courseId == courseId ? &*found : nullptr;
  }
  bool IsFinished(const std::string& courseId) const {
    const ResponseCourseStarInfo* info = Find(courseId);
    if (info && info->finished) return true;
    const auto& played = LKDataManager::Instance().currentCourseProgressData;  // maybe a moment ago
    return hasStars && played && played->courseId == courseId && played->IsFinished();
  }
};

}  // namespace

void LKGameUnlocker::UpdateKidProgressData(engine::Callback<bool> callback) {
  Inkleaf::LKLogger::Log("UpdateKidProgressData");
  KidProgress& progress = KidProgress::Get();
  progress.onArrived = std::move(callback);
  progress.starsCame = progress.placeCame = std::nullopt;
  LKProgressDataManager::DownloadSemesterStarInfo(1, Bind(&progress, &KidProgress::OnStars));
  LKProgressDataManager::DownloadCourseLocationData("", Bind(&progress, &KidProgress::OnPlace));
}

bool LKGameUnlocker::HasProgressData() { return KidProgress::Get().hasStars; }

void LKGameUnlocker::ClearCachedProgressData() {
  KidProgress& progress = KidProgress::Get();
  progress.stars.clear();
  progress.hasStars = false;
  progress.targetCourseId.clear();
}

const std::vector<ResponseCourseStarInfo>& LKGameUnlocker::CourseStarInfoList() { return KidProgress::Get().stars; }
const std::string& LKGameUnlocker::TargetCourseId() { return KidProgress::Get().targetCourseId; }
void LKGameUnlocker::SetTargetCourseId(std::string courseId) {
  KidProgress::Get().targetCourseId = std::move(courseId);
}

CourseInfo* LKGameUnlocker::GetCourseInfoById(std::string_view courseId) {
  return LKDataManager::Instance().FindCourse(courseId);
}

bool LKGameUnlocker::IsCourseFinished(const CourseInfo& courseInfo) {
  const KidProgress& progress = KidProgress::Get();
  if (progress.IsFinished(courseInfo.id)) return true;
  constexpr std::string_view kTrialWeek = "S01W20";  // the backend may know it as week 0
  return courseInfo.id.starts_with(kTrialWeek) &&
         progress.IsFinished("S01W00" + courseInfo.id.substr(kTrialWeek.size()));
}

bool LKGameUnlocker::IsCourseTaskFinished(const CourseTaskInfo& courseTaskInfo) {
  const auto& course = LKDataManager::Instance().currentCourseProgressData;
  if (!course || course->courseId != courseTaskInfo.parentCourseInfo->id) return false;
  const LKCourseTaskProgressData* task = course->FindTask(courseTaskInfo.id);
  return task && task->IsFinished();
}

int LKGameUnlocker::GetCourseStar(const CourseInfo& courseInfo) {
  const ResponseCourseStarInfo* info = KidProgress::Get().Find(courseInfo.id);
  return info ? info->numOfStars : -1;
}

std::string LKGameUnlocker::GetLatestFinishedCourseID() {
  return CourseStarInfoList().empty() ? "null" : CourseStarInfoList().back().courseId;
}

const WeekInfo* LKGameUnlocker::LatestWeek() {
  const CourseInfo* next = GetCourseInfoById(TargetCourseId());  // null for a guest
  const WeekInfo* latest = nullptr;
  for (const WeekInfo* week : LKDataManager::Instance().AllWeekInfo()) {
    const bool isElsewhere = next && week->parentSemesterInfo != next->parentWeekInfo->parentSemesterInfo;
    if (!isElsewhere && std::ranges::any_of(week->courseList, IsCourseFinished)) latest = week;
  }
  return latest;
}

bool LKGameUnlocker::IsLatestWeekFinised() {
  const WeekInfo* week = LatestWeek();
  return week && IsWeekFinished(*week);
}

bool LKGameUnlocker::IsLatestWeeksCourseFinished(int courseIndex) {
  const WeekInfo* week = LatestWeek();
  if (!week || IsWeekFinished(*week)) return week;
  const auto index = static_cast<std::size_t>(std::clamp(courseIndex, 0, 4));
  return index < week->courseList.size() && IsCourseFinished(week->courseList[index]);
}

bool LKGameUnlocker::IsSemesterFinished() {
  const WeekInfo* week = LatestWeek();
  return week && week == &week->parentSemesterInfo->weekList.back() && IsWeekFinished(*week);
}

Inkleaf::LKGlobalHelper::AgeLevel LKGameUnlocker::GetAgeLevel() {
  using enum Inkleaf::LKGlobalHelper::AgeLevel;
  return KidAge() < 5 ? L3 : L5;
}

}  // namespace LK::Core
