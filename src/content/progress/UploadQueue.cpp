#include "content/progress/UploadQueue.h"

#include "common/log/LKLogger.h"
#include "common/timing/Later.h"
#include "content/cache/LKFileCache.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/files/BrokenFiles.h"

#include <algorithm>
#include <regex>
#include <set>

using engine::BrokenFiles;
using engine::Callback;
using engine::Files;
using Inkleaf::LKLogger;
using ZM::Account::ZMAccountManager;
namespace fs = std::filesystem;

namespace LK::Core {
namespace {

constexpr double kRetryDelay = 1;

}  // namespace

UploadQueue::UploadQueue() {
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

bool UploadQueue::IsOurs(const fs::path& file) {
  static const std::regex kName(R"(\d{8,}\.(json|mp3)(\..*)?)");  // an ending is of a half-written or broken one
  return std::regex_match(file.filename().string(), kName);
}

void UploadQueue::Restore() {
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

int UploadQueue::Count(UploadStatus status) const {
  return static_cast<int>(std::ranges::count_if(
      openRequests, [status](const auto& request) { return request->Status == status && IsWaitedFor(*request); }));
}

int UploadQueue::CountChanges() {
  const ZMAccountManager& account = ZMAccountManager::Instance();
  if (family != account.Profile().id || child != account.CurrentKidProfileData()) ++changes;
  family = account.Profile().id;
  child = account.CurrentKidProfileData();
  return changes;
}

void UploadQueue::Hold(const std::shared_ptr<LKDataUploadRequest>& request) {
  request->OnRequestComplete.Add(this, &UploadQueue::HandleRequestComplete);
  for (const auto& other : openRequests) {
    if (other->IsOfSame(*request)) request->earlier = other;
  }
  openRequests.push_back(request);
}

void UploadQueue::Add(const std::shared_ptr<LKDataUploadRequest>& request, double delay, KeptBy keeper) {
  if (keeper == KeptBy::Queue) request->KeepIn(File(++lastNumber));
  request->isFirstTry = std::ranges::none_of(
      openRequests, [](const auto& other) { return !other->isFirstTry && other->IsOfActiveKid(); });
  Hold(request);
  ++changes;
  request->StartRequest(delay);
}

bool UploadQueue::MayRestart(const LKDataUploadRequest& request) const {
  return request.Status == UploadStatus::Failed && request.CanBeSent() && !request.IsBehind(UploadStatus::Failed) &&
         (waiting.empty() || !IsWaitedFor(request));
}

void UploadQueue::RestartFailed() {
  for (const auto& request : openRequests) {
    if (MayRestart(*request)) request->StartRequest(0);
  }
}

void UploadQueue::TryNext() {
  LKDataUploadRequest* next = nullptr;
  const auto turn = [](const auto& request) { return std::pair(request.failures, !request.IsOfActiveKid()); };
  for (const auto& request : openRequests) {
    if (MayRestart(*request) && (!next || turn(*request) < turn(*next))) next = request.get();
  }
  if (next) next->StartRequest(0);
}

void UploadQueue::TryNextLater() {
  if (!nextTry) nextTry = ZM::Base::ZMBaseInvokeHelper::Invoke(Bind(this, &UploadQueue::TryNext), kRetryDelay);
}

void UploadQueue::ForgetFamily(const ZM::Account::UserProfileDataBackend& account) {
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

void UploadQueue::HandleRequestComplete(LKDataUploadRequest& request) {
  if (request.Status == UploadStatus::Succeed) {
    LKLogger::Log("Successfully uploaded progress: " + request.Id());
    ++changes;
    hasLateArrival = hasLateArrival || (!request.isFirstTry && request.IsOfActiveKid());
    const auto place = std::ranges::find(openRequests, request.shared_from_this());
    for (auto other = openRequests.begin(); other != openRequests.end(); ++other) {
      if (other != place && (*other)->IsOfSame(request)) (*other)->ComeAfter(request, other < place);
    }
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

void UploadQueue::Wait(Callback<int> callback) {
  waiting.push_back(std::move(callback));
  TellIfSettled();
}

bool UploadQueue::IsUnderWay(const std::shared_ptr<LKDataUploadRequest>& request) {
  return request->Status == UploadStatus::Processing && request->IsOfActiveKid();
}

bool UploadQueue::IsCatchingUp() const {
  return std::ranges::any_of(openRequests,
                             [](const auto& request) { return request->isFirstTry && IsUnderWay(request); });
}

void UploadQueue::TellIfSettled() {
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

void UploadQueue::SaveRest() {
  for (const auto& request : openRequests) {
    if (request->IsKept() && !request->IsSaved()) request->Save();
  }
}

int UploadQueue::SaveAwaited() {
  Files::TakeWriteError();
  bool isSafe = true;
  for (const auto& request : openRequests) {
    if (!IsWaitedFor(*request) || request->IsSaved()) continue;
    request->Save();
    isSafe = isSafe && request->IsSaved();
  }
  return isSafe ? 0 : std::max(Files::TakeWriteError(), 1);
}

}  // namespace LK::Core
