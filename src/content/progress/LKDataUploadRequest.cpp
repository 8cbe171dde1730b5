#include "content/progress/LKDataUploadRequest.h"

#include "analytics/LKAnalytics.h"
#include "common/timing/Later.h"
#include "engine/fields/Records.h"

#include <fmt/format.h>

using ZM::Account::ZMAccount;

namespace LK::Core {
namespace {

constexpr int kTaskRecord = 1, kExerciseRecord = 2;

}  // namespace

void LKDataUploadRequest::StartRequest(double delay) {
  Status = UploadStatus::Processing;
  ZM::Base::ZMBaseInvokeHelper::Invoke(Bind(this, &LKDataUploadRequest::Attempt), delay);
}

void LKDataUploadRequest::Attempt() { CanBeSent() ? Send() : End(false, {}); }

void LKDataUploadRequest::Upload(int recordType, const std::string& record) {
  ZMAccount::UploadGameData(kid.id, fmt::format(R"({{"type":8,"data":{{"type":{},"data":{}}}}})", recordType, record),
                            Bind(this, &LKDataUploadRequest::End));
}

void LKDataUploadRequest::End(bool success, const std::string& text) {
  const auto keep = shared_from_this();  // a handler may be its last holder
  Status = success ? UploadStatus::Succeed : UploadStatus::Failed;
  Response = text;
  OnRequestComplete(*this);
}

void TaskDataUploadRequest::Send() { Upload(kTaskRecord, engine::WriteRecord(taskData)); }

void ExerciseDataUploadRequest::Send() {
  if (voiceData.empty()) return Upload(kExerciseRecord, engine::WriteRecord(exerciseData));
  ZMAccount::UploadFile("lk.audio.recording", voiceData, "voicerecording.mp3", "",
                        Bind(this, &ExerciseDataUploadRequest::OnVoiceUploaded));
}

void ExerciseDataUploadRequest::OnVoiceUploaded(bool success, const std::string& text) {
  if (!success) {
    Inkleaf::LKAnalytics::LogUploadVoiceDataFail(exerciseData.exerciseId, voiceData.size());
    return End(false, text);
  }
  exerciseData.voiceUrl = text;
  voiceData = {};
  Attempt();
}

}  // namespace LK::Core
