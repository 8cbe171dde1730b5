// The part of LKProgressDataManager that downloads.

#include "common/log/LKLogger.h"
#include "common/text/StrictRecord.h"
#include "content/catalogue/CourseInfo.h"
#include "content/progress/LKLocalProgressDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <map>

using Inkleaf::LKLogger;
using ZM::Account::ZMAccount;
using ZM::Account::ZMAccountManager;

namespace LK::Core {
namespace {

/// The outer record of every answer. Its data is another JSON text.
struct LKDataContainer {
  int type = 0;
  std::string data;
};
ENGINE_DESCRIBE(LKDataContainer, (), (type, data))

template <class T>
std::shared_ptr<T> Unwrap(const std::string& text) {
  const auto container = Inkleaf::ReadStrictly<LKDataContainer>(text);
  auto payload = container ? Inkleaf::ReadStrictly<T>(container->data) : std::nullopt;
  return payload ? std::make_shared<T>(std::move(*payload)) : nullptr;
}

template <class T>
struct Question {
  std::string name;                      // for the log
  std::function<std::string()> message;  // made anew each time it is sent
  std::function<T()> local = {};         // answers while nobody is signed in
  std::vector<LKProgressDataManager::Answer<T>> callers = {};
};

/// The open requests by subject. Equal requests wait for the same answer.
template <class T>
struct Questions : engine::Owner {
  std::map<std::string, Question<T>> open;

  void Ask(const std::string& about, Question<T> question, LKProgressDataManager::Answer<T> caller) {
    const auto [place, isNew] = open.try_emplace(about, std::move(question));
    auto& callers = place->second.callers;
    if (std::ranges::find(callers, caller) == callers.end()) callers.push_back(std::move(caller));
    if (isNew) Send(about);
  }

  void Send(const std::string& about) {
    LKProgressDataManager::AfterFirstTries(Bind(this, [this, about] { SendNow(about); }));
  }

  void SendNow(const std::string& about) {
    const Question<T>& question = open.at(about);
    if (question.local && !ZMAccountManager::Instance().IsUserLoggedIn()) {
      return Tell(about, std::make_shared<T>(question.local()));
    }
    LKLogger::Log("Download" + question.name);
    const int changes = LKProgressDataManager::CountChanges();
    ZMAccount::DownloadGameData(ZMAccount::ActiveKidId(), question.message(),
                                Bind(this, [this, about, changes](bool success, const std::string& text) {
                                  if (changes != LKProgressDataManager::CountChanges()) return Send(about);
                                  Tell(about, success ? Unwrap<T>(text) : nullptr);
                                }));
  }

  void Tell(const std::string& about, const std::shared_ptr<T>& answer) {
    const auto question = open.extract(about);  // a caller may ask again at once
    LKLogger::Log(fmt::format("On{}Received: {}", question.mapped().name, answer ? "True" : "False"));
    for (const auto& caller : question.mapped().callers) caller(answer != nullptr, answer);
  }
};

template <class T>
void Ask(const std::string& about, Question<T> question, LKProgressDataManager::Answer<T> caller) {
  engine::World::Get().Part<Questions<T>>().Ask(about, std::move(question), std::move(caller));
}

}  // namespace

void LKProgressDataManager::DownloadCourseData(const CourseInfo& courseInfo, Answer<LKCourseProgressData> callback) {
  const std::string& id = courseInfo.id;
  Ask<LKCourseProgressData>(id,
                            {.name = "CourseData",
                             .message = [id] { return R"({"type": 8,"data":{"courseId":")" + id + R"("}})"; },
                             .local = [id] { return LKLocalProgressDataManager::GetCourseData(id); }},
                            std::move(callback));
}

void LKProgressDataManager::DownloadSemesterStarInfo(int semesterId, Answer<ResponseSemesterStarInfo> callback) {
  const auto message = [semesterId] { return fmt::format(R"({{"type":9,"data":{{"semester":{}}}}})", semesterId); };
  Ask<ResponseSemesterStarInfo>(std::to_string(semesterId),
                                {"SemesterStarInfo", message, LKLocalProgressDataManager::GetSemesterStarInfo},
                                std::move(callback));
}

void LKProgressDataManager::DownloadReportData(const CourseInfo& courseInfo, Answer<LKReportData> callback) {
  const auto message = [id = courseInfo.id] { return R"({"type":11,"data":{"courseId":")" + id + R"("}})"; };
  Ask<LKReportData>(courseInfo.id, {"ReportData", message}, std::move(callback));
}

void LKProgressDataManager::DownloadCourseLocationData(const std::string& productId,
                                                       Answer<CourseIdContainer> callback) {
  const auto message = [productId] {
    return fmt::format(R"({{"type":15,"data":{{"productId":"{}","kidAge":{}}}}})", productId,
                       ZMAccountManager::Instance().CurrentKidProfileData().age);
  };
  const auto ofGuest = [] { return CourseIdContainer(); };
  Ask<CourseIdContainer>(productId, {"CourseLocationData", message, ofGuest}, std::move(callback));
}

}  // namespace LK::Core
