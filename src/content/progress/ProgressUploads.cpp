// The half of LKProgressDataManager that sends.

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "common/text/CommonTexts.h"
#include "common/timing/Later.h"
#include "content/cache/LKFileCache.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKLocalProgressDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "ui-services/popups/ZMLoadingPopup.h"

#include <algorithm>
#include <set>

using engine::Callback;
using Inkleaf::LKLogger;
using ZM::Base::Utilities::ZMLoadingPopup;
namespace fs = std::filesystem;
namespace LKAnalytics = Inkleaf::LKAnalytics;

namespace LK::Core {
namespace {

constexpr double kRetryDelay = 1;
constexpr double kTaskRecordDelay = 0.2;  // so that it leaves after its last exercise

bool IsSignedIn() { return ZM::Account::ZMAccountManager::Instance().IsUserLoggedIn(); }

enum class KeptBy { Queue, Caller };

/// Who waits here waits for the results of the child who plays. Those of a brother or sister are sent beside them, and
/// those of a family that has signed out rest until it is back.
struct UploadQueue : engine::Owner {
  std::vector<std::shared_ptr<LKDataUploadRequest>> openRequests;
  std::vector<Callback<int>> waiting;
  std::vector<Callback<>> questions;  // to the backend, whose answers should count what is on its way
  const fs::path folder = engine::Files::DataFolder() / "Uploads";  // a file for each, numbered in their order
  std::uint64_t lastNumber = 0;

  static UploadQueue& Get() { return engine::World::Get().Part<UploadQueue>(); }

  UploadQueue() {
    // A sign-in tells of its child first, and pages ask for that child's stars at once.
    ZM::Account::ZMAccountManager::Instance().OnActiveKidChanged.Add(this, [this](std::int64_t) {
      RestartFailed();
      TellIfSettled();
    });
    ZM::Account::ZMAccountManager::Instance().OnLogOut.Add(this, &UploadQueue::TellIfSettled);
    ZM::Account::ZMAccountManager::Instance().OnAccountDeleted.Add(this, [this](const auto& family) {
      Discard([&](const LKDataUploadRequest& request) { return request.IsOf(family.id); });
      for (const auto& kid : family.kidProfileDatas) {  // with whose ids the names of cached recordings begin
        LKFileCache::Instance().ForgetAll(LKFileType::Audio, fmt::format("{}_", kid.id));
      }
    });
    Restore();
    RestartFailed();
  }

  fs::path File(std::uint64_t number) const { return folder / fmt::format("{:08}.json", number); }

  void Restore() {
    std::error_code none;
    const std::set<fs::path> files(fs::directory_iterator(folder, none), {});
    for (const fs::path& file : files) {
      lastNumber = std::max<std::uint64_t>(lastNumber, std::strtoull(file.stem().c_str(), nullptr, 10));
      const fs::path record = fs::path(file).replace_extension(".json");
      if (file != record) {
        // What a kill has left half written, and recordings without a record.
        if (!files.contains(record) && file.extension() != ".broken") engine::Files::Delete(file);
      } else if (const auto request = LKDataUploadRequest::Restore(file)) {
        Hold(request);
        // A task's record has the number after its last exercise. One that has arrived already counts once.
        if (const auto task = request->RestoreTaskRecord(); task && !files.contains(File(lastNumber + 1))) {
          task->KeepIn(File(++lastNumber));
          Hold(task);
        }
      } else {
        LKLogger::LogError(fmt::format("The waiting upload {} is broken, and is set aside", file.filename().string()));
        fs::rename(file, fs::path(file).replace_extension(".broken"), none);
      }
    }
  }

  int Count(UploadStatus status) const {
    return static_cast<int>(std::ranges::count_if(
        openRequests, [status](const auto& request) { return request->Status == status && request->IsOfActiveKid(); }));
  }

  void Hold(const std::shared_ptr<LKDataUploadRequest>& request) {
    request->OnRequestComplete.Add(this, &UploadQueue::HandleRequestComplete);
    openRequests.push_back(request);
  }

  void Add(const std::shared_ptr<LKDataUploadRequest>& request, double delay, KeptBy keeper) {
    if (keeper == KeptBy::Queue) request->KeepIn(File(++lastNumber));
    request->isFirstTry = std::ranges::none_of(
        openRequests, [](const auto& other) { return !other->isFirstTry && other->IsOfActiveKid(); });
    Hold(request);
    request->StartRequest(delay);
  }

  static void Restart(LKDataUploadRequest& request) {
    if (request.Status == UploadStatus::Failed && request.CanBeSent()) request.StartRequest(0);
  }
  void RestartFailed() {
    for (const auto& request : openRequests) Restart(*request);
  }

  template <class Which>
  void Discard(Which which) {
    std::erase_if(openRequests, [&](const auto& request) {
      if (!which(*request)) return false;
      request->OnRequestComplete.Clear();
      request->Forget();
      return true;
    });
    TellIfSettled();
  }

  void HandleRequestComplete(LKDataUploadRequest& request) {
    if (request.Status == UploadStatus::Succeed) {
      LKLogger::Log("Successfully uploaded progress: " + request.Id());
      std::erase(openRequests, request.shared_from_this());
    } else {
      LKLogger::Log("Failed to upload progress: " + request.Id());
      RestartLater(request);
      for (const auto& other : openRequests) {
        if (request.IsOfActiveKid() && other->IsOfActiveKid()) other->isFirstTry = false;
      }
    }
    TellIfSettled();
  }

  void RestartLater(LKDataUploadRequest& request) {
    if (IsCounted(request)) return;
    LKLogger::Log("Auto retry enabled, retrying...");
    const auto restart = [this, &request] {
      if (!IsCounted(request) && request.OnRequestComplete.HasHandlers()) Restart(request);
    };
    ZM::Base::ZMBaseInvokeHelper::Invoke(Bind(&request, restart), kRetryDelay);
  }

  /// Somebody waits for the number of failed ones, so it has to stay one.
  bool IsCounted(const LKDataUploadRequest& request) const { return !waiting.empty() && request.IsOfActiveKid(); }

  void Wait(Callback<int> callback) {
    waiting.push_back(std::move(callback));
    TellIfSettled();
  }

  bool IsCatchingUp() const {
    return std::ranges::any_of(openRequests, [](const auto& request) {
      return request->isFirstTry && request->Status == UploadStatus::Processing && request->IsOfActiveKid();
    });
  }

  void TellIfSettled() {
    if (!IsCatchingUp()) {
      for (const auto& ask : std::exchange(questions, {})) ask();
    }
    if (Count(UploadStatus::Processing) > 0) return;
    const int failed = Count(UploadStatus::Failed);
    for (const auto& callback : std::exchange(waiting, {})) callback(failed);
  }
};

void AskToRetry(const std::string& accessPoint, const Callback<bool>& onEnded, int failed) {
  using namespace ZM::Base::GenericPopup;
  LKLogger::Log(fmt::format("{} data uploads failed, asking user to retry", failed));
  ZMGenericPopupManager::ShowPopup(
      {"课程数据上传失败，请确保您的网络链接正常，再重试。", "重试", "取消", HeaderIcons::Fenno_Annoyed},
      Bind(&UploadQueue::Get(), [=](bool retry) {
        if (!retry) {
          LKProgressDataManager::DiscardAllRequests();
          return onEnded(false);
        }
        LKLogger::Log("Retrying to upload failed data uploads.");
        UploadQueue::Get().RestartFailed();
        LKProgressDataManager::FinishUploads(accessPoint, onEnded);
      }));
  LKAnalytics::LogUploadProgressDataFail(LKProgressDataManager::GetFailedRequestIDs());
}

/// A guest's results are nowhere else, so the parents have to know.
void AskForStorage(const Callback<bool>& onEnded) {
  const int error = IsSignedIn() ? 0 : LKLocalProgressDataManager::TakeSaveError();
  if (error == 0) return onEnded(true);
  using namespace ZM::Base::GenericPopup;
  ZMGenericPopupManager::ShowPopup(
      {Inkleaf::CommonUtils::WriteErrorText(error), "重试", "取消", HeaderIcons::Fenno_Annoyed},
      Bind(&UploadQueue::Get(), [onEnded](bool retry) {
        if (!retry) return onEnded(true);
        LKLocalProgressDataManager::SaveData();
        AskForStorage(onEnded);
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

std::shared_ptr<ExerciseDataUploadRequest> Record(const LKCourseExerciseData& exercise,
                                                  std::vector<std::uint8_t> recording, KeptBy keeper = KeptBy::Queue,
                                                  bool endsTask = true) {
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
  if (exercise.isLast && endsTask) request->finishedTask = LKCourseTaskData::Of(exercise);
  UploadQueue::Get().Add(request, 0, keeper);
  if (request->finishedTask) QueueTask(*request->finishedTask, keeper);
  return request;
}

}  // namespace

ProgressEvents& ProgressEvents::Get() { return engine::World::Get().Part<ProgressEvents>(); }

void LKProgressDataManager::Initialize() { UploadQueue::Get().RestartFailed(); }

void LKProgressDataManager::UploadCourseExerciseData(const LKCourseExerciseData& exerciseData) {
  Record(exerciseData, {});
}

void LKProgressDataManager::AmendCourseExerciseData(const LKCourseExerciseData& exerciseData) {
  Record(exerciseData, {}, KeptBy::Queue, false);
}

std::shared_ptr<ExerciseDataUploadRequest> LKProgressDataManager::UploadVoiceExerciseData(
    const LKCourseExerciseData& exerciseData, std::vector<std::uint8_t> recordingData) {
  Inkleaf::LKGlobalHelper::UpdateLatestLearntAgeLevel(exerciseData.exerciseId);
  if (recordingData.empty() && IsSignedIn()) {
    LKLogger::LogError("UploadCourseVoiceExerciseData: recordingData is null");
    LKAnalytics::LogGotNullRecordFile(exerciseData.exerciseId);
  }
  return Record(exerciseData, std::move(recordingData));
}

void LKProgressDataManager::UploadCourseTaskData(const LKCourseTaskData& taskData) {
  if (!IsSignedIn()) return LKLocalProgressDataManager::SaveTaskData(taskData);
  QueueTask(taskData, KeptBy::Queue);
}

void LKProgressDataManager::UploadSavedExerciseData(const LKCourseExerciseData& exerciseData,
                                                    std::vector<std::uint8_t> recordingData) {
  if (!recordingData.empty()) Inkleaf::LKGlobalHelper::UpdateLatestLearntAgeLevel(exerciseData.exerciseId);
  Record(exerciseData, std::move(recordingData), KeptBy::Caller);
}

void LKProgressDataManager::TakeOverSavedData() {
  UploadQueue& queue = UploadQueue::Get();
  for (const auto& request : queue.openRequests) {
    if (!request->IsKept()) request->KeepIn(queue.File(++queue.lastNumber));
  }
}

void LKProgressDataManager::FinishUploads(const std::string& accessPoint, Callback<bool> onEnded) {
  ZMLoadingPopup::ShowPopup(accessPoint);
  WaitForCurrentRequests(Bind(&UploadQueue::Get(), [=](int failed) {
    ZMLoadingPopup::ClosePopup(accessPoint);
    if (failed > 0) return AskToRetry(accessPoint, onEnded, failed);
    LKLogger::Log("All data uploads processed successfully.");
    AskForStorage(onEnded);
  }));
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

void LKProgressDataManager::DiscardAllRequests() {
  UploadQueue& queue = UploadQueue::Get();
  queue.Discard([](const LKDataUploadRequest& request) { return request.IsOfActiveKid(); });
  queue.RestartFailed();  // a brother's or sister's go on trying
}

std::vector<std::string> LKProgressDataManager::GetFailedRequestIDs() {
  std::vector<std::string> ids;
  for (const auto& request : UploadQueue::Get().openRequests) {
    if (request->IsOfActiveKid() && std::ranges::find(ids, request->Id()) == ids.end()) ids.push_back(request->Id());
  }
  return ids;
}

}  // namespace LK::Core
