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
  /// Results of the current child arrived after an earlier upload had failed. Earlier downloads are out of date.
  engine::Event<> onLateResultsArrived;
};

/// Uploads a child's results while somebody is signed in, and otherwise saves them in the local file. Also downloads
/// the progress.
struct LKProgressDataManager {
  /// The success, and the result.
  template <class T>
  using Answer = engine::Callback<bool, std::shared_ptr<T>>;

  /// Restores the unfinished uploads of an earlier run. The other functions do so too, if necessary.
  static void Initialize();

  /// The result is on disk when this returns. For the last exercise of a task, the task's record is stored with it.
  static void UploadCourseExerciseData(const LKCourseExerciseData& exerciseData);
  /// Replaces the record of an exercise that was already uploaded when the exercise began. The first record has
  /// finished the task, so this one doesn't.
  static void AmendCourseExerciseData(const LKCourseExerciseData& exerciseData);
  /// The same with an MP3 recording.
  static std::shared_ptr<ExerciseDataUploadRequest> UploadVoiceExerciseData(const LKCourseExerciseData& exerciseData,
                                                                            std::vector<std::uint8_t> recordingData);
  static void UploadCourseTaskData(const LKCourseTaskData& taskData);
  /// For a result that the caller keeps on the disk until it has arrived. The queue stores no second copy.
  static void UploadSavedExerciseData(const LKCourseExerciseData& exerciseData,
                                      std::optional<LKCourseTaskData> finishedTask,
                                      std::vector<std::uint8_t> recordingData);
  /// From now on the queue itself keeps the results of UploadSavedExerciseData on the disk, for the child to whom they
  /// belong. Returns false if some can't be written; the caller must then keep them.
  [[nodiscard]] static bool TakeOverSavedData();

  /// Waits for all uploads behind the loading popup, and offers to repeat failed ones. False: the user goes on without.
  static void FinishUploads(const std::string& accessPoint, engine::Callback<bool> onEnded);
  // These wait for the current child's results of this run.
  static void WaitForCurrentRequests(engine::Callback<int> onCompleteCallback);
  static void RetryFailedRequests(engine::Callback<int> onCompleteCallback);
  /// For the rest of this run, nothing waits for these results, and the user isn't asked about them. They stay on the
  /// disk, and are sent as soon as the backend accepts them.
  static void StopWaitingForRequests();
  static std::vector<std::string> GetFailedRequestIDs();
  /// Adds the results of this day that the backend doesn't have yet.
  static void AddWaitingResults(LKCourseProgressData& progress);

  /// Calls back when all first upload attempts have ended; retries aren't awaited.
  static void AfterFirstTries(engine::Callback<> ask);
  /// A number that rises when the family, the current child, its profile or its results change. An answer about the
  /// child's progress is valid only if the number is still the same as when the request was sent.
  static int CountChanges();

  // These download data of the current child, after its first upload attempts have ended. If the child or its results
  // change before the answer arrives, the request is sent again. Equal requests at the same time share one answer.
  static void DownloadCourseData(const CourseInfo& courseInfo, Answer<LKCourseProgressData> callback);
  static void DownloadSemesterStarInfo(int semesterId, Answer<ResponseSemesterStarInfo> callback);
  static void DownloadReportData(const CourseInfo& courseInfo, Answer<LKReportData> callback);
  /// Guests have no stored course position.
  static void DownloadCourseLocationData(const std::string& productId, Answer<CourseIdContainer> callback);
};

}  // namespace LK::Core
