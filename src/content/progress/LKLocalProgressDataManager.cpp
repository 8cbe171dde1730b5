#include "content/progress/LKLocalProgressDataManager.h"

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "common/text/StrictRecord.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"

#include <algorithm>

using engine::Files;
using Inkleaf::LKLogger;
using ZM::Account::ZMAccount;
namespace fs = std::filesystem;

namespace LK::Core {
namespace {

struct ProgressFile : engine::Owner {
  const fs::path path = LKLocalProgressDataManager::GetFilePath("LocalProgressData");
  LKLocalProgressData data;
  bool inTheWay = false;  // a broken one that couldn't be moved
  int saveError = 0;
  bool isUploading = false;
  engine::Callback<bool> onUploaded;

  static ProgressFile& Get() { return engine::World::Get().Part<ProgressFile>(); }

  ProgressFile() {
    ZM::Account::ZMAccountManager::Instance().OnAccountDeleted.Add(this, [this](const auto& family) {
      if (data.accountId == family.id) Forget();
    });
    std::error_code none;
    if (!fs::exists(path, none)) return;
    const auto text = Files::ReadText(path);
    if (auto stored = text ? Inkleaf::ReadStrictly<LKLocalProgressData>(*text) : std::nullopt) {
      data = std::move(*stored);
      return;
    }
    LKLogger::LogError("Load local progress data fail! Exception: it is broken, and is set aside");
    SetAside();
  }

  void SetAside() {
    std::error_code error;
    fs::path aside;
    for (int number = 1; aside.empty() || fs::exists(aside, error); ++number) {
      aside = fmt::format("{}.broken{}", path.string(), number);
    }
    fs::rename(path, aside, error);
    inTheWay = static_cast<bool>(error);
  }

  void Save() {
    if (data.ExerciseDataList.empty() && data.TaskDataList.empty()) return;
    if (inTheWay) SetAside();
    Files::TakeWriteError();
    const bool saved = !inTheWay && Files::Write(path, engine::WriteRecord(data));
    saveError = saved ? 0 : std::max(Files::TakeWriteError(), 1);
    if (!saved) LKLogger::LogError("Save local progress data fail! Exception: the file can't be written");
  }

  void Forget() {
    for (const LKCourseExerciseData& exercise : data.ExerciseDataList) {
      if (!exercise.voiceUrl.empty()) Files::Delete(exercise.voiceUrl);
    }
    Files::Delete(path);
    data = {};
  }

  void OnUploadsEnded(bool allSent, const ZMAccount::Kid& kid) {
    isUploading = false;
    // Some may have arrived already, so all of them stay that child's, even if another one plays by now.
    if (kid != ZMAccount::ActiveKid()) {
      LKProgressDataManager::TakeOverSavedData();
    } else if (!allSent) {
      return;
    }
    Files::Delete(path);
    data = {};
    onUploaded(true);
    ProgressEvents::Get().onLocalDataUploaded();
  }
};

LKCourseTaskProgressData ProgressOf(const LKCourseTaskData& task, const std::vector<LKCourseExerciseData>& exercises) {
  LKCourseTaskProgressData progress{.taskId = task.taskId, .isLast = task.isLast};
  for (const LKCourseExerciseData& exercise : exercises) {
    if (exercise.taskId != task.taskId) continue;
    progress.exerciseProgresses.push_back({.exerciseId = exercise.exerciseId,
                                           .numOfStars = exercise.numOfStars,
                                           .voiceUrl = exercise.voiceUrl,
                                           .isLast = exercise.isLast});
    progress.numOfStars += exercise.numOfStars;
    progress.totalTime += exercise.totalTime;
    progress.voiceTime += exercise.voiceTime;
  }
  return progress;
}

}  // namespace

void LKLocalProgressDataManager::Initialize() { ProgressFile::Get(); }
void LKLocalProgressDataManager::SaveData() { ProgressFile::Get().Save(); }
int LKLocalProgressDataManager::TakeSaveError() { return std::exchange(ProgressFile::Get().saveError, 0); }

fs::path LKLocalProgressDataManager::GetFilePath(std::string_view fileName) {
  return Files::Inside(Files::DataFolder(), fileName).value_or(fs::path());
}

void LKLocalProgressDataManager::SaveExerciseData(LKCourseExerciseData exerciseData,
                                                  std::span<const std::uint8_t> recordingData) {
  if (!recordingData.empty()) {
    exerciseData.voiceUrl = GetFilePath(exerciseData.exerciseId + ".mp3").string();
    if (!Files::Write(exerciseData.voiceUrl, recordingData)) {
      LKLogger::LogError("Save file failed! Exception: the recording can't be written");
    }
  }
  std::vector<LKCourseExerciseData>& exercises = ProgressFile::Get().data.ExerciseDataList;
  const auto stored = std::ranges::find(exercises, exerciseData.exerciseId, &LKCourseExerciseData::exerciseId);
  if (stored == exercises.end()) {
    exercises.push_back(exerciseData);
  } else {
    const int stars = std::max(exerciseData.numOfStars, stored->numOfStars);
    if (exerciseData.totalTime > 0) *stored = exerciseData;  // else it has only begun again
    stored->numOfStars = stars;
  }
  SaveTaskData(LKCourseTaskData::Of(exerciseData));
}

void LKLocalProgressDataManager::SaveTaskData(const LKCourseTaskData& taskData) {
  if (taskData.isLast) Inkleaf::LKAnalytics::ActionLessonEnd(taskData.courseId, "LessonSchedulePage");
  std::vector<LKCourseTaskData>& tasks = ProgressFile::Get().data.TaskDataList;
  const auto stored = std::ranges::find(tasks, taskData.taskId, &LKCourseTaskData::taskId);
  if (stored == tasks.end()) {
    tasks.push_back(taskData);
  } else if (!taskData.latestExerciseId.empty()) {
    *stored = taskData;
  }
  LKDataManager::Instance().currentCourseTaskFinished = true;
  SaveData();
}

LKCourseProgressData LKLocalProgressDataManager::GetCourseData(const std::string& courseId) {
  const LKLocalProgressData& data = ProgressFile::Get().data;
  LKCourseProgressData course{.courseId = courseId};
  for (const LKCourseTaskData& task : data.TaskDataList) {
    if (task.courseId != courseId) continue;
    course.numOfStars += course.taskProgresses.emplace_back(ProgressOf(task, data.ExerciseDataList)).numOfStars;
  }
  return course;
}

ResponseSemesterStarInfo LKLocalProgressDataManager::GetSemesterStarInfo() {
  ResponseSemesterStarInfo all;
  for (const CourseInfo* course : LKDataManager::Instance().AllCourseInfo()) {
    const LKCourseProgressData progress = GetCourseData(course->id);
    const bool finished =
        std::ranges::any_of(progress.taskProgresses, [](const auto& task) { return task.isLast && task.IsFinished(); });
    all.courseStarInfoList.push_back({.courseId = course->id, .numOfStars = progress.numOfStars, .finished = finished});
  }
  return all;
}

void LKLocalProgressDataManager::UploadLocalData(engine::Callback<bool> OnDataUploaded) {
  ProgressFile& file = ProgressFile::Get();
  if (file.data.ExerciseDataList.empty()) return OnDataUploaded(true);
  if (!ZM::Account::ZMAccountManager::Instance().IsUserLoggedIn()) return OnDataUploaded(false);
  const ZMAccount::Kid kid = ZMAccount::ActiveKid();
  if (file.data.accountId.empty()) {
    file.data.accountId = kid.accountId;
    file.data.kidId = kid.id;
    file.Save();
  } else if (kid != ZMAccount::Kid{file.data.accountId, file.data.kidId}) {
    return OnDataUploaded(true);  // they are another child's
  }
  file.onUploaded = std::move(OnDataUploaded);
  if (std::exchange(file.isUploading, true)) return;

  for (LKCourseExerciseData exercise : file.data.ExerciseDataList) {  // copies: the stored ones keep their recordings
    auto recording = Files::ReadBytes(std::exchange(exercise.voiceUrl, {}));
    LKProgressDataManager::UploadSavedExerciseData(exercise,
                                                   std::move(recording).value_or(std::vector<std::uint8_t>()));
  }
  LKProgressDataManager::FinishUploads("LKLocalProgressDataManager",
                                       Bind(&file, [&file, kid](bool allSent) { file.OnUploadsEnded(allSent, kid); }));
}

}  // namespace LK::Core
