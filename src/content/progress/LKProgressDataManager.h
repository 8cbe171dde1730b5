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
                                      std::vector<std::uint8_t> recordingData);
  /// From now on the queue keeps these on the disk, as the results of the child for whom they were handed in.
  static void TakeOverSavedData();

  /// Waits for all uploads behind the loading popup, and offers to repeat failed ones. False: the user gave them up.
  static void FinishUploads(const std::string& accessPoint, engine::Callback<bool> onEnded);
  // Failed uploads are tried again each second, except while somebody waits here for the number of failed ones.
  static void WaitForCurrentRequests(engine::Callback<int> onCompleteCallback);
  static void RetryFailedRequests(engine::Callback<int> onCompleteCallback);
  /// Those of the current child.
  static void DiscardAllRequests();
  static std::vector<std::string> GetFailedRequestIDs();

  /// Once the results of the child who plays have arrived, or one has failed. It holds no new try up.
  static void AfterFirstTries(engine::Callback<> ask);

  // The results always belong to the child who is active when they arrive. They are requested AfterFirstTries.
  static void DownloadCourseData(const CourseInfo& courseInfo, Answer<LKCourseProgressData> callback);
  static void ClearCourseDataReceivedCallback();
  // One of each at a time: further requests are ignored while one is running.
  static void DownloadSemesterStarInfo(int semesterId, Answer<ResponseSemesterStarInfo> callback);
  static void DownloadReportData(const CourseInfo& courseInfo, Answer<LKReportData> callback);
  static void DownloadCourseLocationData(const std::string& productId, int kidAge,
                                         engine::Callback<bool, const std::string&> callback);
};

}  // namespace LK::Core
