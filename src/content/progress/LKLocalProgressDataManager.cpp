#include "content/progress/LKLocalProgressDataManager.h"

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "common/text/StrictRecord.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/files/BrokenFiles.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <map>
#include <regex>
#include <set>

using engine::Files;
using Inkleaf::LKLogger;
using ZM::Account::ZMAccount;
namespace fs = std::filesystem;

namespace LK::Core {
namespace {

constexpr const char* kName = "LocalProgressData";

/// The first free path for this name: "NAME.mp3", "NAME-2.mp3" and so on.
template <class IsTaken>
fs::path FreePath(const std::string& name, const char* ending, IsTaken isTaken) {
  fs::path path = LKLocalProgressDataManager::GetFilePath(name + ending);
  for (int number = 2; isTaken(path); ++number) {
    path = LKLocalProgressDataManager::GetFilePath(fmt::format("{}-{}{}", name, number, ending));
  }
  return path;
}

/// Recognises recordings by their names, because the folder may also contain the user's own music.
bool IsRecording(const fs::path& path) {
  static const std::regex kName(R"([A-Z]\d\dW\d\dC\dT\d\dE\d\d(-\d+)?\.mp3)");  // as FreePath names them
  return std::regex_match(path.filename().string(), kName);
}

struct ProgressFile {
  fs::path path;
  LKLocalProgressData data;

  /// The folder may have moved since the data was stored, with a new computer or another user's name.
  ProgressFile(fs::path path, LKLocalProgressData stored = {}) : path(std::move(path)), data(std::move(stored)) {
    for (LKCourseExerciseData& exercise : data.ExerciseDataList) {
      if (exercise.voiceUrl.empty()) continue;
      exercise.voiceUrl = this->path.parent_path() / fs::path(exercise.voiceUrl).filename();
    }
  }

  bool IsOf(const ZMAccount::Kid& kid) const { return kid == ZMAccount::Kid{data.accountId, data.kidId}; }

  // The best stars stay, and the last recording. What was finished stays so, even if the course has since got another
  // last question or task.
  void Add(LKCourseExerciseData exercise) {
    const auto known = std::ranges::find(data.ExerciseDataList, exercise.exerciseId, &LKCourseExerciseData::exerciseId);
    if (known == data.ExerciseDataList.end()) return data.ExerciseDataList.push_back(std::move(exercise));
    const bool isLast = exercise.isLast || known->isLast;
    const int stars = std::max(exercise.numOfStars, known->numOfStars);
    if (exercise.voiceUrl.empty() && !known->voiceUrl.empty()) {
      exercise.voiceUrl = known->voiceUrl;
      exercise.question = known->question;  // the course may ask something else there by now
    }
    if (exercise.totalTime > 0) *known = std::move(exercise);  // otherwise the exercise has only started again
    known->isLast = isLast;
    known->numOfStars = stars;
  }
  void Add(LKCourseTaskData task) {
    const auto known = std::ranges::find(data.TaskDataList, task.taskId, &LKCourseTaskData::taskId);
    if (known == data.TaskDataList.end()) return data.TaskDataList.push_back(std::move(task));
    if (task.latestExerciseId.empty()) return;
    const bool hasEndedDay = known->isLast && !known->latestExerciseId.empty();
    *known = std::move(task);
    known->isLast = known->isLast || hasEndedDay;
  }

  std::optional<LKCourseTaskData> TaskEndedBy(const LKCourseExerciseData& exercise) const {
    const auto found = std::ranges::find(data.TaskDataList, exercise.exerciseId, &LKCourseTaskData::latestExerciseId);
    return found == data.TaskDataList.end() ? std::nullopt : std::optional(*found);
  }
  bool HasRecording(const fs::path& recording) const {
    return std::ranges::find(data.ExerciseDataList, recording.string(), &LKCourseExerciseData::voiceUrl) !=
           data.ExerciseDataList.end();
  }
};

/// A file for the guest who plays, and one for each earlier guest whose results were offered to a child and neither
/// have arrived nor wait in the upload queue.
struct LocalProgress : engine::Owner {
  std::vector<ProgressFile> files;
  std::map<fs::path, std::vector<std::uint8_t>> unsavedRecordings;  // each save tries them again
  int saveError = 0;
  bool isUploading = false;
  engine::Callback<bool> onUploaded;

  static LocalProgress& Get() { return engine::World::Get().Part<LocalProgress>(); }

  LocalProgress() {
    ZM::Account::ZMAccountManager::Instance().OnAccountDeleted.Add(this, [this](const auto& family) {
      Delete([&](const ProgressFile& file) { return file.data.accountId == family.id; });
    });
    std::error_code none;
    const std::set<fs::path> all(fs::directory_iterator(Files::DataFolder(), none), {});
    bool areAllKnown = std::ranges::none_of(all, engine::BrokenFiles::IsOne);
    for (const fs::path& path : all) {
      if (path.has_extension() || !path.filename().string().starts_with(kName)) continue;
      const auto text = Files::ReadText(path);
      if (!text) {
        LKLogger::LogError("Load local progress data fail! Exception: it can't be read");
        areAllKnown = false;
      } else if (auto stored = Inkleaf::ReadStrictly<LKLocalProgressData>(*text)) {
        files.push_back({path, std::move(*stored)});
      } else {
        engine::BrokenFiles::SetAside(path);
        areAllKnown = false;
      }
    }
    JoinFilesOfGuest();
    if (areAllKnown) DeleteStrayRecordings(all);
  }

  /// Merges the guest's files: a start that couldn't read the first file has created another one.
  void JoinFilesOfGuest() {
    const auto isOfGuest = [](const ProgressFile& file) { return file.IsOf({}); };
    if (std::ranges::count_if(files, isOfGuest) < 2) return;
    ProgressFile& first = OfGuest();
    for (const ProgressFile& file : files) {
      if (&file == &first || !isOfGuest(file)) continue;
      for (const LKCourseExerciseData& exercise : file.data.ExerciseDataList) first.Add(exercise);
      for (const LKCourseTaskData& task : file.data.TaskDataList) first.Add(task);
    }
    Save(first);
    if (saveError != 0) return;
    std::erase_if(files, [&, kept = first.path](const ProgressFile& file) {
      return isOfGuest(file) && file.path != kept && Files::Delete(file.path);
    });
  }

  /// Deletes recordings without results, which remain if the application is killed.
  void DeleteStrayRecordings(const std::set<fs::path>& all) const {
    for (const fs::path& path : all) {
      const auto isHeld = [&](const ProgressFile& file) { return file.HasRecording(path); };
      if (IsRecording(path) && std::ranges::none_of(files, isHeld)) Files::Delete(path);
    }
  }

  template <class Which>
  void Delete(Which which) {
    std::erase_if(files, [&](const ProgressFile& file) {
      if (!which(file)) return false;
      Files::Delete(file.path);  // first, so that no kill leaves results without their recordings
      for (const LKCourseExerciseData& exercise : file.data.ExerciseDataList) {
        if (exercise.voiceUrl.empty()) continue;
        Files::Delete(exercise.voiceUrl);
        unsavedRecordings.erase(exercise.voiceUrl);
      }
      return true;
    });
  }

  ProgressFile& OfGuest() {
    const auto found = std::ranges::find_if(files, [](const ProgressFile& file) { return file.IsOf({}); });
    if (found != files.end()) return *found;
    return files.emplace_back(FreePath(kName, "", [this](const fs::path& path) {
      std::error_code none;
      return fs::exists(path, none) || std::ranges::find(files, path, &ProgressFile::path) != files.end();
    }));
  }

  void Save(const ProgressFile& file) {
    if (file.data.ExerciseDataList.empty() && file.data.TaskDataList.empty()) return;
    Files::TakeWriteError();
    std::erase_if(unsavedRecordings, [](const auto& one) { return Files::Write(one.first, one.second); });
    const bool saved = Files::Write(file.path, engine::WriteRecord(file.data));
    if (!saved) LKLogger::LogError("Save local progress data fail! Exception: the file can't be written");
    saveError = saved && unsavedRecordings.empty() ? 0 : std::max(Files::TakeWriteError(), 1);
  }

  void OfferTo(const ZMAccount::Kid& kid) {
    ProgressFile& file = OfGuest();
    if (file.data.ExerciseDataList.empty()) return;
    file.data.accountId = kid.accountId;
    file.data.kidId = kid.id;
    Save(file);
  }

  bool Has(const ZMAccount::Kid& kid) const {
    return std::ranges::any_of(files, [&](const ProgressFile& file) { return file.IsOf(kid); });
  }

  void Send(const ZMAccount::Kid& kid) const {
    for (const ProgressFile& file : files) {
      if (!file.IsOf(kid)) continue;
      // Copies: the stored ones keep their recordings.
      for (LKCourseExerciseData exercise : file.data.ExerciseDataList) {
        const std::string voice = std::exchange(exercise.voiceUrl, {});
        const auto unsaved = unsavedRecordings.find(voice);
        auto recording = unsaved == unsavedRecordings.end() ? Files::ReadBytes(voice) : std::optional(unsaved->second);
        LKProgressDataManager::UploadSavedExerciseData(exercise, file.TaskEndedBy(exercise),
                                                       std::move(recording).value_or(std::vector<std::uint8_t>()));
      }
    }
  }

  /// Passes the results that haven't arrived to the upload queue. If the queue can't store them, the files are kept.
  void HandOver(const ZMAccount::Kid& kid) {
    if (!LKProgressDataManager::TakeOverSavedData()) return;
    Delete([&](const ProgressFile& file) { return file.IsOf(kid); });
  }

  void OnUploadsEnded(bool allSent, const ZMAccount::Kid& kid) {
    isUploading = false;
    HandOver(kid);
    const auto tell = std::exchange(onUploaded, {});
    if (kid == ZMAccount::ActiveKid()) {
      tell(allSent);
    } else {
      LKLocalProgressDataManager::UploadLocalData(tell);
    }
    ProgressEvents::Get().onLocalDataUploaded();
  }
};

}  // namespace

void LKLocalProgressDataManager::Initialize() { LocalProgress::Get(); }
void LKLocalProgressDataManager::SaveData() { LocalProgress::Get().Save(LocalProgress::Get().OfGuest()); }
int LKLocalProgressDataManager::TakeSaveError() { return std::exchange(LocalProgress::Get().saveError, 0); }

fs::path LKLocalProgressDataManager::GetFilePath(std::string_view fileName) {
  return Files::Inside(Files::DataFolder(), fileName).value_or(fs::path());
}

void LKLocalProgressDataManager::SaveExerciseData(LKCourseExerciseData exerciseData,
                                                  std::span<const std::uint8_t> recordingData) {
  LocalProgress& local = LocalProgress::Get();
  if (!recordingData.empty()) {
    const ProgressFile& guest = local.OfGuest();
    exerciseData.voiceUrl =
        FreePath(exerciseData.exerciseId, ".mp3", [&](const fs::path& path) {
          std::error_code none;
          const auto holds = [&](const ProgressFile& file) { return file.HasRecording(path); };
          // An unknown recording may belong to results that can't be read.
          return !holds(guest) && (std::ranges::any_of(local.files, holds) || fs::exists(path, none));
        }).string();
    local.unsavedRecordings[exerciseData.voiceUrl].assign(recordingData.begin(), recordingData.end());
  }
  local.OfGuest().Add(exerciseData);
  SaveTaskData(LKCourseTaskData::Of(exerciseData));
}

void LKLocalProgressDataManager::SaveTaskData(const LKCourseTaskData& taskData) {
  if (taskData.isLast) Inkleaf::LKAnalytics::ActionLessonEnd(taskData.courseId, "LessonSchedulePage");
  LocalProgress::Get().OfGuest().Add(taskData);
  LKDataManager::Instance().currentCourseTaskFinished = true;
  SaveData();
}

LKCourseProgressData LKLocalProgressDataManager::GetCourseData(const std::string& courseId) {
  const ProgressFile& file = LocalProgress::Get().OfGuest();
  LKCourseProgressData course{.courseId = courseId};
  for (const LKCourseExerciseData& exercise : file.data.ExerciseDataList) {
    if (exercise.courseId == courseId) course.Add(exercise, file.TaskEndedBy(exercise));
  }
  return course;
}

ResponseSemesterStarInfo LKLocalProgressDataManager::GetSemesterStarInfo() {
  ResponseSemesterStarInfo all;
  for (const CourseInfo* course : LKDataManager::Instance().AllCourseInfo()) {
    const LKCourseProgressData progress = GetCourseData(course->id);
    all.courseStarInfoList.push_back(
        {.courseId = course->id, .numOfStars = progress.numOfStars, .finished = progress.IsFinished()});
  }
  return all;
}

void LKLocalProgressDataManager::SendWaiting() {
  LocalProgress& local = LocalProgress::Get();
  if (!ZM::Account::ZMAccountManager::Instance().IsUserLoggedIn() || local.isUploading) return;
  const ZMAccount::Kid kid = ZMAccount::ActiveKid();
  local.OfferTo(kid);
  if (!local.Has(kid)) return;
  local.Send(kid);
  LKProgressDataManager::StopWaitingForRequests();
  local.HandOver(kid);
}

void LKLocalProgressDataManager::UploadLocalData(engine::Callback<bool> OnDataUploaded) {
  LocalProgress& local = LocalProgress::Get();
  if (!ZM::Account::ZMAccountManager::Instance().IsUserLoggedIn()) {
    return OnDataUploaded(local.OfGuest().data.ExerciseDataList.empty());
  }
  const ZMAccount::Kid kid = ZMAccount::ActiveKid();
  local.OfferTo(kid);
  if (!local.Has(kid)) return OnDataUploaded(true);
  local.onUploaded = std::move(OnDataUploaded);
  if (std::exchange(local.isUploading, true)) return;

  local.Send(kid);
  LKProgressDataManager::FinishUploads(
      "LKLocalProgressDataManager", Bind(&local, [&local, kid](bool allSent) { local.OnUploadsEnded(allSent, kid); }));
}

}  // namespace LK::Core
