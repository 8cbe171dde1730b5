#include "Device.h"
#include "content/catalogue/LKDataManager.h"
#include "content/lessons/RemoteContentLoader.h"
#include "content/progress/LKLocalProgressDataManager.h"
#include "content/settings/LKGlobalHelper.h"
#include "devtools/rehearsal/Rehearsal.h"
#include "engine/input/Touches.h"
#include "engine/run/Application.h"
#include "engine/web/WebClient.h"
#include "framework/ZMBase.h"
#include "lesson/runner/modules/SpeakingModules.h"
#include "lesson/runner/practice/LessonModuleInjecter.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/runner/practice/PracticeManager.h"
#include "lesson/runner/rewards/LKRewardManager.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/stage/covers/Transition.h"
#include "support/BackendProcess.h"
#include "support/LogLines.h"
#include "support/ShippedAssets.h"
#include "ui-services/popups/ZMLoadingPopup.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using LK::Core::LKDataManager;
using testing::Contains;
using testing::HasSubstr;
using testing::Not;
using ZM::Base::Utilities::ZMLoadingPopup;

namespace Inkleaf {
namespace {

struct PracticeTaskTest : testing::Test {
  const ShippedAssets assets;
  PracticeTaskTest() { Application::SetBackend(backend.Address()); }

  static Rehearsal& Stage() { return Rehearsal::Instance(); }
  static PracticeActivity* Running() {
    return dynamic_cast<PracticeActivity*>(SkipStack::Instance().Find(SkippableType::Sub));
  }
  LKRewardManager& Reward() { return *world.Find<LKRewardManager>(); }
  template <class F>
  bool RunUntil(F holds, double limit = 30) {
    for (double time = 0; time < limit && !holds(); time += 0.05) world.Run(0.05, 0.05);
    return holds();
  }
  /// Solves each step and takes each offer to finish, as soon as it can.
  bool PlayOn(double limit) {
    return RunUntil(
        [] {
          if (Running()) Running()->Skip(SkippableType::Sub);
          return Stage().finished->IsActive();
        },
        limit);
  }
  /// All that is shown or held, and how many activities there are.
  std::vector<std::string> Traces() {
    std::vector<std::string> traces = {std::to_string(world.FindAll<ZM::LK::Core::Activity>(Include::Inactive).size())};
    for (const Graphic* graphic : world.FindAll<Graphic>()) traces.push_back(graphic->Object().Path());
    if (ZMLoadingPopup::IsShowing()) traces.push_back("the loading popup");
    if (!Touches::IsMultiTouch()) traces.push_back("one finger only");
    if (SkipStack::Instance().Find(SkippableType::Sub)) traces.push_back("a step to skip");
    return traces;
  }

  BackendProcess backend;
  World world;
  LogLines log;
};

TEST_F(PracticeTaskTest, KeepsStarsStreakMedalsAndRecords) {
  Stage().Play({"samples/Three", "samples/Three", "samples/Two"}, false);
  RewardSystem& rewards = RewardSystem::Instance();
  ASSERT_TRUE(RunUntil(Running));
  Running()->CheckRewardAndFinish();
  world.Run(5);
  Running()->ChooseRestart();
  ASSERT_TRUE(RunUntil([] { return Running()->IsPractising(); }));
  EXPECT_EQ(rewards.CorrectNum(), 0) << "the try that was taken back doesn't count";
  EXPECT_EQ(LKDataManager::Instance().CurrentCourseStar(), 0);

  while (rewards.RewardCount() < 3) PlayOn(0.05);
  EXPECT_EQ(rewards.CorrectNum(), 2);
  ASSERT_TRUE(PlayOn(40));
  EXPECT_EQ(rewards.CorrectNum(), 0);
  EXPECT_EQ(LKDataManager::Instance().CurrentCourseStar(), 8);
  EXPECT_TRUE(Reward().silverMedal.won->IsActive());
  EXPECT_FALSE(Reward().goldMedal.won->IsActive());

  std::vector<std::tuple<std::string, int, bool>> records;
  const auto progress = LK::Core::LKLocalProgressDataManager::GetCourseData("R00W00C1");
  for (const auto& one : progress.taskProgresses.at(0).exerciseProgresses)
    records.emplace_back(one.exerciseId, one.numOfStars, one.isLast);
  EXPECT_THAT(records,
              testing::ElementsAre(std::tuple("R00W00C1T01E00", 3, false), std::tuple("R00W00C1T01E01", 3, false),
                                   std::tuple("R00W00C1T01E02", 2, true)));

  // Once more: only stars that are new count, and fewer take none away.
  for (const auto& [index, stars, total] : {std::tuple(0, 1, 8), std::tuple(2, 3, 9)}) {
    LKDataManager::Instance().SetCurrentQuestionIndex(index);
    rewards.StartRewardAnimation(stars, false, 0);
    rewards.SetRewardData();
    EXPECT_EQ(LKDataManager::Instance().CurrentCourseStar(), total);
    EXPECT_EQ(rewards.LastReward()->showGoldMedal, total == 9);
  }

  ASSERT_EQ(rewards.CorrectNum(), 1);
  Duplicate(*Stage().practice).SetActive(true);  // the same task, entered again
  ASSERT_TRUE(RunUntil(Running));
  EXPECT_EQ(rewards.CorrectNum(), 0);
  EXPECT_EQ(LKDataManager::Instance().CurrentQuestionIndex(), 0);
}

TEST_F(PracticeTaskTest, LeavesNoTraceWheneverItIsLeft) {
  Stage().Leave();
  const std::vector<std::string> nothing = Traces();
  bool finished = false;
  for (double seconds = 0; !finished; seconds += 0.7) {
    ASSERT_LT(seconds, 60);
    Stage().Play({"samples/Two", "samples/One", "samples/Cover", "activities/Ending"}, true);
    finished = PlayOn(seconds);
    Stage().Leave();
    world.Run(0.1);
    ASSERT_EQ(Traces(), nothing) << "left after " << seconds << " s";
    world.Run(3, 0.1);
    ASSERT_EQ(Traces(), nothing) << "later, left after " << seconds << " s";
  }
  EXPECT_THAT(log.Take(), Not(Contains(testing::AnyOf(HasSubstr("error: "), HasSubstr("exception: ")))));
}

TEST_F(PracticeTaskTest, IsCancelledWhenNoModuleComes) {
  backend.AddFault(R"({"path": "/content/bundles/samples/*", "refuse": true})");
  Stage().Play({"samples/Three", "samples/Two", "samples/One"}, false);
  EXPECT_TRUE(RunUntil([] { return Stage().canceled->IsActive(); }));
  EXPECT_FALSE(ZMLoadingPopup::IsShowing());
  EXPECT_THAT(log.Take(), Contains(HasSubstr("samples/Two did not come")));
}

TEST_F(PracticeTaskTest, WaitsForADownloadAndKeepsTheIdsOfWhatIsLeftOut) {
  WebClient::Get().TestFaults().push_back({.address = "/bundles/", .delay = 40});
  Stage().Play({"samples/Three", "samples/Lost", "samples/Two", "samples/Lost"}, false);
  world.Run(35, 0.1);
  EXPECT_TRUE(ZMLoadingPopup::IsShowing());
  ASSERT_TRUE(PlayOn(90));
  const auto progress = LK::Core::LKLocalProgressDataManager::GetCourseData("R00W00C1");
  const auto& records = progress.taskProgresses.at(0).exerciseProgresses;
  ASSERT_EQ(records.size(), 3u);
  EXPECT_EQ(records[1].exerciseId, "R00W00C1T01E02");
  EXPECT_TRUE(records[2].isLast) << "the task is finished, even if its last step was left out";
}

TEST_F(PracticeTaskTest, TheInjecterShowsOneHintAndFramesTheRun) {
  LKGlobalHelper::Preloading().isShowingHotUpdateDownloadPage = true;
  const std::string read = "samples/FollowRead", other = "samples/Three", cover = "samples/Cover";
  Asset<FollowReadLessonModule> module;  // shared by all who ask for it while it is held
  RemoteContentLoader::GetLessonModule<FollowReadLessonModule>(
      read, Bind(&Stage(), [&](const auto& loaded) { module = loaded; }));
  ASSERT_TRUE(RunUntil([&] { return bool(module); }));
  const struct {
    std::vector<std::string> modules;
    bool inFilm, lastHasHint;
    std::vector<bool> endsBehindCover;  // of each practice
  } cases[] = {{{other, read, cover}, false, true, {true, false}},
               {{read, other, read}, false, false, {true, true, true}},
               {{read}, true, false, {false}},
               {{other, read}, true, true, {false, false}}};
  for (const auto& one : cases) {
    SceneObject& runner =
        Template::Parse(R"({ "use": "lessons/PracticeRunner", "children": [ { "name": "Activities", "children": [
        { "name": "AirPlaneTransition", "TransitionActivity": {} } ] } ] })",
                        "runner")
            ->Make();
    auto& injecter = runner.Need<LessonModuleInjecter>();
    std::size_t injected = 0;
    injecter.Injecter(one.modules, Bind(&runner, [&](int count) { injected = count; }), {.isVideoScene = one.inFilm});
    ASSERT_TRUE(RunUntil([&] { return injected == one.modules.size(); }));

    EXPECT_EQ(module->isHintVisualOpen, one.lastHasHint);
    EXPECT_EQ(runner.NeedBelow<SoundList>().sounds, module->Sounds());
    EXPECT_EQ(injecter.airPlaneTransition->viewIndex, one.modules[0] == other ? 1 : 0);
    const bool hasOwnEnd = one.modules.back() == cover;
    EXPECT_EQ(runner.Find("Activities/ZumoHeadEnd") != nullptr, hasOwnEnd);
    const auto practices = runner.GetAllBelow<PracticeActivity>();
    EXPECT_EQ(practices.back()->FinishWithZumoHead, !hasOwnEnd && !one.inFilm);
    std::vector<bool> endsBehindCover;
    for (const PracticeActivity* practice : practices) endsBehindCover.push_back(practice->FinishWithTransitionIn);
    EXPECT_EQ(endsBehindCover, one.endsBehindCover);
    runner.Destroy();
  }
}

TEST_F(PracticeTaskTest, PraisesAndFillsTheBar) {
  RewardSystem::Instance().ShowRewardBar();
  const struct {
    int version, stars, streak, line;
  } cases[] = {{0, 3, 1, 11}, {0, 3, 4, 0},  {0, 3, 5, 3},  {0, 2, 0, 9}, {0, 1, 0, 10},
               {1, 3, 2, 1},  {1, 3, 1, -1}, {1, 2, 0, -1}, {2, 3, 5, -1}};
  for (const auto& one : cases) {
    EXPECT_EQ(Reward().PraiseFor({.starNum = one.stars, .correctNum = one.streak, .version = one.version}),
              one.line < 0 ? nullptr : Reward().continuousCorrectSoundList.at(one.line));
  }
  EXPECT_GT(RewardSystem::Instance().PlayRewardSound(2), 0.3);
  EXPECT_NEAR(LKRewardManager::GetSliderEndValue(8, 10), 0.6, 1e-5);
  EXPECT_NEAR(LKRewardManager::GetSliderEndValue(9, 10), 0.77, 1e-5);
  EXPECT_NEAR(LKRewardManager::GetSliderEndValue(12, 10), 0.94, 1e-5);
}

TEST_F(PracticeTaskTest, TheBrushesOfAFilmsFeedbackComeAndGoWithoutTheBar) {
  Stage().Play({"samples/Three"}, false);
  ASSERT_TRUE(RunUntil(Running));
  RewardSystem::Instance().HideRewardBar();
  for (const int index : {0, 1}) {
    const auto brush = index == 0 ? Reward().blueBrushTransition : Reward().aquaBrushTransition;
    for (const bool moveIn : {true, false}) {
      bool done = false;
      RewardSystem::Instance().PlayVideoFeedBackTransition(moveIn, index, Bind(&Stage(), [&] { done = true; }));
      ASSERT_TRUE(RunUntil([&] { return done; }, 3));
      world.Run(1);
      EXPECT_EQ(brush->Object().GetBelow<Graphic>() != nullptr, moveIn);
      EXPECT_NE(ZM::LK::Core::Transition::GetCurrentInstance(), brush.Get());
    }
  }
}

TEST_F(PracticeTaskTest, ASpokenExerciseHandsInItsRecording) {
  struct Spoken : PracticeActivity {
    Spoken() { voiceTime = 1.2; }
    bool IsVoiceActivity() const override { return true; }
    std::vector<std::uint8_t> GetVoiceData() override { return {'m', 'p'}; }
  };
  Stage().Play({"L03W00C1/InTheGarden"}, false);
  ASSERT_TRUE(RunUntil(Running));
  EXPECT_EQ(SkipStack::Instance().currentLessonModuleName, "Day1_小耳朵-InTheGarden");
  PracticeActivity& spoken = SceneObject::Make("Spoken").Add<Spoken>();
  spoken.doReward = false;
  spoken.uploadData = true;
  spoken.CheckRewardAndFinish();
  const auto progress = LK::Core::LKLocalProgressDataManager::GetCourseData("R00W00C1");
  const auto& record = progress.taskProgresses.at(0).exerciseProgresses.at(0);
  EXPECT_EQ(Files::ReadText(record.voiceUrl), "mp");
  EXPECT_EQ(record.numOfStars, 0);
  EXPECT_EQ(progress.taskProgresses[0].voiceTime, 2);
  EXPECT_EQ(LKDataManager::Instance().CurrentQuestionIndex(), 1);
}

using Results = Device;

TEST_F(Results, ThatCouldNotBeSentLeaveAfterTheNextStart) {
  backend.AddFault(R"({"path": "/s/zmf/post", "refuse": true})");
  ASSERT_EQ(Play("expect /s/zmf/post\npractice samples/Three samples/Two\nsign-in\nsee Flower\nwait 1\nskip\nwait 3"),
            "");
  backend.ClearFaults();
  const std::size_t tries = backend.Requests("/s/zmf/post").size();
  ASSERT_EQ(Play("agreed\nsee MyCenterBtn 30\nsign-in\nwait 3"), "");
  EXPECT_EQ(backend.Requests("/s/zmf/post").size(), tries + 1);
}

struct Screen : Component, IVideoScreen {
  std::string address;
  bool loading = false, picture = true;
  void OpenVideo(const std::string& opened, bool) override { address = opened; }
  void PauseVideo() override {}
  void ResumeVideo() override {}
  void ShowLoading(bool on) override { loading = on; }
  void ShowPicture(bool on) override { picture = on; }
};

TEST_F(PracticeTaskTest, ShowsAFilmAndGoesOnWithoutOneThatIsMissing) {
  SceneObject& page = Duplicate(*Stage().practice);
  auto& manager = page.Need<PracticeManager>();
  Screen& screen = SceneObject::Make("Video").Add<Screen>();
  manager.videoView = &screen.Object();
  manager.progressText = &SceneObject::Make("Time").Add<Text>();
  page.SetActive(true);
  world.Run(0.1);
  ZM::Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.customGameData =
      R"({"videos": [{"videoUrl": "http://films/song.mp4", "taskId": "song"}]})";
  int ends = 0;
  const Callback<> ended = Bind(&page, [&] { ++ends; });

  manager.PlayVideo("song", ended, true);
  EXPECT_EQ(screen.address, "http://films/song.mp4");
  screen.onPlayingOrError(false);
  screen.onUpdatedFrame(0.1f, 125);
  EXPECT_FALSE(screen.loading || screen.picture);
  screen.onUpdatedFrame(75.4f, 125);
  EXPECT_TRUE(screen.picture);
  EXPECT_EQ(manager.progressText->text, "01:15/02:05");
  screen.onVideoPlaybackFinished();
  manager.Skip(SkippableType::Sub);
  EXPECT_EQ(ends, 1);

  manager.PlayVideo("other", ended, true);
  world.Run(0.1);
  EXPECT_EQ(ends, 2);
}

}  // namespace
}  // namespace Inkleaf
