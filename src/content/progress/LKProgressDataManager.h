#pragma once

#include "content/progress/LKDataUploadRequest.h"

#include <memory>

namespace LK::Core {

struct CourseInfo;

/// The events for the pages.
struct ProgressEvents {
  static ProgressEvents& Get();

  engine::Event<> onServerDataArrived;  // stars and location of the child are both there
  engine::Event<> onLocalDataUploaded;  // earlier downloads are out of date
  /// So they are for the child who plays: its results have arrived after a failed try, for which no page has waited.
  engine::Event<> onLateResultsArrived;
};

/// The way of a child's results: to the backend while somebody is signed in, else to the local file, and back.
struct LKProgressDataManager {
  /// The success, and the result.
  template <class T>
  using Answer = engine::Callback<bool, std::shared_ptr<T>>;

  /// Takes up the uploads that an earlier run has left; whoever needs the queue first does so too.
  static void Initialize();

  /// The result is on disk when this returns. For the last exercise of a task, the task's record is stored with it.
  static void UploadCourseExerciseData(const LKCourseExerciseData& exerciseData);
  /// A fuller record of an exercise that was handed in as it began: its task has ended with that one.
  static void AmendCourseExerciseData(const LKCourseExerciseData& exerciseData);
  /// With an MP3 recording.
  static std::shared_ptr<ExerciseDataUploadRequest> UploadVoiceExerciseData(const LKCourseExerciseData& exerciseData,
                                                                            std::vector<std::uint8_t> recordingData);
  static void UploadCourseTaskData(const LKCourseTaskData& taskData);
  /// For a result that its caller keeps on the disk until it has arrived: the queue makes no second copy.
  static void UploadSavedExerciseData(const LKCourseExerciseData& exerciseData,
                                      std::optional<LKCourseTaskData> finishedTask,
                                      std::vector<std::uint8_t> recordingData);
  /// From now on the queue keeps these on the disk, as the results of the child for whom they were handed in. False
  /// where some can't be written, so that their caller has to go on keeping them.
  [[nodiscard]] static bool TakeOverSavedData();

  /// Waits for all uploads behind the loading popup, and offers to repeat failed ones. False: the user goes on without.
  static void FinishUploads(const std::string& accessPoint, engine::Callback<bool> onEnded);
  // Those who wait here do so for the results of this run that belong to the current child.
  static void WaitForCurrentRequests(engine::Callback<int> onCompleteCallback);
  static void RetryFailedRequests(engine::Callback<int> onCompleteCallback);
  /// In this run nobody waits for them any more, nor is asked about them. They stay on the disk, and arrive once the
  /// backend takes them.
  static void StopWaitingForRequests();
  static std::vector<std::string> GetFailedRequestIDs();

  /// Once the results of the child who plays have arrived, or one has failed. It holds no new try up.
  static void AfterFirstTries(engine::Callback<> ask);
  /// Rises when the family, the child who plays, its profile or its results have changed. An answer about its progress
  /// counts only if it is still the same as when the question was sent.
  static int CountChanges();

  // For the child who plays, and requested AfterFirstTries. If the child or its results change before the answer is
  // there, the question is sent again. Whoever asks the same meanwhile gets the same answer.
  static void DownloadCourseData(const CourseInfo& courseInfo, Answer<LKCourseProgressData> callback);
  static void DownloadSemesterStarInfo(int semesterId, Answer<ResponseSemesterStarInfo> callback);
  static void DownloadReportData(const CourseInfo& courseInfo, Answer<LKReportData> callback);
  /// A guest has no place.
  static void DownloadCourseLocationData(const std::string& productId, Answer<CourseIdContainer> callback);
};

}  // namespace LK::Core
