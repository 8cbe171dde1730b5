#pragma once

#include "account/ZMAccount.h"
#include "content/progress/ProgressRecords.h"
#include "engine/base/Event.h"

#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <vector>

namespace LK::Core {

struct StoredUpload;

enum class UploadStatus { Pending, Processing, Failed, Succeed };

/// The upload of one result. It belongs to the child who was playing at that time.
class LKDataUploadRequest : public engine::Owner, public std::enable_shared_from_this<LKDataUploadRequest> {
 public:
  UploadStatus Status = UploadStatus::Pending;
  std::string Response;    // of the last attempt
  bool isFirstTry = true;  // pages wait for it; nobody waits for the tries after a failure
  bool isAwaited = true;   // the end of a task waits for it, until a parent has chosen to go on without it
  int failures = 0;
  engine::Event<LKDataUploadRequest&> OnRequestComplete;  // after each attempt
  /// An earlier result of the same child's exercise or task. It goes first, since the backend keeps what arrives last.
  std::weak_ptr<const LKDataUploadRequest> earlier;

  /// Starts one attempt after `delay` seconds of game time.
  void StartRequest(double delay);
  /// The id of the task or exercise.
  virtual const std::string& Id() const = 0;
  /// False while its family isn't signed in.
  bool CanBeSent() const { return kid.accountId == ZM::Account::ZMAccount::ActiveKid().accountId; }
  bool IsOf(const std::string& accountId) const { return kid.accountId == accountId; }
  bool IsOfActiveKid() const { return CanBeSent() && kid.id == ZM::Account::ZMAccount::ActiveKid().id; }

  bool IsOfSame(const LKDataUploadRequest& other) const { return kid == other.kid && Id() == other.Id(); }
  /// Whether an earlier request has this status, and comes first.
  bool IsBehind(UploadStatus status) const;
  /// Called when `other`, a result of the same exercise or task, has arrived first. `isLater`: it is the newer one.
  virtual void ComeAfter(const LKDataUploadRequest& /*other*/, bool /*isLater*/) {}

  /// Stores the upload in this file until it has arrived, or until Forget is called.
  void KeepIn(std::filesystem::path to);
  bool IsKept() const { return !file.empty(); }
  /// Whether the current content is on the disk. If it isn't, call Save to try again.
  bool IsSaved() const { return isSaved; }
  void Save();
  void Forget();
  /// Restores an upload of an earlier run, as Failed; null if the file is damaged.
  static std::shared_ptr<LKDataUploadRequest> Restore(const std::filesystem::path& file);
  /// For the last exercise of a task: the upload of that task's record, for the same child, as Failed. Otherwise
  /// null.
  std::shared_ptr<LKDataUploadRequest> RestoreTaskRecord() const;
  static std::filesystem::path RecordingBeside(std::filesystem::path file) { return file.replace_extension(".mp3"); }

 protected:
  virtual StoredUpload ToStore() const = 0;
  void Attempt();
  virtual void Send() = 0;
  void Upload(int recordType, const std::string& record);
  /// Called with the backend's code when it refuses the record. The attempt then ends as failed.
  virtual void HandleRefusal(int /*code*/) {}
  void End(bool success, const std::string& text);

 private:
  ZM::Account::ZMAccount::Kid kid = ZM::Account::ZMAccount::ActiveKid();
  std::filesystem::path file;  // empty if the upload isn't stored
  bool isSaved = false;
};

class TaskDataUploadRequest : public LKDataUploadRequest {
 public:
  explicit TaskDataUploadRequest(LKCourseTaskData taskData) : taskData(std::move(taskData)) {}
  const LKCourseTaskData& TaskData() const { return taskData; }
  const std::string& Id() const override { return taskData.taskId; }

 private:
  StoredUpload ToStore() const override;
  void Send() override;

  LKCourseTaskData taskData;
};

/// The upload of an exercise's result. A recording is sent before the result, and only once, unless the backend loses
/// it before the result has arrived.
class ExerciseDataUploadRequest : public LKDataUploadRequest {
 public:
  /// The record of the task that this exercise finishes. It has its own request, but is also stored with this one, so
  /// that both survive if the application is killed.
  std::optional<LKCourseTaskData> finishedTask;

  explicit ExerciseDataUploadRequest(LKCourseExerciseData exerciseData, std::vector<std::uint8_t> voiceData = {})
      : exerciseData(std::move(exerciseData)), voiceData(std::move(voiceData)) {}
  const LKCourseExerciseData& ExerciseData() const { return exerciseData; }
  const std::string& Id() const override { return exerciseData.exerciseId; }
  void ComeAfter(const LKDataUploadRequest& other, bool isLater) override;

 private:
  StoredUpload ToStore() const override;
  void Send() override;
  void OnVoiceUploaded(bool success, const std::string& text);
  void HandleRefusal(int code) override;

  LKCourseExerciseData exerciseData;  // with a voiceUrl once the recording has arrived
  std::vector<std::uint8_t> voiceData;
  bool isVoiceSentAgain = false;
};

}  // namespace LK::Core
