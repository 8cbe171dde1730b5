// The part of LKProgressDataManager that uploads.

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "common/text/CommonTexts.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKLocalProgressDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "content/progress/UploadQueue.h"
#include "engine/scene/World.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "ui-services/popups/ZMLoadingPopup.h"

#include <algorithm>

using engine::Callback;
using Inkleaf::LKLogger;
using ZM::Account::ZMAccountManager;
using ZM::Base::Utilities::ZMLoadingPopup;
namespace LKAnalytics = Inkleaf::LKAnalytics;

namespace LK::Core {
namespace {

constexpr double kTaskRecordDelay = 0.2;  // so that it leaves after its last exercise

bool IsSignedIn() { return ZMAccountManager::Instance().IsUserLoggedIn(); }

/// Warns the parents about results that are neither at the backend nor on the disk, since they are lost at the end of
/// the run.
void AskForStorage(const Callback<>& goOn) {
  const int error = IsSignedIn() ? UploadQueue::Get().SaveAwaited() : LKLocalProgressDataManager::TakeSaveError();
  if (error == 0) return goOn();
  using namespace ZM::Base::GenericPopup;
  ZMGenericPopupManager::ShowPopup(
      {Inkleaf::CommonUtils::WriteErrorText(error), "重试", "取消", HeaderIcons::Fenno_Annoyed},
      Bind(&UploadQueue::Get(), [goOn](bool retry) {
        if (!retry) return goOn();
        if (!IsSignedIn()) LKLocalProgressDataManager::SaveData();
        AskForStorage(goOn);
      }));
}

/// Shows the loading popup and calls `wait`: WaitForCurrentRequests or RetryFailedRequests.
void Finish(const std::string& accessPoint, const Callback<bool>& onEnded, void (*wait)(Callback<int>));

/// The uploads go on by themselves, also after the next start.
void SendLater(const Callback<bool>& onEnded) {
  (void)LKProgressDataManager::TakeOverSavedData();  // the next question is about what can't be saved
  AskForStorage(Bind(&UploadQueue::Get(), [onEnded] {
    LKProgressDataManager::StopWaitingForRequests();
    onEnded(false);
  }));
}

void AskToRetry(const std::string& accessPoint, const Callback<bool>& onEnded, int failed) {
  using namespace ZM::Base::GenericPopup;
  LKLogger::Log(fmt::format("{} data uploads failed, asking user to retry", failed));
  ZMGenericPopupManager::ShowPopup(
      {"课程数据上传失败，请确保您的网络链接正常，再重试。", "重试", "取消", HeaderIcons::Fenno_Annoyed},
      Bind(&UploadQueue::Get(), [=](bool retry) {
        if (retry) {
          LKLogger::Log("Retrying to upload failed data uploads.");
          return Finish(accessPoint, onEnded, LKProgressDataManager::RetryFailedRequests);
        }
        SendLater(onEnded);
      }));
  LKAnalytics::LogUploadProgressDataFail(LKProgressDataManager::GetFailedRequestIDs());
}

void Finish(const std::string& accessPoint, const Callback<bool>& onEnded, void (*wait)(Callback<int>)) {
  ZMLoadingPopup::ShowPopup(accessPoint);
  wait(Bind(&UploadQueue::Get(), [=](int failed) {
    ZMLoadingPopup::ClosePopup(accessPoint);
    // While the desktop's keyring is locked, a popup has told that new stars are kept.
    if (failed > 0 && ZMAccountManager::Instance().IsTokenMissing()) return SendLater(onEnded);
    if (failed > 0) return AskToRetry(accessPoint, onEnded, failed);
    LKLogger::Log("All data uploads processed successfully.");
    AskForStorage(Bind(&UploadQueue::Get(), [onEnded] { onEnded(true); }));
  }));
}

void QueueTask(const LKCourseTaskData& taskData, KeptBy keeper) {
  LKLogger::Log("UploadTaskData: " + taskData.taskId);
  LKAnalytics::ActionTaskEnd(taskData.taskId, "LessonSchedulePage");
  if (taskData.isLast) {
    LKAnalytics::LogCourseEnd(taskData.taskId);
    LKAnalytics::ActionLessonEnd(taskData.courseId, "LessonSchedulePage");
  }
  UploadQueue::Get().Add(std::make_shared<TaskDataUploadRequest>(taskData), kTaskRecordDelay, keeper);
  LKDataManager::Instance().currentCourseTaskFinished = true;
}

std::optional<LKCourseTaskData> TaskEndedBy(const LKCourseExerciseData& exercise) {
  return exercise.isLast ? std::optional(LKCourseTaskData::Of(exercise)) : std::nullopt;
}

std::shared_ptr<ExerciseDataUploadRequest> Record(const LKCourseExerciseData& exercise,
                                                  std::optional<LKCourseTaskData> finishedTask,
                                                  std::vector<std::uint8_t> recording, KeptBy keeper = KeptBy::Queue) {
  LKAnalytics::ActionExerciseEnd(exercise.exerciseId);
  if (!IsSignedIn()) {
    LKLocalProgressDataManager::SaveExerciseData(exercise, recording);
    const auto saved = std::make_shared<ExerciseDataUploadRequest>(exercise);
    saved->Status = UploadStatus::Succeed;
    return saved;
  }
  LKLogger::Log(recording.empty() ? "UploadCourseExerciseData: " + exercise.exerciseId
                                  : fmt::format("UploadCourseVoiceExerciseData: {}  recordingData length:{}",
                                                exercise.exerciseId, recording.size()));
  const auto request = std::make_shared<ExerciseDataUploadRequest>(exercise, std::move(recording));
  request->finishedTask = std::move(finishedTask);
  UploadQueue::Get().Add(request, 0, keeper);
  if (request->finishedTask) QueueTask(*request->finishedTask, keeper);
  return request;
}

}  // namespace

ProgressEvents& ProgressEvents::Get() { return engine::World::Get().Part<ProgressEvents>(); }

void LKProgressDataManager::Initialize() { UploadQueue::Get().TryNext(); }

void LKProgressDataManager::UploadCourseExerciseData(const LKCourseExerciseData& exerciseData) {
  Record(exerciseData, TaskEndedBy(exerciseData), {});
}

void LKProgressDataManager::AmendCourseExerciseData(const LKCourseExerciseData& exerciseData) {
  Record(exerciseData, {}, {});
}

std::shared_ptr<ExerciseDataUploadRequest> LKProgressDataManager::UploadVoiceExerciseData(
    const LKCourseExerciseData& exerciseData, std::vector<std::uint8_t> recordingData) {
  Inkleaf::LKGlobalHelper::UpdateLatestLearntAgeLevel(exerciseData.exerciseId);
  if (recordingData.empty() && IsSignedIn()) {
    LKLogger::LogError("UploadCourseVoiceExerciseData: recordingData is null");
    LKAnalytics::LogGotNullRecordFile(exerciseData.exerciseId);
  }
  return Record(exerciseData, TaskEndedBy(exerciseData), std::move(recordingData));
}

void LKProgressDataManager::UploadCourseTaskData(const LKCourseTaskData& taskData) {
  if (!IsSignedIn()) return LKLocalProgressDataManager::SaveTaskData(taskData);
  QueueTask(taskData, KeptBy::Queue);
}

void LKProgressDataManager::UploadSavedExerciseData(const LKCourseExerciseData& exerciseData,
                                                    std::optional<LKCourseTaskData> finishedTask,
                                                    std::vector<std::uint8_t> recordingData) {
  if (!recordingData.empty()) Inkleaf::LKGlobalHelper::UpdateLatestLearntAgeLevel(exerciseData.exerciseId);
  Record(exerciseData, std::move(finishedTask), std::move(recordingData), KeptBy::Caller);
}

bool LKProgressDataManager::TakeOverSavedData() {
  UploadQueue& queue = UploadQueue::Get();
  for (const auto& request : queue.openRequests) {
    if (!request->IsKept()) request->KeepIn(queue.File(++queue.lastNumber));
  }
  return std::ranges::all_of(queue.openRequests, &LKDataUploadRequest::IsSaved);
}

void LKProgressDataManager::FinishUploads(const std::string& accessPoint, Callback<bool> onEnded) {
  Finish(accessPoint, onEnded, WaitForCurrentRequests);
}

void LKProgressDataManager::WaitForCurrentRequests(Callback<int> onCompleteCallback) {
  UploadQueue& queue = UploadQueue::Get();
  LKLogger::Log(
      fmt::format("Waiting for all upload requests to finish, remaining: {}", queue.Count(UploadStatus::Processing)));
  queue.Wait(std::move(onCompleteCallback));
}

void LKProgressDataManager::AfterFirstTries(Callback<> ask) {
  UploadQueue& queue = UploadQueue::Get();
  if (!queue.IsCatchingUp()) return ask();
  queue.questions.push_back(std::move(ask));
}

void LKProgressDataManager::RetryFailedRequests(Callback<int> onCompleteCallback) {
  LKLogger::Log("Retrying failed upload requests");
  UploadQueue::Get().RestartFailed();
  UploadQueue::Get().Wait(std::move(onCompleteCallback));
}

void LKProgressDataManager::StopWaitingForRequests() {
  UploadQueue& queue = UploadQueue::Get();
  for (const auto& request : queue.openRequests) {
    if (request->IsOfActiveKid()) request->isAwaited = false;
  }
  queue.TellIfSettled();
}

int LKProgressDataManager::CountChanges() { return UploadQueue::Get().CountChanges(); }

std::vector<std::string> LKProgressDataManager::GetFailedRequestIDs() {
  std::vector<std::string> ids;
  for (const auto& request : UploadQueue::Get().openRequests) {
    if (request->IsOfActiveKid() && std::ranges::find(ids, request->Id()) == ids.end()) ids.push_back(request->Id());
  }
  return ids;
}

void LKProgressDataManager::AddWaitingResults(LKCourseProgressData& progress) {
  for (const auto& request : UploadQueue::Get().openRequests) {
    const auto* waiting = dynamic_cast<const ExerciseDataUploadRequest*>(request.get());
    if (!waiting || !waiting->IsOfActiveKid() || waiting->ExerciseData().courseId != progress.courseId) continue;
    progress.Add(waiting->ExerciseData(), waiting->finishedTask);
  }
}

}  // namespace LK::Core
