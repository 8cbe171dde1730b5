#pragma once

#include "content/progress/LKDataUploadRequest.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"

#include <memory>
#include <vector>

namespace LK::Core {

enum class KeptBy { Queue, Caller };

/// The queue of uploads. Pages wait only for the results of the current child. Results of its brothers and sisters are
/// sent at the same time, and those of a family that has signed out wait until it returns.
///
/// After a failure, the uploads are retried one at a time, one per second, until one succeeds; then all others follow.
/// So an unreachable backend never blocks the application's other requests.
struct UploadQueue : engine::Owner {
  std::vector<std::shared_ptr<LKDataUploadRequest>> openRequests;
  std::vector<engine::Callback<int>> waiting;
  std::vector<engine::Callback<>> questions;  // requests to the backend that must wait for the first upload attempts
  // A file for each, numbered in their order.
  const std::filesystem::path folder = engine::Files::DataFolder() / "Uploads";
  std::uint64_t lastNumber = 0;
  engine::RoutineHandle nextTry;
  bool hasLateArrival = false;  // results have arrived after a failure, and the pages aren't notified yet

  // How often something has changed on which answers about the child's progress depend.
  int changes = 0;
  std::string family;
  ZM::Account::KidProfileData child;

  static UploadQueue& Get() { return engine::World::Get().Part<UploadQueue>(); }

  UploadQueue();

  std::filesystem::path File(std::uint64_t number) const { return folder / fmt::format("{:08}.json", number); }
  /// The user may have chosen a data folder that already contains a folder of this name.
  static bool IsOurs(const std::filesystem::path& file);

  void Restore();

  static bool IsWaitedFor(const LKDataUploadRequest& request) { return request.isAwaited && request.IsOfActiveKid(); }

  int Count(UploadStatus status) const;
  int CountChanges();
  void Hold(const std::shared_ptr<LKDataUploadRequest>& request);
  void Add(const std::shared_ptr<LKDataUploadRequest>& request, double delay, KeptBy keeper);

  /// While a page waits for the number of failed uploads, these must not restart.
  bool MayRestart(const LKDataUploadRequest& request) const;
  void RestartFailed();
  void TryNext();
  void TryNextLater();

  void ForgetFamily(const ZM::Account::UserProfileDataBackend& account);
  void HandleRequestComplete(LKDataUploadRequest& request);
  void Wait(engine::Callback<int> callback);
  static bool IsUnderWay(const std::shared_ptr<LKDataUploadRequest>& request);
  bool IsCatchingUp() const;
  void TellIfSettled();

  /// Saves what couldn't be saved before: there may be room on the disk by now.
  void SaveRest();

  /// Tries again to save the results that would be lost at the end of the run. Returns the errno value of a failure, or
  /// 0.
  int SaveAwaited();
};

}  // namespace LK::Core
