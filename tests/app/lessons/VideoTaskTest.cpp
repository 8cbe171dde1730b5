#include "activities/characters/steps/CharacterInteractionProgressActivity.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKLocalProgressDataManager.h"
#include "devtools/rehearsal/Rehearsal.h"
#include "engine/run/Application.h"
#include "engine/web/WebClient.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/runner/practice/PracticeManager.h"
#include "lesson/stage/LessonUtilsHolder.h"
#include "qa/QASupportManager.h"
#include "support/BackendProcess.h"
#include "support/LogLines.h"
#include "support/ShippedAssets.h"
#include "ui-services/popups/ZMLoadingPopup.h"
#include "video/lesson/VideoManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using LK::Core::Interaction;
using LK::Core::LKDataManager;

namespace Inkleaf {
namespace {

constexpr const char* kTask = "L03W01C1T01";
constexpr const char* kQuiz = "samples/QuizInACorner";

struct VideoTaskTest : testing::Test, Owner {
  const ShippedAssets assets;
  VideoTaskTest() { Application::SetBackend(backend.Address()); }
  ~VideoTaskTest() override { world.Quit(); }

  /// The film of the cart, with these stops in place of its own.
  void Play(std::vector<Interaction> stops) {
    Rehearsal::Instance().Play({kTask}, false);
    ASSERT_TRUE(RunUntil([] { return VideoManager::Instance(); }));
    LKDataManager::Instance().FindTask(kTask)->video->interactions = std::move(stops);
    Rehearsal::Instance().Play({kTask}, false);
    ASSERT_TRUE(RunUntil([] { return VideoManager::Instance() && Seconds() > 0; }));
  }
  static VideoManager& Page() { return *Ref(VideoManager::Instance()); }
  static float Seconds() { return Page().VideoController().GetCurrentVideoTimeInSeconds(); }
  static bool IsAsking() { return Page().CurrentInteraction(); }
  static void Answer() { SkipStack::Instance().Find(SkippableType::Sub)->Skip(SkippableType::Sub); }
  template <class F>
  bool RunUntil(F holds, double step = 0.04) {
    for (double time = 0; time < 20 && !holds(); time += step) world.Run(step, step);
    return holds();
  }

  BackendProcess backend;
  World world;
  LogLines log;
};

TEST_F(VideoTaskTest, NoStopIsMissedInLongFramesAndALoopGoesRoundUntilItIsAnswered) {
  Play({{.isLoopVideo = true, .StartTime = 1.1f, .UploadDataNum = 2, .Template = kQuiz},  // without an end: no loop
        {.isLoopVideo = true, .StartTime = 3, .EndTime = 5, .Template = kQuiz}});
  EXPECT_EQ(Page().stopPointsParent->Object().GetAllBelow<Text>().size(), 3u);
  EXPECT_FLOAT_EQ(Page().CalculateRealSeekPosition(4 / Page().VideoController().GetFullVideoLengthInSeconds()) *
                      Page().VideoController().GetFullVideoLengthInSeconds(),
                  5);
  EXPECT_EQ(Page().CalculateRealSeekPosition(0.5f), 0.5f);

  ASSERT_TRUE(RunUntil(IsAsking, 0.25));
  world.Run(1);
  EXPECT_LT(Seconds(), 1.6f);
  Answer();
  ASSERT_TRUE(RunUntil([] { return Seconds() > 3.5f; }));
  EXPECT_EQ(LKDataManager::Instance().CurrentQuestionIndex(), 2);
  for (int second = 0; second < 6; ++second) {
    world.Run(1);
    EXPECT_NEAR(Seconds(), 4, 1.05);
  }
  Answer();
  ASSERT_TRUE(RunUntil([] { return !IsAsking(); }));
  EXPECT_NEAR(Seconds(), 5, 0.12);
  EXPECT_TRUE(RunUntil([] { return Seconds() > 6; }));
}

TEST_F(VideoTaskTest, TheForwardButtonDoesNotSkipAStopThatTheFilmReachesInTheSameFrame) {
  Play({{.StartTime = 1, .Template = kQuiz}, {.StartTime = 3, .Template = kQuiz}});
  world.AddToPhase(Phase::Input, this, [] {
    if (Seconds() >= 1 && !IsAsking()) Page().ForwardVideo();
  });
  ASSERT_TRUE(RunUntil(IsAsking));
  EXPECT_EQ(Page().CurrentInteraction()->StartTime, 1);
}

TEST_F(VideoTaskTest, AStopThatCannotBePlayedIsLeftOut) {
  Play({{.StartTime = 1, .Template = "NoSuchTemplate"},
        {.StartTime = 2, .UploadDataNum = 2, .lessonModuleNameList = {"NoSuchModule"}},
        {.StartTime = 3, .lessonModuleNameList = {"samples/Three"}}});
  EXPECT_TRUE(RunUntil([] { return Seconds() >= 3; }));
  const auto progress = LK::Core::LKLocalProgressDataManager::GetCourseData("L03W01C1");
  ASSERT_TRUE(progress.FindTask(kTask));
  EXPECT_TRUE(progress.FindTask(kTask)->IsFinished()) << "its last question was left out";
  world.Run(2);
  EXPECT_EQ(Page().CurrentInteraction()->StartTime, 3);
  EXPECT_FALSE(ZM::Base::Utilities::ZMLoadingPopup::IsShowing());
}

TEST_F(VideoTaskTest, ATemplateThatOnlyTricklesInIsGivenUp) {
  Play({{.StartTime = 1, .Template = "samples/AskOverFilm"}});
  WebClient::Get().TestFaults().push_back({.address = "/bundles/", .drip = 1});
  world.Run(5, 0.1);
  EXPECT_TRUE(ZM::Base::Utilities::ZMLoadingPopup::IsShowing());
  world.Run(31, 0.1);
  EXPECT_FALSE(ZM::Base::Utilities::ZMLoadingPopup::IsShowing());
  EXPECT_GT(Seconds(), 3);
  EXPECT_EQ(world.Find<InteractionRunner>(), nullptr);
}

TEST_F(VideoTaskTest, AFilmThatIsPausedWhileItIsFetchedOffersItsPlayKey) {
  Play({});
  VideoScreen& screen = *Page().screen;
  screen.ShowLoading(true);
  screen.OpenVideo(Page().VideoController().MediaPlayer().path, true);
  Page().VideoController().OnPause(true);
  world.Run(6, 0.1);
  EXPECT_EQ(world.Find<VideoLoadingAnimator>(), nullptr);
  SceneObject& key = *screen.uiController->Object().Find("Play");
  EXPECT_EQ(key.Need<Fade>().alpha, 1);
  key.Need<Button>().Click();
  EXPECT_TRUE(RunUntil([] { return Seconds() > 0.5f; }));
}

TEST_F(VideoTaskTest, EachStopStampsOneMoreSealWhileThereAreAny) {
  std::vector<Interaction> stops;
  for (const float time : {0.5f, 1.f, 1.5f, 2.f})
    stops.push_back({.StartTime = time, .lessonModuleNameList = {"L03W03C2/Seals"}});
  Play(stops);
  const auto step = [&] { return world.Find<CharacterInteractionProgressActivity>(); };
  for (const int seals : {1, 2, 3, 3}) {
    ASSERT_TRUE(RunUntil([&] { return step() && step()->visual->IsActive(); }));
    world.Run(1);
    EXPECT_EQ(std::ranges::count_if(step()->progressIconArr, [](const auto& one) { return one->IsActive(); }), seals);
    ASSERT_TRUE(RunUntil([] { return !IsAsking(); }));
  }
}

TEST_F(VideoTaskTest, NoCoverHidesTheFilmAtAStop) {
  Play({{.StartTime = 1, .lessonModuleNameList = {"samples/Three", "L03W03C2/Seals"}}});
  ASSERT_TRUE(RunUntil([&] { return IsAsking() && world.Find<PracticeActivity>(); }));
  world.Run(2);
  EXPECT_TRUE(RunUntil([&] {
    EXPECT_FALSE(Page().utilsHolder->Utils()->backgroundLoader->InCameraTransition());
    if (auto* step = world.Find<PracticeActivity>()) step->Skip(SkippableType::Sub);
    return !IsAsking();
  }));
}

TEST_F(VideoTaskTest, KaraokeBeginsWithItsActivityWhichDecidesTheEnd) {
  Play({{.StartTime = 5, .Template = kQuiz}});
  LKDataManager::Instance().FindTask(kTask)->taskName = "卡拉OK";
  Rehearsal::Instance().Play({kTask}, false);
  world.Run(2);
  EXPECT_TRUE(IsAsking());
  EXPECT_EQ(Seconds(), 0);

  Callback<> finish;
  Page().SetupVideoFinishCallback(Bind(this, [&](Callback<> given) { finish = given; }));
  Page().VideoController().ResumeVideo(29);
  world.Run(4);
  EXPECT_FALSE(Rehearsal::Instance().finished->IsActive());
  finish();
  EXPECT_TRUE(RunUntil([] { return Rehearsal::Instance().finished->IsActive(); }));
}

TEST_F(VideoTaskTest, TestersSkipToTheNextStopAndToTheEnd) {
  ZM::Base::ZMBaseTestModeDataManager::EnableForNextStart();
  QASupportManager::Instantiate();
  QASupportManager& panel = *world.Find<QASupportManager>();
  EXPECT_FALSE(panel.nextButton->Object().IsActive());
  Play({{.StartTime = 20, .Template = kQuiz}, {.StartTime = 12, .Template = kQuiz}});
  panel.nextButton->Click();
  EXPECT_EQ(Page().CurrentInteraction()->StartTime, 12);
  panel.slider->SetValue(1);
  EXPECT_EQ(Time::Scale(), 5);
  world.Run(0.5);
  panel.finishButton->Click();
  EXPECT_TRUE(RunUntil([] { return Rehearsal::Instance().finished->IsActive(); }));
  EXPECT_FALSE(panel.finishButton->Object().IsActive());
  ZM::Base::ZMBaseTestMode::Instance().OnTestModeToggled(false);
  EXPECT_EQ(Time::Scale(), 1);
  EXPECT_TRUE(panel.IsDestroyed());
}

TEST_F(VideoTaskTest, APracticeTaskShowsAFilmTwice) {
  Rehearsal::Instance().Play({"samples/Three"}, false);
  ASSERT_TRUE(RunUntil([] { return PracticeManager::Instance() && PracticeManager::Instance()->Runner(); }));
  PracticeManager& task = *PracticeManager::Instance();
  for (int time = 0; time < 2; ++time) {
    bool ended = false;
    task.PlayVideo("cart", Bind(this, [&] { ended = true; }), true);
    world.Run(1);
    EXPECT_TRUE(task.IsVideoRendererEnable());
    EXPECT_EQ(world.Find<VideoLoadingAnimator>(), nullptr);
    world.Find<ZMStreamVideoController>()->SeekToPositionByTime(29);
    EXPECT_TRUE(RunUntil([&] { return ended; }));
    task.ToggleVideoView(false);
  }
}

}  // namespace
}  // namespace Inkleaf
