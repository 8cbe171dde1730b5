// The half of LKProgressDataManager that asks.

#include "common/log/LKLogger.h"
#include "common/text/StrictRecord.h"
#include "content/catalogue/CourseInfo.h"
#include "content/progress/LKLocalProgressDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/scene/World.h"

#include <map>

using Inkleaf::LKLogger;
using ZM::Account::ZMAccount;
using ZM::Account::ZMAccountManager;

namespace LK::Core {
namespace {

template <class T>
using Answer = LKProgressDataManager::Answer<T>;

/// Every answer: its data is a JSON text of its own.
struct LKDataContainer {
  int type = 0;
  std::string data;
};
ENGINE_DESCRIBE(LKDataContainer, (), (type, data))

struct CourseIdContainer {
  std::string courseId;
};
ENGINE_DESCRIBE(CourseIdContainer, (), (courseId))

struct Downloads : engine::Owner {
  std::map<std::string, std::vector<Answer<LKCourseProgressData>>> courses;
  Answer<ResponseSemesterStarInfo> stars;
  Answer<LKReportData> report;
  engine::Callback<bool, const std::string&> location;

  static Downloads& Get() { return engine::World::Get().Part<Downloads>(); }
};

template <class T>
struct Question {
  std::string name;                              // for the log
  std::function<std::string()> message;          // made anew when another child has become active meanwhile
  std::function<T()> local;                      // answers while nobody is signed in
  std::function<void(std::shared_ptr<T>)> then;  // none where it failed
};

template <class T>
std::shared_ptr<T> Unwrap(const std::string& text) {
  const auto container = Inkleaf::ReadStrictly<LKDataContainer>(text);
  auto payload = container ? Inkleaf::ReadStrictly<T>(container->data) : std::nullopt;
  return payload ? std::make_shared<T>(std::move(*payload)) : nullptr;
}

template <class T>
void AskNow(const Question<T>& question) {
  if (question.local && !ZMAccountManager::Instance().IsUserLoggedIn()) {
    return question.then(std::make_shared<T>(question.local()));
  }
  LKLogger::Log("Download" + question.name);
  const ZMAccount::Kid kid = ZMAccount::ActiveKid();
  ZMAccount::DownloadGameData(
      kid.id, question.message(), Bind(&Downloads::Get(), [question, kid](bool success, const std::string& text) {
        if (kid != ZMAccount::ActiveKid()) return AskNow(question);
        const std::shared_ptr<T> payload = success ? Unwrap<T>(text) : nullptr;
        LKLogger::Log(
            fmt::format("On{}Received: {}  {} bytes", question.name, payload ? "True" : "False", text.size()));
        question.then(payload);
      }));
}

template <class T>
void Ask(const Question<T>& question) {
  LKProgressDataManager::AfterFirstTries(Bind(&Downloads::Get(), [question] { AskNow(question); }));
}

/// One at a time: `waiting` holds who has asked. An answer that was meant for an asker who is gone is dropped.
template <class T, class Callback, class Tell>
void AskAlone(Callback& waiting, Callback callback, Question<T> question, Tell tell) {
  if (waiting) return;
  waiting = callback;
  question.then = [&waiting, callback, tell](const std::shared_ptr<T>& payload) {
    if (!callback) return;
    waiting = nullptr;
    tell(callback, payload);
  };
  Ask(question);
}

constexpr auto kTellPayload = [](const auto& callback, const auto& payload) { callback(payload != nullptr, payload); };

void TellCourses(const std::shared_ptr<LKCourseProgressData>& progress) {
  auto& courses = Downloads::Get().courses;
  if (!progress) {
    for (const auto& [id, callbacks] : std::exchange(courses, {})) {
      for (const auto& callback : callbacks) callback(false, nullptr);
    }
  } else if (const auto waiting = courses.extract(progress->courseId)) {
    for (const auto& callback : waiting.mapped()) callback(true, progress);
  }
}

}  // namespace

void LKProgressDataManager::DownloadCourseData(const CourseInfo& courseInfo, Answer<LKCourseProgressData> callback) {
  const std::string& id = courseInfo.id;
  Downloads::Get().courses[id].push_back(std::move(callback));
  Ask<LKCourseProgressData>({.name = "CourseData",
                             .message = [id] { return R"({"type": 8,"data":{"courseId":")" + id + R"("}})"; },
                             .local = [id] { return LKLocalProgressDataManager::GetCourseData(id); },
                             .then = TellCourses});
}

void LKProgressDataManager::ClearCourseDataReceivedCallback() { Downloads::Get().courses.clear(); }

void LKProgressDataManager::DownloadSemesterStarInfo(int semesterId, Answer<ResponseSemesterStarInfo> callback) {
  const auto message = [semesterId] { return fmt::format(R"({{"type":9,"data":{{"semester":{}}}}})", semesterId); };
  AskAlone<ResponseSemesterStarInfo>(Downloads::Get().stars, std::move(callback),
                                     {"SemesterStarInfo", message, LKLocalProgressDataManager::GetSemesterStarInfo},
                                     kTellPayload);
}

void LKProgressDataManager::DownloadReportData(const CourseInfo& courseInfo, Answer<LKReportData> callback) {
  const auto message = [id = courseInfo.id] { return R"({"type":11,"data":{"courseId":")" + id + R"("}})"; };
  AskAlone<LKReportData>(Downloads::Get().report, std::move(callback), {"ReportData", message}, kTellPayload);
}

void LKProgressDataManager::DownloadCourseLocationData(const std::string& productId, int kidAge,
                                                       engine::Callback<bool, const std::string&> callback) {
  const auto message = [=, kid = ZMAccount::ActiveKid()] {
    const int age = kid == ZMAccount::ActiveKid() ? kidAge : ZMAccountManager::Instance().CurrentKidProfileData().age;
    return fmt::format(R"({{"type":15,"data":{{"productId":"{}","kidAge":{}}}}})", productId, age);
  };
  AskAlone<CourseIdContainer>(
      Downloads::Get().location, std::move(callback), {"CourseLocationData", message},
      [](const auto& tell, const auto& location) { tell(location != nullptr, location ? location->courseId : ""); });
}

}  // namespace LK::Core
