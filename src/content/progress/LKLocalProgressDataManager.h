#pragma once

#include "content/progress/ProgressRecords.h"
#include "engine/base/Callback.h"

#include <filesystem>
#include <span>

namespace LK::Core {

struct CourseInfo;

/// The content of the file: one record for each exercise and each task, in the order in which they were first saved.
struct LKLocalProgressData {
  std::vector<LKCourseExerciseData> ExerciseDataList;  // voiceUrl is the path of a recording beside the file
  std::vector<LKCourseTaskData> TaskDataList;
  // The child to whom the results were offered first. Only this child can still get them.
  std::string accountId;
  std::int64_t kidId = 0;
};
ENGINE_DESCRIBE(LKLocalProgressData, (), (ExerciseDataList, TaskDataList, accountId, kidId))

/// Keeps the results of a child who plays before anybody has signed in.
struct LKLocalProgressDataManager {
  /// Reads the file. The other functions do so too, if necessary. A file that can't be read is renamed to "….broken1".
  static void Initialize();
  static void SaveData();
  /// Why results couldn't be saved since the last call, as an errno value; 0 if they are on the disk.
  static int TakeSaveError();
  static std::filesystem::path GetFilePath(std::string_view fileName);

  /// The result is on the disk when this returns. A repeated exercise keeps its best stars.
  static void SaveExerciseData(LKCourseExerciseData exerciseData, std::span<const std::uint8_t> recordingData = {});
  static void SaveTaskData(const LKCourseTaskData& taskData);

  static LKCourseProgressData GetCourseData(const std::string& courseId);
  static ResponseSemesterStarInfo GetSemesterStarInfo();

  /// Called at the start, when the course is loaded. Sends the results that wait for the signed-in child, without a
  /// notice.
  static void SendWaiting();
  /// Uploads all results for the child who has signed in, and deletes the file when everything has arrived. If the user
  /// gives up, this doesn't call back: the file is kept for that child, and the next guest gets a new one. If another
  /// child plays before the end, the upload queue takes over the remaining results.
  static void UploadLocalData(engine::Callback<bool> OnDataUploaded);
};

}  // namespace LK::Core
