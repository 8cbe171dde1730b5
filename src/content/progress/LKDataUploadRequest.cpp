#include "content/progress/LKDataUploadRequest.h"

#include "analytics/LKAnalytics.h"
#include "common/text/StrictRecord.h"
#include "common/timing/Later.h"
#include "engine/files/Files.h"

#include <fmt/format.h>

using engine::Files;
using ZM::Account::ZMAccount;

namespace LK::Core {

/// The content of a request's file: the child to whom it belongs, and its record. The last exercise of a task has two
/// records.
struct StoredUpload {
  std::string accountId;
  std::int64_t kidId = 0;
  std::optional<LKCourseTaskData> task;
  std::optional<LKCourseExerciseData> exercise;
  std::span<const std::uint8_t> recording;  // in a file of its own
};
ENGINE_DESCRIBE(StoredUpload, (), (accountId, kidId, task, exercise))

namespace {

constexpr int kTaskRecord = 1, kExerciseRecord = 2;
constexpr double kLookAgain = 0.1;

}  // namespace

void LKDataUploadRequest::KeepIn(std::filesystem::path to) {
  file = std::move(to);
  Save();
}

// The order of writing matters: if the application is killed between the two files, no record is left without its
// recording.
void LKDataUploadRequest::Save() {
  if (file.empty()) return;
  StoredUpload stored = ToStore();
  stored.accountId = kid.accountId;
  stored.kidId = kid.id;
  const bool hasVoice = !stored.recording.empty();
  const bool isVoiceSaved = !hasVoice || Files::Write(RecordingBeside(file), stored.recording);
  isSaved = Files::Write(file, engine::WriteRecord(stored)) && isVoiceSaved;
  if (isSaved && !hasVoice) Files::Delete(RecordingBeside(file));
}

void LKDataUploadRequest::Forget() {
  if (file.empty()) return;
  Files::Delete(file);
  Files::Delete(RecordingBeside(std::exchange(file, {})));
}

std::shared_ptr<LKDataUploadRequest> LKDataUploadRequest::Restore(const std::filesystem::path& file) {
  const auto stored = Inkleaf::ReadStrictly<StoredUpload>(Files::ReadText(file).value_or(""));
  if (!stored || stored->accountId.empty() || !(stored->task || stored->exercise)) return nullptr;
  std::shared_ptr<LKDataUploadRequest> request;
  if (stored->exercise) {
    auto recording = Files::ReadBytes(RecordingBeside(file));
    const auto exercise = std::make_shared<ExerciseDataUploadRequest>(
        *stored->exercise, std::move(recording).value_or(std::vector<std::uint8_t>()));
    exercise->finishedTask = stored->task;
    request = exercise;
  } else {
    request = std::make_shared<TaskDataUploadRequest>(*stored->task);
  }
  request->kid = {stored->accountId, stored->kidId};
  request->file = file;
  request->isSaved = true;
  request->isAwaited = false;
  request->Status = UploadStatus::Failed;
  return request;
}

std::shared_ptr<LKDataUploadRequest> LKDataUploadRequest::RestoreTaskRecord() const {
  const StoredUpload stored = ToStore();
  if (!stored.exercise || !stored.task) return nullptr;
  const std::shared_ptr<LKDataUploadRequest> request = std::make_shared<TaskDataUploadRequest>(*stored.task);
  request->kid = kid;
  request->isAwaited = false;
  request->Status = UploadStatus::Failed;
  return request;
}

void LKDataUploadRequest::StartRequest(double delay) {
  Status = UploadStatus::Processing;
  ZM::Base::ZMBaseInvokeHelper::Invoke(Bind(this, &LKDataUploadRequest::Attempt), delay);
}

bool LKDataUploadRequest::IsBehind(UploadStatus status) const {
  const auto first = earlier.lock();
  return first && (first->Status == status || first->IsBehind(status));
}

void LKDataUploadRequest::Attempt() {
  if (IsBehind(UploadStatus::Processing)) return StartRequest(kLookAgain);
  CanBeSent() ? Send() : End(false, {});  // even if the earlier one has failed, since the backend may never accept it
}

void LKDataUploadRequest::Upload(int recordType, const std::string& record) {
  ZMAccount::UploadGameData(kid.id, fmt::format(R"({{"type":8,"data":{{"type":{},"data":{}}}}})", recordType, record),
                            Bind(this, &LKDataUploadRequest::End), {}, Bind(this, &LKDataUploadRequest::HandleRefusal));
}

void LKDataUploadRequest::End(bool success, const std::string& text) {
  const auto keep = shared_from_this();  // a handler may release the last other pointer
  Status = success ? UploadStatus::Succeed : UploadStatus::Failed;
  Response = text;
  if (success) {
    Forget();
  } else {
    ++failures;
  }
  OnRequestComplete(*this);
}

StoredUpload TaskDataUploadRequest::ToStore() const { return {.task = taskData}; }

void TaskDataUploadRequest::Send() { Upload(kTaskRecord, engine::WriteRecord(taskData)); }

StoredUpload ExerciseDataUploadRequest::ToStore() const {
  return {.task = finishedTask, .exercise = exerciseData, .recording = voiceData};
}

void ExerciseDataUploadRequest::Send() {
  if (voiceData.empty() || !exerciseData.voiceUrl.empty()) {
    return Upload(kExerciseRecord, engine::WriteRecord(exerciseData));
  }
  ZMAccount::UploadFile("lk.audio.recording", voiceData, "voicerecording.mp3", "",
                        Bind(this, &ExerciseDataUploadRequest::OnVoiceUploaded));
}

void ExerciseDataUploadRequest::OnVoiceUploaded(bool success, const std::string& text) {
  if (!success) {
    Inkleaf::LKAnalytics::LogUploadVoiceDataFail(exerciseData.exerciseId, voiceData.size());
    return End(false, text);
  }
  exerciseData.voiceUrl = text;
  Save();
  Attempt();
}

/// Takes care that the latest recording stays, though the backend keeps what arrives last.
void ExerciseDataUploadRequest::ComeAfter(const LKDataUploadRequest& other, bool isLater) {
  const auto& arrived = dynamic_cast<const ExerciseDataUploadRequest&>(other);
  if (arrived.exerciseData.totalTime == 0) return;  // the exercise had only begun again, which replaces nothing
  if (!voiceData.empty() && arrived.voiceData.empty()) return;
  // If the backend had stored this result, and only its answer was lost, it has deleted the recording by now.
  exerciseData.voiceUrl.clear();
  if (isLater) {
    voiceData.clear();
    exerciseData.totalTime = 0;  // as if the exercise had merely begun again, so that only the stars count
  }
  Save();
}

void ExerciseDataUploadRequest::HandleRefusal(int code) {
  const bool isUnknown = code == ZM::Account::AccountDoesNotExist;  // the code for everything that it doesn't have
  if (!isUnknown || exerciseData.voiceUrl.empty() || std::exchange(isVoiceSentAgain, true)) return;
  exerciseData.voiceUrl.clear();  // its store may be an older copy now
  Save();
}

}  // namespace LK::Core
