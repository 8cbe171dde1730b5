#include "account/family/ZMAccountManager.h"
#include "content/ContentWorld.h"
#include "content/catalogue/LKCustomGameData.h"
#include "engine/assets/Template.h"
#include "engine/run/WallClock.h"
#include "support/LogLines.h"

#include <gmock/gmock.h>

namespace LK::Core {
namespace {

using CatalogueTest = ContentWorld;

TEST_F(CatalogueTest, TheWrittenCourseIsAsThePagesNeedIt) {
  LogLines log;
  LKDataManager& data = LoadCatalogue();
  EXPECT_THAT(log.Take(), testing::IsEmpty());
  ASSERT_EQ(data.semesterList.size(), 5u);
  for (const WeekInfo* week : data.AllWeekInfo()) EXPECT_EQ(week->courseList.size(), 5u) << week->id;
  for (const CourseInfo* course : data.AllCourseInfo()) {
    for (const CourseTaskInfo& task : course->courseTaskList) {
      EXPECT_EQ(data.FindTask(task.id), &task);
      EXPECT_EQ(task.IsReport(), task.asDailyReport() != nullptr) << task.id;
      EXPECT_TRUE(data.GetTaskIconData(task.taskName)) << task.id;
    }
  }
  EXPECT_EQ(data.GetSemesterByAgeLevel().id, "L03");
  ZM::Account::ZMAccountManager::Instance().LogIn({.id = "lin", .kidProfileDatas = {{.id = 1, .age = 5}}}, "token");
  EXPECT_EQ(data.GetSemesterByAgeLevel().id, "S01");
}

TEST_F(CatalogueTest, PlacesGiveIdsAndNeighboursAlsoToWhatIsRepeated) {
  LogLines log;
  engine::Template::Parse(R"({ "LKDataManager": { "semesterList": [
    { "id": "S01", "weekList": [ { "id": "S01W20", "name": "S01W00", "sameAs": "L03W00" } ] },
    { "id": "L03", "weekList": [
      { "id": "L03W00", "courseList": [
        { "courseTaskList": [ { "quesiontNum": 4 }, { "quesiontNum": 3, "uploadDataNumber": 4 }, { "weeklyReport": {} } ] },
        { "sameAs": "L03W00C1" } ] },
      { "id": "L03W01", "index": 1, "courseList": [ { "sameAs": "L03W00C9" } ] },
      { "id": "L03W02", "index": 2, "sameAs": "L03W09" } ] } ] } })",
                          "catalogue")
      ->Make();
  EXPECT_THAT(log.Take(), testing::Contains(testing::HasSubstr("L03W00C9")));
  LKDataManager& data = LKDataManager::Instance();

  const CourseTaskInfo& task = *data.FindTask("S01W20C2T02");
  EXPECT_TRUE(task.IsLastTask() && task.uploadData() && !task.LastTask()->uploadData());
  EXPECT_EQ(task.LastTask()->uploadDataNumber, 4);
  EXPECT_TRUE(task.NextTask()->IsReport());
  EXPECT_FALSE(task.NextTask()->NextTask());
  EXPECT_EQ(task.parentCourseInfo->name, "S01W00C2");
  LKCustomGameData films{.videos = {{.videoUrl = "written", .taskId = "L03W00C1T02"}}};
  EXPECT_EQ(films.GetVideoData(task)->videoUrl, "written");
  films.videos.push_back({.videoUrl = "own", .taskId = task.id});
  EXPECT_EQ(films.GetVideoData(task)->videoUrl, "own");
  EXPECT_EQ(task.parentCourseInfo->medalStars(), 16);

  const WeekInfo& second = *task.parentCourseInfo->parentWeekInfo->NextWeekInfo();
  EXPECT_EQ(second.id, "L03W00");
  EXPECT_FALSE(second.NextWeekInfo()->NextWeekInfo());
  EXPECT_FALSE(second.courseList[0].LastCourseInfo());
  EXPECT_EQ(data.FindCourse("L03W01C1")->LastCourseInfo()->id, "L03W00C2");
  EXPECT_TRUE(data.FindTask("L03W01C1T01")->IsReport()) << "the pages open each day";
  EXPECT_FALSE(data.FindCourse("L03W02C1"));
  for (const char* id : {"", "L03W00", "L03W00C0", "L03W00C3", "L03W00C1T01"}) EXPECT_FALSE(data.FindCourse(id)) << id;
}

TEST_F(CatalogueTest, ATaskAddedBeforeOthersLeavesThemTheirIds) {
  engine::Template::Parse(
      R"({ "LKDataManager": { "semesterList": [ { "id": "L03", "weekList": [ { "id": "L03W00", "courseList": [
    { "courseTaskList": [ { "taskName": "listen" }, { "taskName": "play", "number": 3 }, { "taskName": "report" } ] },
    { "sameAs": "L03W00C1" } ] } ] } ] } })",
      "catalogue")
      ->Make();
  for (const CourseInfo* day : LKDataManager::Instance().AllCourseInfo()) {
    const auto idAt = [&](int place) { return day->courseTaskList.at(place).id; };
    EXPECT_EQ(std::tuple(idAt(0), idAt(1), idAt(2)), std::tuple(day->id + "T01", day->id + "T03", day->id + "T02"));
  }
}

TEST_F(CatalogueTest, AnExerciseKeepsItsBestStars) {
  LKDataManager& data = LoadCatalogue();
  data.MoveTo(*data.FindTask("S01W20C1T03"));
  EXPECT_EQ(data.GetCourseExerciseStar(2), 0);
  data.currentCourseProgressData = std::make_shared<LKCourseProgressData>();
  data.currentCourseProgressData->taskProgresses = {
      {.taskId = "S01W20C1T03", .exerciseProgresses = {{.exerciseId = "S01W20C1T03E02", .numOfStars = 2}}}};
  data.CacheCourseExerciseStar(2, 3);
  data.CacheCourseExerciseStar(2, 1);
  EXPECT_EQ(data.GetCourseExerciseStar(2), 3);
  data.ClearCourseExerciseStarCache();
  EXPECT_EQ(data.GetCourseExerciseStar(2), 2);
}

TEST_F(CatalogueTest, EachDayHasOneFirstLogin) {
  engine::WallClock::Set(std::chrono::system_clock::from_time_t(1'800'000'000));
  EXPECT_TRUE(LKDataManager::IsFirstLoginToday());
  EXPECT_FALSE(LKDataManager::IsFirstLoginToday());
  engine::WallClock::Set(engine::WallClock::Now() + std::chrono::hours(24));
  EXPECT_TRUE(LKDataManager::IsFirstLoginToday());
}

}  // namespace
}  // namespace LK::Core
