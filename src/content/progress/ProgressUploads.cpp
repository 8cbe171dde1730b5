// The half of LKProgressDataManager that sends.

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "common/text/CommonTexts.h"
#include "common/timing/Later.h"
#include "content/cache/LKFileCache.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKLocalProgressDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/files/BrokenFiles.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "ui-services/popups/ZMLoadingPopup.h"

#include <algorithm>
#include <regex>
#include <set>

using engine::BrokenFiles;
using engine::Callback;
using engine::Files;
using Inkleaf::LKLogger;
using ZM::Account::ZMAccountManager;
using ZM::Base::Utilities::ZMLoadingPopup;
namespace fs = std::filesystem;
namespace LKAnalytics = Inkleaf::LKAnalytics;

namespace LK::Core {
namespace {

constexpr double kRetryDelay = 1;
constexpr double kTaskRecordDelay = 0.2;  // so that it leaves after its last exercise

bool IsSignedIn() { return ZMAccountManager::Instance().IsUserLoggedIn(); }

enum class KeptBy { Queue, Caller };

/// Who waits here waits for the results of the child who plays. Those of a brother or sister are sent beside them, and
/// those of a family that has signed out rest until it is back.
///
/// After a failure they take turns, one each second, until one arrives; then all others follow. So a backend that is
/// away never keeps the application's other requests waiting.
struct UploadQueue : engine::Owner {
  std::vector<std::shared_ptr<LKDataUploadRequest>> openRequests;
  std::vector<Callback<int>> waiting;
  std::vector<Callback<>> questions;                        // to the backend, which should count what is on its way
  const fs::path folder = Files::DataFolder() / "Uploads";  // a file for each, numbered in their order
  std::uint64_t lastNumber = 0;
  engine::RoutineHandle nextTry;
  bool hasLateArrival = false;  // which no page knows of yet

  // How often something has changed on which answers about the child's progress depend.
  int changes = 0;
  std::string family;
  ZM::Account::KidProfileData child;

  static UploadQueue& Get() { return engine::World::Get().Part<UploadQueue>(); }

  UploadQueue() {
    // A sign-in tells of its child first, and pages ask for that child's stars at once.
    ZMAccountManager::Instance().OnActiveKidChanged.Add(this, [this](std::int64_t) {
      TryNext();
      TellIfSettled();
    });
    ZMAccountManager::Instance().OnLogOut.Add(this, &UploadQueue::TellIfSettled);
    ZMAccountManager::Instance().OnAccountDeleted.Add(this, &UploadQueue::ForgetFamily);
    engine::World::Get().onPause.Add(this, [this](bool) { SaveRest(); });
    Restore();
  }

  fs::path File(std::uint64_t number) const { return folder / fmt::format("{:08}.json", number); }
  /// Whoever names the data folder may have a folder of this name, too.
  static bool IsOurs(const fs::path& file) {
    static const std::regex kName(R"(\d{8,}\.(json|mp3)(\..*)?)");  // an ending is of a half-written or broken one
    return std::regex_match(file.filename().string(), kName);
  }

  void Restore() {
    std::error_code none;
    const std::set<fs::path> files(fs::directory_iterator(folder, none), {});
    for (const fs::path& file : files) {
      if (!IsOurs(file)) continue;
      lastNumber = std::max<std::uint64_t>(lastNumber, std::strtoull(file.stem().c_str(), nullptr, 10));
      const fs::path record = fs::path(file).replace_extension(".json");
      if (file != record) {
        // What a kill has left half written, and recordings without a record.
        const bool isOfBroken = BrokenFiles::IsOne(file) || files.contains(BrokenFiles::FirstOf(record));
        if (!files.contains(record) && !isOfBroken) engine::Files::Delete(file);
      } else if (const auto request = LKDataUploadRequest::Restore(file)) {
        Hold(request);
        // A task's record has the number after its last exercise. One that has arrived already counts once.
        if (const auto task = request->RestoreTaskRecord(); task && !files.contains(File(lastNumber + 1))) {
          task->KeepIn(File(++lastNumber));
          Hold(task);
        }
      } else if (engine::Files::ReadText(file)) {  // one that can't be read may be good all the same
        BrokenFiles::SetAside(file);
      }
    }
  }

  static bool IsWaitedFor(const LKDataUploadRequest& request) { return request.isAwaited && request.IsOfActiveKid(); }

  int Count(UploadStatus status) const {
    return static_cast<int>(std::ranges::count_if(
        openRequests, [status](const auto& request) { return request->Status == status && IsWaitedFor(*request); }));
  }

  int CountChanges() {
    const ZMAccountManager& account = ZMAccountManager::Instance();
    if (family != account.Profile().id || child != account.CurrentKidProfileData()) ++changes;
    family = account.Profile().id;
    child = account.CurrentKidProfileData();
    return changes;
  }

  void Hold(const std::shared_ptr<LKDataUploadRequest>& request) {
    request->OnRequestComplete.Add(this, &UploadQueue::HandleRequestComplete);
    for (const auto& other : openRequests) {
      if (other->IsOfSame(*request)) request->earlier = other;
    }
    openRequests.push_back(request);
  }

  void Add(const std::shared_ptr<LKDataUploadRequest>& request, double delay, KeptBy keeper) {
    if (keeper == KeptBy::Queue) request->KeepIn(File(++lastNumber));
    request->isFirstTry = std::ranges::none_of(
        openRequests, [](const auto& other) { return !other->isFirstTry && other->IsOfActiveKid(); });
    Hold(request);
    ++changes;
    request->StartRequest(delay);
  }

  /// While somebody waits for the number of failed ones, these have to stay failed.
  bool MayRestart(const LKDataUploadRequest& request) const {
    return request.Status == UploadStatus::Failed && request.CanBeSent() && !request.IsBehind() &&
           (waiting.empty() || !IsWaitedFor(request));
  }
  void RestartFailed() {
    for (const auto& request : openRequests) {
      if (MayRestart(*request)) request->StartRequest(0);
    }
  }
  void TryNext() {
    LKDataUploadRequest* next = nullptr;
    const auto turn = [](const auto& request) { return std::pair(request.failures, !request.IsOfActiveKid()); };
    for (const auto& request : openRequests) {
      if (MayRestart(*request) && (!next || turn(*request) < turn(*next))) next = request.get();
    }
    if (next) next->StartRequest(0);
  }
  void TryNextLater() {
    if (!nextTry) nextTry = ZM::Base::ZMBaseInvokeHelper::Invoke(Bind(this, &UploadQueue::TryNext), kRetryDelay);
  }

  void ForgetFamily(const ZM::Account::UserProfileDataBackend& account) {
    std::erase_if(openRequests, [&](const auto& request) {
      if (!request->IsOf(account.id)) return false;
      request->OnRequestComplete.Clear();
      request->Forget();
      return true;
    });
    for (const auto& kid : account.kidProfileDatas) {  // with whose ids the names of cached recordings begin
      LKFileCache::Instance().ForgetAll(LKFileType::Audio, fmt::format("{}_", kid.id));
    }
    TellIfSettled();
  }

  void HandleRequestComplete(LKDataUploadRequest& request) {
    if (request.Status == UploadStatus::Succeed) {
      LKLogger::Log("Successfully uploaded progress: " + request.Id());
      ++changes;
      hasLateArrival = hasLateArrival || (!request.isFirstTry && request.IsOfActiveKid());
      std::erase(openRequests, request.shared_from_this());
      RestartFailed();
    } else {
      LKLogger::Log("Failed to upload progress: " + request.Id());
      for (const auto& other : openRequests) {
        if (request.IsOfActiveKid() && other->IsOfActiveKid()) other->isFirstTry = false;
      }
      TryNextLater();
    }
    TellIfSettled();
  }

  void Wait(Callback<int> callback) {
    waiting.push_back(std::move(callback));
    TellIfSettled();
  }

  static bool IsUnderWay(const std::shared_ptr<LKDataUploadRequest>& request) {
    return request->Status == UploadStatus::Processing && request->IsOfActiveKid();
  }
  bool IsCatchingUp() const {
    return std::ranges::any_of(openRequests,
                               [](const auto& request) { return request->isFirstTry && IsUnderWay(request); });
  }

  void TellIfSettled() {
    if (!IsCatchingUp()) {
      for (const auto& ask : std::exchange(questions, {})) ask();
    }
    if (Count(UploadStatus::Processing) == 0 && !waiting.empty()) {
      const int failed = Count(UploadStatus::Failed);
      for (const auto& callback : std::exchange(waiting, {})) callback(failed);
      TryNextLater();
    }
    if (std::ranges::none_of(openRequests, IsUnderWay) && std::exchange(hasLateArrival, false)) {
      ProgressEvents::Get().onLateResultsArrived();
    }
  }

  /// There may be room on the disk by now.
  void SaveRest() {
    for (const auto& request : openRequests) {
      if (request->IsKept() && !request->IsSaved()) request->Save();
    }
  }

  /// Tries again to save what would be gone with the run. Why that fails, as an errno value; 0 where all is safe.
  int SaveAwaited() {
    Files::TakeWriteError();
    bool isSafe = true;
    for (const auto& request : openRequests) {
      if (!IsWaitedFor(*request) || request->IsSaved()) continue;
      request->Save();
      isSafe = isSafe && request->IsSaved();
    }
    return isSafe ? 0 : std::max(Files::TakeWriteError(), 1);
  }
};

/// What is neither at the backend nor on the disk is gone with the run, so the parents have to know.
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

/// Behind the loading popup, with WaitForCurrentRequests or RetryFailedRequests.
void Finish(const std::string& accessPoint, const Callback<bool>& onEnded, void (*wait)(Callback<int>));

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
        (void)LKProgressDataManager::TakeOverSavedData();  // the next question is about what can't be saved
        AskForStorage(Bind(&UploadQueue::Get(), [onEnded] {
          LKProgressDataManager::StopWaitingForRequests();
          onEnded(false);
        }));
      }));
  LKAnalytics::LogUploadProgressDataFail(LKProgressDataManager::GetFailedRequestIDs());
}

void Finish(const std::string& accessPoint, const Callback<bool>& onEnded, void (*wait)(Callback<int>)) {
  ZMLoadingPopup::ShowPopup(accessPoint);
  wait(Bind(&UploadQueue::Get(), [=](int failed) {
    ZMLoadingPopup::ClosePopup(accessPoint);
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
