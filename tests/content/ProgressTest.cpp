#include "content/ContentWorld.h"
#include "content/progress/LKGameUnlocker.h"
#include "content/progress/LKLocalProgressDataManager.h"
#include "content/progress/LKProgressDataCache.h"
#include "content/progress/LKProgressDataManager.h"
#include "devtools/commands/TestFamily.h"
#include "engine/files/Files.h"
#include "engine/web/WebClient.h"
#include "support/BackendProcess.h"
#include "support/FullDisk.h"
#include "support/LogLines.h"
#include "support/WriteFile.h"
#include "ui-services/popups/ZMGenericPopupManager.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <sys/inotify.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <random>

namespace LK::Core {
namespace {

using engine::Bind;
using engine::Files;
using testing::ElementsAre;
using testing::HasSubstr;
using ZM::Account::ZMAccountManager;
using ZM::Base::GenericPopup::ZMGenericPopupManager;
using Gateway = LKProgressDataManager;
using Local = LKLocalProgressDataManager;

constexpr const char* kDay = "L03W00C1";
constexpr const char* kAway = R"({"path": "/s/zmf/*", "refuse": true})";
const std::vector<std::uint8_t> kVoice = {0xFF, 0xFB, 0, 1, 2};

LKCourseExerciseData Exercise(int task, int index, int stars, bool isLast = false) {
  const std::string taskId = fmt::format("{}T{:02}", kDay, task);
  return {.exerciseId = fmt::format("{}E{:02}", taskId, index),
          .taskId = taskId,
          .courseId = kDay,
          .index = index,
          .isLast = isLast,
          .numOfStars = stars,
          .totalTime = 10};
}

std::filesystem::path ProgressPath() { return Local::GetFilePath("LocalProgressData"); }
std::filesystem::path UploadsFolder() { return Files::DataFolder() / "Uploads"; }

struct ProgressTest : ContentWorld {
  ProgressTest() {
    UseBackend(backend.Address());
    LoadCatalogue();
  }

  static void SignIn(const char* family = "lin") { ZM::Account::SignInTestFamily(family, 4).Wait(); }
  /// Nothing is told of the end, as with a kill.
  void StartAgain() {
    Restart();
    UseBackend(backend.Address());
    LoadCatalogue();
    Gateway::Initialize();
  }
  static void ChooseKid(int place) {
    ZMAccountManager::Instance().SetActiveKid(ZMAccountManager::Instance().Profile().kidProfileDatas.at(place).id);
  }
  template <class T>
  T Download(void (*download)(const CourseInfo&, Gateway::Answer<T>), const char* course = kDay) {
    std::shared_ptr<T> answer;
    download(*LKDataManager::Instance().FindCourse(course),
             Bind(&asker, [&](bool, const std::shared_ptr<T>& data) { answer = data; }));
    return RunUntil([&] { return answer != nullptr; }) ? *answer : throw std::runtime_error("no answer");
  }
  int Stars() { return Download(Gateway::DownloadCourseData).numOfStars; }
  std::vector<std::uint8_t> Recording(const std::string& address) {
    auto request = engine::WebRequest::Get(address);
    request.headers = {{"Authorization", ZMAccountManager::Instance().GetAccountToken()}};
    const auto voice = engine::WebClient::Get().Send(std::move(request));
    world->Settle();
    return {voice->Text().begin(), voice->Text().end()};
  }
  void UpdateKid() {
    bool arrived = false;
    LKGameUnlocker::UpdateKidProgressData(Bind(&asker, [&](bool success) { arrived = success; }));
    ASSERT_TRUE(RunUntil([&] { return arrived; }));
  }
  int WaitForUploads() {
    int failed = -1;
    Gateway::WaitForCurrentRequests(Bind(&asker, [&](int count) { failed = count; }));
    RunUntil([&] { return failed >= 0; });
    return failed;
  }
  void AnswerPopup(bool retry) {
    ASSERT_TRUE(RunUntil(ZMGenericPopupManager::IsShowing));
    world->Run(0.5);
    Press(retry ? "RightButton" : "LeftButton");
    world->Run(1);
  }

  BackendProcess backend;
};

TEST_F(ProgressTest, TheBackendAnswersProgressStarsReportAndLocationFromTheResults) {
  SignIn();
  UpdateKid();
  EXPECT_EQ(LKGameUnlocker::TargetCourseId(), kDay);
  const CourseInfo& day = *LKGameUnlocker::GetCourseInfoById(kDay);
  EXPECT_EQ(LKGameUnlocker::GetCourseStar(day), -1);

  LogLines log;
  Gateway::UploadCourseExerciseData(Exercise(1, 0, 3));
  Gateway::UploadCourseExerciseData(Exercise(1, 0, 1));
  auto spoken = Exercise(3, 2, 2, true);
  spoken.question = "这是鸟。这是什么？";
  Gateway::UploadVoiceExerciseData(spoken, kVoice);
  EXPECT_EQ(WaitForUploads(), 0);
  EXPECT_THAT(backend.Requests("/s/zmf/post").back().body,
              HasSubstr(R"({\"type\":8,\"data\":{\"type\":1,\"data\":{\"taskId\":\"L03W00C1T03\",\"courseId\":)"
                        R"(\"L03W00C1\",\"index\":2,\"kidId\":0,\"videoPlayPercent\":0,\"latestExerciseId\":)"
                        R"(\"L03W00C1T03E02\",\"isLast\":true}}})"));

  LKDataManager::Instance().currentCourseProgressData =
      std::make_shared<LKCourseProgressData>(Download(Gateway::DownloadCourseData));
  EXPECT_FALSE(LKGameUnlocker::IsCourseTaskFinished(day.courseTaskList[0]));
  EXPECT_TRUE(LKGameUnlocker::IsCourseTaskFinished(day.courseTaskList[2]));

  UpdateKid();
  EXPECT_EQ(LKGameUnlocker::GetCourseStar(day), 5);
  EXPECT_TRUE(LKGameUnlocker::IsCourseFinished(day));
  EXPECT_EQ(LKGameUnlocker::TargetCourseId(), "L03W00C2");

  const LKReportData report = Download(Gateway::DownloadReportData);
  EXPECT_EQ(std::tie(report.title, report.starsGotNum, report.numOfExercises, report.totalTime),
            std::tuple(day.courseName, 5, 2, 20));
  EXPECT_EQ(report.starsTotalNum, day.TotalStarNum());
  EXPECT_EQ(report.exercises.at(0).question, spoken.question);
  EXPECT_EQ(Recording(report.exercises.at(0).voiceUrl), kVoice);
  EXPECT_EQ(Download(Gateway::DownloadReportData, "L03W00C5").progress.size(), 5u);

  const std::vector<std::string> lines = log.Take();
  EXPECT_THAT(lines, testing::Contains(HasSubstr("Successfully uploaded")));
  for (const std::string& line : lines) {
    EXPECT_THAT(line, testing::Not(testing::AnyOf(HasSubstr(report.kidName), HasSubstr("/recordings/"),
                                                  HasSubstr(ZMAccountManager::Instance().GetAccountToken()))));
  }
}

TEST_F(ProgressTest, ADayThatHasLostQuestionsSinceGivesNoMoreThanAllItsStars) {
  SignIn();
  const int most = LKGameUnlocker::GetCourseInfoById(kDay)->TotalStarNum();
  for (int index = 0; index <= most / 3; ++index) Gateway::UploadCourseExerciseData(Exercise(1, index, 3));
  EXPECT_EQ(WaitForUploads(), 0);
  const LKReportData report = Download(Gateway::DownloadReportData);
  EXPECT_EQ(report.starsGotNum, most);
  EXPECT_EQ(report.starsTotalNum, most);
}

TEST_F(ProgressTest, ResultsWaitWhileTheBackendIsAwayAndArriveOnceForTheirChild) {
  SignIn();
  backend.AddFault(R"({"path": "/s/zmf/post", "refuse": true})");
  Gateway::UploadVoiceExerciseData(Exercise(1, 0, 3), kVoice);
  world->Run(3);
  ChooseKid(1);
  Gateway::UploadCourseExerciseData(Exercise(1, 1, 2));
  world->Run(3);

  ZMAccountManager::Instance().LogOut();
  SignIn("wang");
  world->Run(1);
  backend.ClearFaults();
  const std::size_t tries = backend.Requests("/s/zmf/post").size();
  world->Run(3);
  EXPECT_EQ(WaitForUploads(), 0);
  EXPECT_EQ(Stars(), 0);

  ZMAccountManager::Instance().LogOut();
  SignIn();
  world->Run(5);
  EXPECT_EQ(backend.Requests("/s/zmf/post").size(), tries + 2);
  EXPECT_EQ(backend.Requests("/s/zmf/upload").size(), 1u);
  EXPECT_EQ(Stars(), 3);
  ChooseKid(1);
  EXPECT_EQ(Stars(), 2);
}

TEST_F(ProgressTest, WaitingResultsOutliveTheRunAndArriveOnceForTheirChild) {
  SignIn();
  backend.AddFault(kAway);
  Gateway::UploadVoiceExerciseData(Exercise(3, 2, 3, true), kVoice);
  ChooseKid(1);
  Gateway::UploadCourseExerciseData(Exercise(1, 0, 2));

  StartAgain();  // only the recording gets through, and one more result joins them
  backend.ClearFaults();
  backend.AddFault(R"({"path": "/s/zmf/post", "refuse": true})");
  SignIn();
  Gateway::UploadCourseExerciseData(Exercise(1, 1, 1));
  EXPECT_EQ(WaitForUploads(), 1) << "nobody waits for results of an earlier run";
  EXPECT_EQ(Gateway::GetFailedRequestIDs().size(), 3u) << "without the other child's";

  StartAgain();
  backend.ClearFaults();
  const std::size_t tries = backend.Requests("/s/zmf/post").size();
  SignIn("wang");
  world->Run(2);
  EXPECT_EQ(backend.Requests("/s/zmf/post").size(), tries);

  for (int run = 0; run < 2; ++run) {
    StartAgain();
    SignIn();
    world->Run(2);
    EXPECT_EQ(backend.Requests("/s/zmf/post").size(), tries + 4);
  }
  EXPECT_EQ(backend.Requests("/s/zmf/upload").size(), 1u);
  EXPECT_TRUE(std::filesystem::is_empty(UploadsFolder()));
  EXPECT_EQ(Download(Gateway::DownloadReportData).exercises.size(), 1u);
  EXPECT_EQ(Stars(), 4);
  UpdateKid();
  EXPECT_TRUE(LKGameUnlocker::IsCourseFinished(*LKGameUnlocker::GetCourseInfoById(kDay)));
  ChooseKid(1);
  EXPECT_EQ(Stars(), 2);
}

TEST_F(ProgressTest, ADayWhoseLastResultWasKeptJustBeforeAKillIsFinishedAtTheFirstLook) {
  SignIn();
  ChooseKid(1);
  Gateway::UploadVoiceExerciseData(Exercise(3, 2, 3, true), kVoice);
  ASSERT_TRUE(Files::Delete(UploadsFolder() / "00000002.json")) << "the task's record";

  StartAgain();
  StartAgain();  // nobody has signed in meanwhile
  SignIn();
  UpdateKid();
  const CourseInfo& day = *LKGameUnlocker::GetCourseInfoById(kDay);
  EXPECT_FALSE(LKGameUnlocker::IsCourseFinished(day)) << "for the other child";
  ChooseKid(1);
  UpdateKid();
  EXPECT_EQ(LKGameUnlocker::GetCourseStar(day), 3);
  EXPECT_TRUE(LKGameUnlocker::IsCourseFinished(day));
  EXPECT_TRUE(std::filesystem::is_empty(UploadsFolder()));
}

TEST_F(ProgressTest, AnEarlierResultThatHangsHoldsUpNeitherAGuestNorTheSameChildTwice) {
  SignIn();
  Gateway::UploadCourseExerciseData(Exercise(1, 0, 2));
  StartAgain();
  engine::WebClient::Get().TestFaults() = {{.address = "/s/zmf/post", .stall = 1000}};
  int answers = 0;
  const auto ask = [&] {
    Gateway::DownloadSemesterStarInfo(
        0, Bind(&asker, [&](bool, std::shared_ptr<ResponseSemesterStarInfo>) { ++answers; }));
    world->Run(2);
  };

  SignIn();
  ask();
  EXPECT_EQ(answers, 0);
  ZMAccountManager::Instance().LogOut();
  world->Run(0.1);
  EXPECT_EQ(answers, 1);

  SignIn();
  ask();
  world->Run(60);  // it has failed once, and is being tried again and again
  EXPECT_EQ(answers, 2);
  ask();
  EXPECT_EQ(answers, 3);
}

TEST_F(ProgressTest, AQuestionCountsTheResultThatIsStillOnItsWay) {
  SignIn();
  engine::WebClient::Get().TestFaults() = {{.delay = 1}};
  Gateway::UploadVoiceExerciseData(Exercise(1, 0, 3), kVoice);
  EXPECT_EQ(Stars(), 3);
}

TEST_F(ProgressTest, AnExercisePlayedAgainCountsOnceWhileItWaitsForTheBackend) {
  SignIn();
  Gateway::UploadCourseExerciseData(Exercise(1, 0, 2));
  EXPECT_EQ(WaitForUploads(), 0);
  backend.AddFault(R"({"path": "/s/zmf/post", "refuse": true})");
  Gateway::UploadCourseExerciseData(Exercise(1, 0, 3));
  LKCourseProgressData day = Download(Gateway::DownloadCourseData);
  Gateway::AddWaitingResults(day);
  EXPECT_EQ(day.numOfStars, 3);
}

TEST_F(ProgressTest, AnExerciseThatHasOnlyBegunAgainKeepsItsTimes) {
  const auto sing = [](int seconds) {
    LKCourseExerciseData song = Exercise(1, 0, 0, true);
    song.totalTime = song.voiceTime = seconds;
    return song;
  };
  for (const bool signedIn : {false, true}) {
    if (signedIn) SignIn();
    Gateway::UploadCourseExerciseData(sing(0));
    Gateway::AmendCourseExerciseData(sing(43));
    Gateway::UploadCourseExerciseData(sing(0));
    EXPECT_EQ(Download(Gateway::DownloadCourseData).taskProgresses.at(0).voiceTime, 43);
  }
  const auto requests = backend.Requests("/s/zmf/post");
  EXPECT_EQ(requests.size(), 5u) << "three records of the song, and the task's for each beginning";

  backend.AddFault(R"({"path": "/s/zmf/post", "times": 1, "answer": {"status": 503}})");
  Gateway::AmendCourseExerciseData(sing(50));
  world->Run(0.5);
  Gateway::UploadCourseExerciseData(sing(0));  // arrives first
  world->Run(2);
  EXPECT_EQ(Download(Gateway::DownloadCourseData).taskProgresses.at(0).voiceTime, 50);
}

TEST_F(ProgressTest, AResultWhoseAnswerIsLostOrBadIsSentAgainAndCountsOnce) {
  SignIn();
  for (const char* fault : {R"("cutAfter": 5)", R"("answer": {"status": 200, "body": "?"})",
                            R"("answer": {"status": 200, "body": "{\"code\": \"0\"}"})",
                            R"("answer": {"status": 200, "body": "{\"error\": \"busy\"}"})",
                            R"("answer": {"status": 200, "body": "{\"code\": 1070}"})"}) {
    backend.AddFault(fmt::format(R"({{"path": "/s/zmf/post", "times": 1, {}}})", fault));
  }
  backend.AddFault(R"({"path": "/s/zmf/upload", "times": 1, "answer": {"body": "{\"code\": 0}"}})");
  Gateway::UploadVoiceExerciseData(Exercise(1, 0, 3), kVoice);
  world->Run(10);
  EXPECT_EQ(backend.Requests("/s/zmf/upload").size(), 2u);
  EXPECT_EQ(backend.Requests("/s/zmf/post").size(), 6u);
  EXPECT_EQ(Download(Gateway::DownloadCourseData).totalTime, 10);
  EXPECT_EQ(Download(Gateway::DownloadReportData).exercises.size(), 1u);
}

TEST_F(ProgressTest, WhoGoesOnWithoutTheBackendIsAskedOnceAndKeepsTheResults) {
  SignIn();
  backend.AddFault(kAway);
  std::optional<bool> allSent;  // a popup's answer comes after finish() has returned
  const auto finish = [&] {
    allSent.reset();
    Gateway::FinishUploads("test", Bind(&asker, [&](bool sent) { allSent = sent; }));
    world->Run(1);
    return allSent;
  };
  ChooseKid(1);
  Gateway::UploadCourseExerciseData(Exercise(1, 0, 2));
  ChooseKid(0);
  Gateway::UploadVoiceExerciseData(Exercise(1, 3, 3, true), kVoice);
  EXPECT_EQ(finish(), std::nullopt);
  EXPECT_THAT(Gateway::GetFailedRequestIDs(), ElementsAre("L03W00C1T01E03", "L03W00C1T01"));
  AnswerPopup(false);
  EXPECT_EQ(finish(), true) << "nobody is asked twice about the same results";
  Gateway::UploadCourseExerciseData(Exercise(1, 1, 1));
  EXPECT_EQ(finish(), std::nullopt) << "but about new ones";
  AnswerPopup(false);

  int late = 0;
  ProgressEvents::Get().onLateResultsArrived.Add(&asker, [&] { ++late; });
  backend.ClearFaults();
  world->Run(3);
  EXPECT_EQ(late, 1);
  EXPECT_EQ(Stars(), 4);
  EXPECT_TRUE(std::filesystem::is_empty(UploadsFolder()));
  ChooseKid(1);
  EXPECT_EQ(Stars(), 2);
}

TEST_F(ProgressTest, WaitingResultsLeaveRoomForOtherRequests) {
  SignIn();
  backend.AddFault(kAway);
  for (int index = 0; index < 20; ++index) Gateway::UploadCourseExerciseData(Exercise(1, index, 1));
  world->Run(2);
  const std::size_t tries = backend.Requests("/s/zmf/post").size();
  world->Run(5);
  EXPECT_LE(backend.Requests("/s/zmf/post").size(), tries + 5);
  backend.ClearFaults();
  world->Run(3);
  EXPECT_EQ(Stars(), 20);
}

TEST_F(ProgressTest, AnAnswerThatTheFamilyHasOvertakenIsAskedForAgain) {
  SignIn();
  const auto turnSix = [] {
    const auto& kid = ZMAccountManager::Instance().CurrentKidProfileData();
    ZMAccountManager::Instance().UpdateKidProfile(kid.id, kid.name, 6, kid.gender, {});
  };
  for (const bool isSibling : {false, true}) {
    if (isSibling) Gateway::UploadCourseExerciseData(Exercise(3, 0, 3, true));
    WaitForUploads();
    engine::WebClient::Get().TestFaults() = {{.address = "/s/zmf/get", .stall = 2, .times = 2}};
    LKGameUnlocker::UpdateKidProgressData({});
    world->Run(0.5);
    if (isSibling) {
      ChooseKid(1);
    } else {
      turnSix();
    }
    UpdateKid();
    EXPECT_THAT(LKGameUnlocker::CourseStarInfoList(), testing::IsEmpty());
    EXPECT_EQ(LKGameUnlocker::TargetCourseId(), "S01W20C1") << "the course for those of six";
  }
}

TEST_F(ProgressTest, AnAnswerFromBeforeAResultIsAskedForAgain) {
  SignIn();
  engine::WebClient::Get().TestFaults() = {{.address = "/s/zmf/get", .stall = 2, .times = 1},
                                           {.address = "/s/zmf/post", .stall = 3, .times = 1}};
  std::vector<int> stars;
  const auto ask = [&] {
    Gateway::DownloadCourseData(*LKDataManager::Instance().FindCourse(kDay),
                                Bind(&asker, [&](bool, const auto& data) { stars.push_back(data->numOfStars); }));
    world->Run(0.5);
  };
  ask();  // the page opens, and a task is played and left
  Gateway::UploadCourseExerciseData(Exercise(1, 0, 3));
  ask();
  world->Run(6);
  EXPECT_THAT(stars, ElementsAre(3, 3));
}

TEST_F(ProgressTest, AChildsPlaceThatDidNotComeIsMissed) {
  SignIn();
  engine::WebClient::Get().TestFaults() = {{.address = "/s/zmf/get", .delay = 1, .times = 1}};  // the stars
  backend.AddFault(R"({"path": "/s/zmf/get", "times": 1, "answer": {"status": 503}})");
  for (const bool isComplete : {false, true}) {
    std::optional<bool> success;
    LKGameUnlocker::UpdateKidProgressData(Bind(&asker, [&](bool came) { success = came; }));
    world->Run(2);
    EXPECT_EQ(success, isComplete);
    EXPECT_TRUE(LKGameUnlocker::HasProgressData());
    EXPECT_EQ(LKGameUnlocker::TargetCourseId(), isComplete ? kDay : "");
  }
}

TEST_F(ProgressTest, WithoutAnAccountTheFileAnswersAlsoInTheNextRun) {
  Gateway::UploadCourseExerciseData(Exercise(3, 0, 3));
  Gateway::UploadCourseExerciseData(Exercise(3, 1, 2, true));
  Gateway::UploadCourseExerciseData(Exercise(3, 0, 1));
  Restart();
  const CourseInfo& day = *LoadCatalogue().FindCourse(kDay);
  EXPECT_EQ(Stars(), 5);
  UpdateKid();
  EXPECT_TRUE(LKGameUnlocker::IsCourseFinished(day));
  EXPECT_FALSE(LKGameUnlocker::IsWeekFinished(*day.parentWeekInfo));
  EXPECT_TRUE(LKGameUnlocker::IsLatestWeeksCourseFinished(0));
  EXPECT_FALSE(LKGameUnlocker::IsLatestWeeksCourseFinished(6)) << "that is the fifth day";
  const auto& lastDay = LKGameUnlocker::GetCourseInfoById("L03W03C5")->courseTaskList;
  const std::string task = lastDay.at(lastDay.size() - 2).id;
  Gateway::UploadCourseExerciseData(
      {.exerciseId = task + "E00", .taskId = task, .courseId = "L03W03C5", .isLast = true, .totalTime = 1});
  EXPECT_FALSE(LKGameUnlocker::IsSemesterFinished());
  UpdateKid();
  EXPECT_TRUE(LKGameUnlocker::IsSemesterFinished());
  EXPECT_THAT(*Files::ReadText(ProgressPath()), HasSubstr(R"("latestExerciseId":"L03W00C1T03E01")"));
  EXPECT_THAT(backend.Requests("/s/*"), testing::IsEmpty());
}

TEST_F(ProgressTest, LocalResultsFollowTheSignInAlsoWhenTheFamilyGoesOnWithoutTheBackend) {
  for (const bool goesOn : {true, false}) {
    Gateway::UploadVoiceExerciseData(Exercise(3, 2, 3, true), kVoice);
    SignIn(goesOn ? "lin" : "wang");
    backend.AddFault(kAway);
    std::optional<bool> uploaded;
    Local::UploadLocalData(Bind(&asker, [&](bool success) { uploaded = success; }));
    EXPECT_FALSE(std::filesystem::exists(UploadsFolder()) && !std::filesystem::is_empty(UploadsFolder()))
        << "after a kill, two copies would be sent";
    AnswerPopup(true);
    if (!goesOn) backend.ClearFaults();
    AnswerPopup(!goesOn);
    EXPECT_EQ(uploaded, !goesOn);
    Local::SaveData();
    EXPECT_FALSE(std::filesystem::exists(ProgressPath()));
    EXPECT_FALSE(std::filesystem::exists(Local::GetFilePath("L03W00C1T03E02.mp3")));

    backend.ClearFaults();
    ChooseKid(1);
    Local::UploadLocalData({});
    EXPECT_EQ(Stars(), 0) << "a brother or sister gets them";
    ChooseKid(0);
    world->Run(2);
    EXPECT_EQ(Download(Gateway::DownloadReportData).exercises.size(), 1u);
    UpdateKid();
    EXPECT_TRUE(LKGameUnlocker::IsCourseFinished(*LKGameUnlocker::GetCourseInfoById(kDay)));
    ZMAccountManager::Instance().LogOut();
  }
}

TEST_F(ProgressTest, TheNextGuestsResultsDontJoinThoseThatWereGivenUp) {
  const auto say = [](int stars, const std::vector<std::uint8_t>& voice) {
    Gateway::UploadVoiceExerciseData(Exercise(3, 2, stars, true), voice);
  };
  say(3, kVoice);
  SignIn();
  backend.AddFault(kAway);
  Local::UploadLocalData({});
  AnswerPopup(false);
  ZMAccountManager::Instance().LogOut();
  StartAgain();
  say(1, {0xFF, 0xFB, 9});
  EXPECT_EQ(Stars(), 1);

  backend.ClearFaults();
  for (const auto& [family, stars] : {std::pair("wang", 1), std::pair("lin", 3)}) {
    SignIn(family);
    Local::UploadLocalData({});
    EXPECT_EQ(Stars(), stars) << family;
    const auto upload = backend.Requests("/s/zmf/upload").back();
    const auto voice = std::ranges::find(upload.sections, "file", &BackendProcess::Section::name);
    EXPECT_EQ(voice->body.size(), stars == 3 ? kVoice.size() : 3);
    ZMAccountManager::Instance().LogOut();
  }
  EXPECT_FALSE(std::filesystem::exists(ProgressPath()));
}

TEST_F(ProgressTest, AGuestsResultsThatTheFamilyCouldNotSendAreSentAtTheNextStart) {
  for (const bool isKilled : {false, true}) {
    Gateway::UploadVoiceExerciseData(Exercise(3, isKilled, 3, isKilled), kVoice);
    SignIn();
    backend.AddFault(kAway);
    Local::UploadLocalData({});
    if (!isKilled) AnswerPopup(false);
    Restart();
    UseBackend(backend.Address());
    backend.ClearFaults();
    ZMAccountManager::Instance().Initialize();
    ZMAccountManager::Instance().RefreshAccountData();
    world->Run(2);  // the account has answered before the course is there
    Gateway::Initialize();
    LoadCatalogue();
    Local::SendWaiting();
    world->Run(2);
    EXPECT_FALSE(std::filesystem::exists(ProgressPath()));
    EXPECT_EQ(Stars(), isKilled ? 6 : 3);
    ZMAccountManager::Instance().LogOut();
  }
}

TEST_F(ProgressTest, AGuestsRecordingFollowsAFolderThatHasMoved) {
  Gateway::UploadVoiceExerciseData(Exercise(1, 0, 3), kVoice);
  std::string stored = *Files::ReadText(ProgressPath());
  const std::string folder = Files::DataFolder();
  stored.replace(stored.find(folder), folder.size(), "/home/of/another/user");
  WriteFile(ProgressPath(), std::string_view(stored));
  StartAgain();
  SignIn();
  Local::UploadLocalData({});
  world->Run(2);
  EXPECT_EQ(backend.Requests("/s/zmf/upload").size(), 1u);
}

TEST_F(ProgressTest, LocalResultsStayWithTheChildWhoGotTheFirstOfThem) {
  Gateway::UploadCourseExerciseData(Exercise(1, 0, 3));
  Gateway::UploadCourseExerciseData(Exercise(1, 1, 2));
  SignIn();
  engine::WebClient::Get().TestFaults() = {{.address = "/s/zmf/post", .delay = 5}};
  Local::UploadLocalData({});
  world->Run(0.1);
  ZMAccountManager::Instance().LogOut();
  EXPECT_FALSE(std::filesystem::exists(ProgressPath()));

  StartAgain();
  SignIn("wang");
  Local::UploadLocalData({});
  EXPECT_EQ(Stars(), 0);
  ZMAccountManager::Instance().LogOut();
  SignIn();
  EXPECT_EQ(Stars(), 5);
}

TEST_F(ProgressTest, ParentsAreToldThatResultsCannotBeSaved) {
  const std::vector<std::uint8_t> longVoice(5000, 1);
  for (const bool isGuest : {true, false}) {
    const auto voice = isGuest ? Local::GetFilePath("L03W00C1T01E00.mp3") : UploadsFolder() / "00000001.mp3";
    if (!isGuest) {
      SignIn();
      backend.AddFault(kAway);
    }
    std::optional<bool> ended;
    {
      const FullDisk disk(4096);  // there is room for the stars, and none for the voice
      Gateway::UploadVoiceExerciseData(Exercise(1, 0, 3), longVoice);
      Gateway::UploadCourseExerciseData(Exercise(1, 1, 1));
      Gateway::FinishUploads("test", Bind(&asker, [&](bool success) { ended = success; }));
      if (!isGuest) AnswerPopup(false);
      AnswerPopup(true);
      EXPECT_FALSE(ended) << "it still can't";
      EXPECT_FALSE(std::filesystem::exists(voice));
    }
    AnswerPopup(true);
    EXPECT_EQ(ended, isGuest);
    EXPECT_EQ(Files::ReadBytes(voice), longVoice);
  }
}

TEST_F(ProgressTest, AGuestsFileStaysWhereItsSuccessorCannotBeWritten) {
  Gateway::UploadCourseExerciseData(Exercise(1, 0, 3));
  SignIn();
  backend.AddFault(kAway);
  {
    const FullDisk disk;
    Local::UploadLocalData({});
    AnswerPopup(false);
    AnswerPopup(false);
  }
  EXPECT_TRUE(std::filesystem::exists(ProgressPath()));
  StartAgain();
  backend.ClearFaults();
  ZMAccountManager::Instance().Initialize();
  Local::SendWaiting();
  EXPECT_EQ(Stars(), 3);
  EXPECT_FALSE(std::filesystem::exists(ProgressPath()));
}

/// After a kill between the two, the next start would send the results again without their voice.
TEST_F(ProgressTest, AGuestsResultsAreDeletedBeforeTheirRecordings) {
  Gateway::UploadVoiceExerciseData(Exercise(1, 0, 3), kVoice);
  SignIn();
  const int watch = inotify_init1(IN_NONBLOCK);
  inotify_add_watch(watch, Files::DataFolder().c_str(), IN_DELETE);
  Local::UploadLocalData({});
  world->Run(2);
  alignas(inotify_event) char events[4096] = {};
  ASSERT_GT(read(watch, events, sizeof events), 0);
  close(watch);
  EXPECT_STREQ(reinterpret_cast<const inotify_event*>(events)->name, "LocalProgressData");
  EXPECT_FALSE(std::filesystem::exists(Local::GetFilePath("L03W00C1T01E00.mp3")));
}

/// The course has since given the day's last task one more question, and the day another last task.
TEST_F(ProgressTest, AFinishedDayStaysFinishedWhenTheCourseChanges) {
  for (const bool isGuest : {true, false}) {
    StartAgain();
    if (!isGuest) SignIn();
    Gateway::UploadCourseExerciseData(Exercise(3, 2, 3, true));
    StartAgain();
    if (!isGuest) SignIn();
    std::vector<CourseTaskInfo>& tasks = LKDataManager::Instance().FindCourse(kDay)->courseTaskList;
    tasks.push_back(tasks.back());
    Gateway::UploadCourseExerciseData(Exercise(3, 2, 1));
    Gateway::UploadCourseExerciseData(Exercise(3, 3, 1, true));
    UpdateKid();
    const CourseInfo& day = *LKGameUnlocker::GetCourseInfoById(kDay);
    EXPECT_TRUE(LKGameUnlocker::IsCourseFinished(day)) << isGuest;
    const auto progress = Download(Gateway::DownloadCourseData);
    EXPECT_TRUE(progress.FindTask("L03W00C1T03")->exerciseProgresses.front().isLast) << isGuest;
  }
}

TEST_F(ProgressTest, ARecordingThatTheBackendHasLostIsSentAgain) {
  SignIn();
  backend.AddFault(R"({"path": "/s/zmf/upload", "times": 1, "answer": {"body":
      "{\"code\": 0, \"data\": {\"fileUrl\": \"http://127.0.0.1/recordings/of-the-newer-store.mp3\"}}"}})");
  Gateway::UploadVoiceExerciseData(Exercise(1, 0, 3), kVoice);
  StartAgain();
  SignIn();
  world->Run(4);
  EXPECT_EQ(backend.Requests("/s/zmf/upload").size(), 2u);
  EXPECT_EQ(Download(Gateway::DownloadReportData).exercises.size(), 1u);
  EXPECT_TRUE(std::filesystem::is_empty(UploadsFolder()));
}

TEST_F(ProgressTest, TheLastRecordingOfAnExerciseStaysAfterFailures) {
  SignIn();
  enum { IsAway, IsBack, LosesItsAnswer };  // the backend, when the exercise was repeated
  for (const int state : {IsAway, IsBack, LosesItsAnswer}) {
    backend.AddFault(kAway);
    Gateway::UploadVoiceExerciseData(Exercise(1, state, 3), kVoice);
    world->Run(4);
    if (state != IsAway) backend.ClearFaults();
    if (state == LosesItsAnswer) backend.AddFault(R"({"path": "/s/zmf/post", "times": 1, "cutAfter": 5})");
    const std::vector<std::uint8_t> again = {0xFF, 0xFB, 7};
    Gateway::UploadVoiceExerciseData(Exercise(1, state, 1), again);
    world->Run(0.5);
    backend.ClearFaults();  // the second has failed less often
    world->Run(5);
    const auto progress = Download(Gateway::DownloadCourseData);
    const auto& exercise = progress.FindTask("L03W00C1T01")->exerciseProgresses.at(state);
    EXPECT_EQ(exercise.numOfStars, 3) << state;
    EXPECT_EQ(exercise.totalTime, 10) << state;
    EXPECT_EQ(Recording(exercise.voiceUrl), again) << state;
  }
}

TEST_F(ProgressTest, AnAnswerWithoutAMicrophoneLeavesTheRecordingBefore) {
  for (const bool isGuest : {true, false}) {
    if (!isGuest) SignIn();
    auto exercise = Exercise(1, 0, 3);
    exercise.question = "这是什么？";
    Gateway::UploadVoiceExerciseData(exercise, kVoice);
    exercise.question = "";  // the course has since put another game there
    Gateway::UploadVoiceExerciseData(exercise, {});
    const auto progress = Download(Gateway::DownloadCourseData);
    const auto& stored = progress.FindTask("L03W00C1T01")->exerciseProgresses.front();
    EXPECT_NE(stored.voiceUrl, "") << isGuest;
    EXPECT_EQ(stored.question, "这是什么？") << isGuest;
  }
}

struct LocalFileTest : ContentWorld {
  static void SignInWithoutBackend() { ZMAccountManager::Instance().LogIn({.id = "lin"}, "token"); }
};

TEST_F(LocalFileTest, ABrokenFileIsSetAside) {
  for (int number = 0; const char* broken : {R"({"ExerciseDataList":[{"exer)", "", R"({"ExerciseDataList": 7})"}) {
    WriteFile(ProgressPath(), std::string_view(broken));
    Restart();
    Local::SaveExerciseData(Exercise(1, 0, 2));
    EXPECT_EQ(Files::ReadText(fmt::format("{}.broken{}", ProgressPath().string(), ++number)), broken);
    Restart();
    EXPECT_EQ(Local::GetCourseData(kDay).numOfStars, 2);
  }
}

TEST_F(LocalFileTest, ARecordingStaysOnlyWithItsResult) {
  const auto stray = Local::GetFilePath("L03W00C1T03E00.mp3");
  for (const bool isBroken : {true, false}) {
    if (isBroken) WriteFile(ProgressPath(), std::string_view("{"));
    WriteFile(stray, std::string_view("a voice"));
    Restart();
    Local::Initialize();
    EXPECT_EQ(std::filesystem::exists(stray), isBroken) << "it may belong to what was set aside";
    std::filesystem::remove(ProgressPath().string() + ".broken1");
  }
}

TEST_F(LocalFileTest, ABrokenWaitingUploadIsSetAsideAndHoldsNoOtherUp) {
  SignInWithoutBackend();
  for (int index = 0; index < 2; ++index) Gateway::UploadCourseExerciseData(Exercise(1, index, 1));
  for (const char* name : {"00000001.json", "00000003.json.a1b2c3", "00000004.mp3"}) {
    WriteFile(UploadsFolder() / name, std::string_view(R"({"accountId": "l)"));
  }
  Restart();
  SignInWithoutBackend();
  EXPECT_THAT(Gateway::GetFailedRequestIDs(), ElementsAre("L03W00C1T01E01"));
  EXPECT_THAT(
      std::vector<std::filesystem::path>(std::filesystem::directory_iterator(UploadsFolder()), {}),
      testing::UnorderedElementsAre(UploadsFolder() / "00000001.json.broken1", UploadsFolder() / "00000002.json"));
}

TEST_F(LocalFileTest, ANewRecordingReplacesNoneOfAFileThatWasSetAside) {
  const auto voice = Local::GetFilePath("L03W00C1T01E00.mp3");
  Gateway::UploadVoiceExerciseData(Exercise(1, 0, 3), kVoice);
  WriteFile(ProgressPath(), std::string_view("{"));
  Restart();
  for (const std::uint8_t next : {2, 3}) {
    Gateway::UploadVoiceExerciseData(Exercise(1, 0, 3), {next});
    EXPECT_EQ(Files::ReadBytes(voice), kVoice);
    EXPECT_THAT(*Files::ReadBytes(Local::GetFilePath("L03W00C1T01E00-2.mp3")), ElementsAre(next));
  }
}

/// Another process finishes one exercise after the other, tells of each, and is killed. Gives how many it told of.
int FinishExercisesUntilKilled(unsigned microseconds) {
  int told[2];
  if (pipe(told) != 0) return 0;
  const pid_t child = fork();
  if (child == 0) {
    for (int index = 0;; ++index) {
      Gateway::UploadVoiceExerciseData(Exercise(1, index, 1), kVoice);
      if (write(told[1], "+", 1) != 1) _exit(1);
    }
  }
  close(told[1]);
  char one;
  int finished = static_cast<int>(read(told[0], &one, 1));
  usleep(microseconds);
  kill(child, SIGKILL);
  waitpid(child, nullptr, 0);
  while (read(told[0], &one, 1) == 1) ++finished;
  close(told[0]);
  return finished;
}

/// KILLS=1000 makes a long run of it.
TEST_F(LocalFileTest, AKillAtAnyMomentLosesNoFinishedExercise) {
  const char* asked = std::getenv("KILLS");
  std::mt19937 random(7);
  for (const bool signedIn : {false, true}) {
    int inTheMidst = 0;
    for (int kill = 0; kill < (asked ? std::atoi(asked) : 25); ++kill) {
      Files::Delete(ProgressPath());
      std::filesystem::remove_all(UploadsFolder());
      Restart();
      if (signedIn) SignInWithoutBackend();
      const int finished = FinishExercisesUntilKilled(random() % 5000);
      for (const auto& file : std::filesystem::recursive_directory_iterator(Files::DataFolder())) {
        if (file.path().extension().string().size() == sizeof ".XXXXXX" - 1) inTheMidst += Files::Delete(file);
      }

      ASSERT_GT(finished, 0);
      const auto kept = signedIn ? std::ssize(Gateway::GetFailedRequestIDs()) : Local::GetCourseData(kDay).numOfStars;
      ASSERT_GE(kept, finished) << "kill " << kill << (signedIn ? ", signed in" : "");
    }
    RecordProperty(signedIn ? "killsWithAHalfWrittenUpload" : "killsWithAHalfWrittenFile", inTheMidst);
  }
}

TEST(ProgressDataCache, HandsOutADaysRecordById) {
  Inkleaf::LKProgressDataCache cache;
  EXPECT_EQ(cache.GetCachedCourseProgressData(kDay), nullptr);
  cache.courseProgressDataCacheDic[kDay].courseId = kDay;
  EXPECT_EQ(cache.GetCachedCourseProgressData(kDay)->courseId, kDay);
}

}  // namespace
}  // namespace LK::Core
