/*
 * Checks that what a child has earned survives from one start of the application to the next. Most
 * tests play two scripts: the first earns stars and leaves something amiss, the second looks at
 * the star count. Between them only the data folder and the backend carry anything over, and the
 * tests change either one to stand for a kill, a full disk, a locked keyring or a deleted account.
 * Stars are earned by a command that hands in a result directly, so no task has to be played. Play
 * returns an empty text if the script held.
 */
#include "Device.h"
#include "account/family/ZMAccountManager.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/run/ScriptCommands.h"
#include "engine/web/WebClient.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace {

using namespace LK::Core;

/// The last task of a day, the very first one unless it is named, is solved with three stars.
engine::Routine Earn(engine::ScriptLine line) {
  const std::string day = line.Has(0) ? line.Text(0) : "L03W00C1";
  // The day must be in the catalogue, as the pointer is used unchecked.
  const auto& tasks = LKDataManager::Instance().FindCourse(day)->courseTaskList;
  // With fewer than two tasks the unsigned subtraction would wrap round, and at() would throw.
  const CourseTaskInfo& last = tasks.at(tasks.size() - 2);  // before the report
  // Each day earned this way adds three to the star count that the scripts read, however often the
  // same day is handed in.
  LKProgressDataManager::UploadVoiceExerciseData({.exerciseId = last.ExerciseId(0),
                                                  .taskId = last.id,
                                                  .courseId = last.parentCourseInfo->id,
                                                  .isLast = true,
                                                  .numOfStars = 3,
                                                  .totalTime = 10},
                                                 {0xFF, 0xFB, 1});
  co_return;
}

/// From now on the backend takes so long, but the course comes as always.
engine::Routine Delay(engine::ScriptLine line) {
  // The first entry matches the course and has no delay, the second has no address and takes in
  // all the rest, so their order matters. The list is replaced and not extended, so "delay 0" ends
  // an earlier delay.
  engine::WebClient::Get().TestFaults() = {{.address = "/content/"}, {.delay = line.Number(0)}};
  co_return;
}

engine::Routine DelayCourse(engine::ScriptLine) {
  // Only the course is slow here. Everything else, signing in included, is answered at once.
  engine::WebClient::Get().TestFaults() = {{.address = "/content/", .delay = 30}};
  co_return;
}

// The start page is ready when its button is there and the door has gone from before it.
constexpr auto kPage = "see MyCenterBtn 60\n gone LeftDoor 10\n";

// One way in which the backend behaves at the second start. GoogleTest finds PrintTo by the
// argument's type and uses it to name the case in a failure.
struct Backend {
  const char *answers, *script;
  friend void PrintTo(const Backend& one, std::ostream* out) { *out << "the backend answers " << one.answers; }
};
// In the last case nothing is answered for 1000 s, so the start runs into its time limit and the
// script goes on offline. Only when the page has been open for 20 s does "delay 0" let the backend
// answer again. The script waits for the page itself, because the delay must not end before that.
constexpr Backend kBackends[] = {
    {"at once", ""},
    {"late", "delay 4\n"},
    {"only when the child plays already",
     "expect \"Fetch remote config time out\"\n delay 1000\n see MessageText 90\n gone Starter 10\n"
     " text LeftButton \"Play Offline\"\n tap LeftButton\n"
     " see MyCenterBtn 60\n gone LeftDoor 10\n wait 20\n delay 0\n"}};

/// What a family has earned reaches the backend, for its own child, at the next start.
struct StarsAtStart : Device, testing::WithParamInterface<Backend> {
  StarsAtStart() {
    engine::ScriptCommands::Add({"earn", "", "", Earn});
    engine::ScriptCommands::Add({"delay", "SECONDS", "", Delay});
  }

  /// Where the script broke. The backend takes no results meanwhile.
  std::string Leave(std::string_view script) {
    // Every result is refused, so it has to stay on the disk. The script must expect the 503 that
    // this provokes.
    backend.AddFault(R"({"path": "/s/zmf/*", "answer": {"status": 503}})");
    const std::string broken = Play(fmt::format("agreed\n expect \"503\"\n {} {}\n quit", kPage, script));
    // Cleared before the next start, which has to find a backend that takes results.
    backend.ClearFaults();
    return broken;
  }
  std::string Start(std::string_view then) {
    // The backend's script comes before the page, since its delay has to work while the
    // application starts. The 40 seconds leave even the late backend time to take what was
    // waiting.
    return Play(fmt::format("agreed\n {} {} wait 40\n {}\n quit", GetParam().script, kPage, then));
  }
  // Names all that belongs to results not yet sent: progress files, recordings and whatever lies
  // directly in a folder Uploads. A file that fits twice is listed once.
  static std::vector<std::string> ResultsOnDisk() {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::recursive_directory_iterator(engine::Files::DataFolder())) {
      const std::string name = file.path().filename();
      if (name.starts_with("LocalProgress") || file.path().extension() == ".mp3" ||
          file.path().parent_path().filename() == "Uploads") {
        names.push_back(name);
      }
    }
    return names;
  }
};

// The first child has its three stars and is called to the second lesson. The second child must
// have none, or the results would have gone to the wrong one.
constexpr auto kAllIsThere = "text StarCount 3\n see Lesson2/门/Calling\n kid 2\n wait 20\n text StarCount 0";

TEST_P(StarsAtStart, WaitingResultsOfAChildArrive) {
  ASSERT_EQ(Leave("sign-in\n earn\n wait 1"), "");
  EXPECT_THAT(ResultsOnDisk(), testing::SizeIs(3));
  EXPECT_EQ(Start(kAllIsThere), "");
  EXPECT_THAT(ResultsOnDisk(), testing::IsEmpty());
}

TEST_P(StarsAtStart, AGuestsResultsFollowTheFamily) {
  // The script quits while the question after signing in is still open, so nobody has answered it.
  // The results still have to reach the family at the next start.
  ASSERT_EQ(Leave("earn\n sign-in\n see MessageText 30\n text LeftButton 取消"), "");  // and the device is switched off
  EXPECT_THAT(ResultsOnDisk(), testing::SizeIs(2));
  EXPECT_EQ(Start(kAllIsThere), "");
  EXPECT_THAT(ResultsOnDisk(), testing::IsEmpty());
}

TEST_P(StarsAtStart, ADeletedFamilyLeavesNothingBehind) {
  ASSERT_EQ(Leave("sign-in\n earn\n wait 1"), "");
  for (const char* path : {"/account/*", "/s/*"}) {
    backend.AddFault(fmt::format(R"({{"path": "{}", "answer": {{"body": "{{\"code\": 4021}}"}}}})", path));
  }
  EXPECT_EQ(Start("expect \"Problem fetching account data: 4021\"\n text StarCount 0"), "");
  // Results that no account can take any more must be deleted and not kept for a further try.
  EXPECT_THAT(ResultsOnDisk(), testing::IsEmpty());
}

/// What one start has left is there at the next, whatever has happened between the two.
struct NextStart : Device {
  NextStart() {
    engine::ScriptCommands::Add({"earn", "[DAY]", "", Earn});
    engine::ScriptCommands::Add({"switch-off-at-sign-in", "", "", SwitchOffAtSignIn});
    engine::ScriptCommands::Add({"unlock-keyring", "", "", Unlock});
  }
  std::string Start(std::string_view then) { return Play(fmt::format("agreed\n {} {}\n quit", kPage, then)); }

  static std::filesystem::path Data(const char* file = "") { return engine::Files::DataFolder() / file; }

  /// The files of that moment are what the next start finds.
  static engine::Routine SwitchOffAtSignIn(engine::ScriptLine) {
    auto& account = ZM::Account::ZMAccountManager::Instance();
    // Copies the folder in the middle of the sign-in, when the active kid changes. The application
    // then runs on to its normal end, so the test must put the copy back before the next start.
    account.OnActiveKidChanged.Add(&account, [](std::int64_t) { CopyFolder(Data(), Left()); });
    co_return;
  }
  // Lies beside the data folder and not in it, or the recursive copy would run into itself.
  static std::filesystem::path Left() { return engine::Files::DataFolder().string() + "-left"; }
  static void CopyFolder(const std::filesystem::path& from, const std::filesystem::path& to) {
    // The target is emptied first. Files of an earlier state would otherwise mix with the copy,
    // and copy fails on a file that exists.
    std::filesystem::remove_all(to);
    std::filesystem::copy(from, to, std::filesystem::copy_options::recursive);
  }

  /// An empty file says that the desktop's keyring holds the token.
  static constexpr const char* kToken = "credentials/ZMAccountDataKey";
  static engine::Routine Unlock(engine::ScriptLine) {
    WriteFile(Data(kToken), std::string_view(token));
    co_return;
  }
  // Static because a script command is a plain function and has no access to the fixture. The test
  // must fill it before a script unlocks the keyring.
  static inline std::string token;
};

TEST_F(NextStart, AfterAKillInTheMiddleOfASignInTheGuestsStarsAreThere) {
  ASSERT_EQ(Start("earn\n switch-off-at-sign-in\n sign-in"), "");
  CopyFolder(Left(), Data());
  std::filesystem::remove_all(Left());
  EXPECT_EQ(Start("wait 3\n text StarCount 3"), "");
}

// The first start stores two days. A directory then takes the place of their file, so the second
// start sees no stars and has to keep its own two days elsewhere. Together they are C1, C2 and C3,
// with C2 in both, which makes 9 stars and not 12.
TEST_F(NextStart, AfterOneThatCouldNotReadTheGuestsFileAllStarsAreThere) {
  ASSERT_EQ(Start("earn L03W00C1\n earn L03W00C2"), "");
  std::filesystem::rename(Data("LocalProgressData"), Data("away"));
  std::filesystem::create_directory(Data("LocalProgressData"));  // which can't be read as a file
  ASSERT_EQ(Start("expect \"it can't be read\"\n text StarCount 0\n earn L03W00C2\n earn L03W00C3"), "");
  std::filesystem::remove(Data("LocalProgressData"));
  std::filesystem::rename(Data("away"), Data("LocalProgressData"));
  // The second round shows that joining the files isn't repeated. The extra file must be gone by
  // then.
  for (int start = 0; start < 2; ++start) EXPECT_EQ(Start("text StarCount 9"), "");
  EXPECT_FALSE(std::filesystem::exists(Data("LocalProgressData-2")));
}

TEST_F(NextStart, WhatAFullDiskRefusedIsThereIfItHadRoomAgainAtTheEnd) {
  // The backend refuses the result as well, so the stars of the next start can't have come from
  // there before the first one ended.
  backend.AddFault(R"({"path": "/s/zmf/*", "answer": {"status": 503}})");
  // Room comes back before quit, and the last attempt to write at the end must then succeed.
  ASSERT_EQ(Start("expect \"can't be\"\n expect \"503\"\n sign-in\n disk full\n earn\n wait 1\n disk free"), "");
  backend.ClearFaults();
  EXPECT_EQ(Start("wait 5\n text StarCount 3"), "");
}

TEST_F(NextStart, WhileTheKeyringIsLockedAParentIsAskedToUnlockIt) {
  ASSERT_EQ(Start("sign-in\n earn\n wait 1"), "");
  // Keeps the real token for "unlock-keyring" before the loop empties its file.
  token = engine::Files::ReadText(Data(kToken)).value();
  // The keyring is unlocked once with the question left alone and once after the LeftButton has
  // been tapped. Both rounds end with 6 stars: 3 from before and 3 for C2, which counts once
  // though both rounds earn it.
  for (const char* before : {"", "tap LeftButton\n wait 5\n gone LKRequestRetryAgainNotice\n"}) {
    // Needed in each round, because the one before has written the token back.
    WriteFile(Data(kToken), std::string_view());
    EXPECT_EQ(
        Start(fmt::format("expect \"won't try to\"\n expect \"Token is null\"\n expect \"401\"\n see MessageText\n"
                          " shot locked.png\n {} earn L03W00C2\n unlock-keyring\n wait 6\n gone MessageText\n"
                          " text StarCount 6",
                          before)),
        "")
        << before;
  }
  // A token that is there but worthless is another case than a locked keyring: the account can't
  // be fetched, and no notice asks for a further try.
  WriteFile(Data(kToken), std::string_view("\x01\n\r junk"));
  EXPECT_EQ(Start("expect \"Problem fetching account data: 1080\"\n expect \"401\"\n wait 3\n"
                  " gone LKRequestRetryAgainNotice\n text StarCount 0"),
            "");
}

/// Whoever starts the application with --data may name a folder that is in use.
TEST_F(Device, AFolderKeepsTheFilesOfOthers) {
  // These resemble the application's own recordings and uploads, so cleaning up by name or ending
  // alone would delete them.
  const std::vector<std::filesystem::path> others = {"Moonlight.mp3", "Uploads/beach.jpg", "unfinished/novel.backup"};
  for (const auto& file : others) {
    WriteFile(engine::Files::DataFolder() / file, std::string_view("mine"));
    // They are a day old, so it can't be their newness that spares them.
    std::filesystem::last_write_time(engine::Files::DataFolder() / file,
                                     std::filesystem::file_time_type::clock::now() - std::chrono::hours(24));
  }
  engine::Files::ProtectDataFolder();  // as the program does first
  ASSERT_EQ(Play(fmt::format("agreed\n {} quit", kPage)), "");
  for (const auto& file : others) EXPECT_TRUE(std::filesystem::exists(engine::Files::DataFolder() / file)) << file;
}

// The first start finishes the first day of the second week. The next must open that week,
// WeekItem_1, with its second lesson.
TEST_F(Device, AGuestStartsInTheWeekOfTheNextDay) {
  engine::ScriptCommands::Add({"earn", "[DAY]", "", Earn});
  ASSERT_EQ(Play(fmt::format("agreed\n {} earn L03W01C1\n quit", kPage)), "");
  EXPECT_EQ(Play(fmt::format("agreed\n {} see WeekItem_1/Lesson2\n quit", kPage)), "");
}

using StarsAtSlowStart = Device;

TEST_F(StarsAtSlowStart, AFamilyThatSignsInWhileTheCourseLoadsGetsTheGuestsStars) {
  engine::ScriptCommands::Add({"earn", "", "", Earn});
  engine::ScriptCommands::Add({"delay-course", "", "", DelayCourse});
  ASSERT_EQ(Play(fmt::format("agreed\n {} earn\n quit", kPage)), "");
  // The course takes 30 s, and the sign-in comes after 15, when the page can't be there yet. The
  // guest's stars must wait for the course and then go to the family's first child.
  EXPECT_EQ(Play(fmt::format("agreed\n delay-course\n wait 15\n gone MyCenterBtn\n sign-in\n {} wait 3\n"
                             " {}\n quit",
                             kPage, kAllIsThere)),
            "");
}

// Each of the three tests runs with each of the three backends, nine in all.
INSTANTIATE_TEST_SUITE_P(, StarsAtStart, testing::ValuesIn(kBackends));

}  // namespace
