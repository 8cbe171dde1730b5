#pragma once

#include "content/progress/ProgressRecords.h"
#include "engine/base/Callback.h"

#include <filesystem>
#include <span>

namespace LK::Core {

struct CourseInfo;

/// What the file holds: a record for each exercise and each task, in the order in which they first came.
struct LKLocalProgressData {
  std::vector<LKCourseExerciseData> ExerciseDataList;  // voiceUrl is the path of a recording beside the file
  std::vector<LKCourseTaskData> TaskDataList;
  // The child to whom they were offered first. Only that one can still get them.
  std::string accountId;
  std::int64_t kidId = 0;
};
ENGINE_DESCRIBE(LKLocalProgressData, (), (ExerciseDataList, TaskDataList, accountId, kidId))

/// Keeps the results of a child who plays before anybody has signed in.
struct LKLocalProgressDataManager {
  /// Reads the file; whoever needs it first does so too. One that can't be read is set aside as "….broken1".
  static void Initialize();
  static void SaveData();
  /// Why results couldn't be saved since the last call, as an errno value; 0 where they are on the disk.
  static int TakeSaveError();
  static std::filesystem::path GetFilePath(std::string_view fileName);

  /// It is on the disk when this returns. The best stars of an exercise stay.
  static void SaveExerciseData(LKCourseExerciseData exerciseData, std::span<const std::uint8_t> recordingData = {});
  static void SaveTaskData(const LKCourseTaskData& taskData);

  static LKCourseProgressData GetCourseData(const std::string& courseId);
  static ResponseSemesterStarInfo GetSemesterStarInfo();

  /// At the start, once the course is there: what waits for the child who is signed in goes by itself, without a
  /// notice.
  static void SendWaiting();
  /// Gives it all to the child who has signed in, and deletes the file once everything has arrived. Where the user
  /// gives up, nobody is called: the file stays for that child, and the next guest begins another one. Where another
  /// child plays before the end, the upload queue takes over what hasn't arrived.
  static void UploadLocalData(engine::Callback<bool> OnDataUploaded);
};

}  // namespace LK::Core
