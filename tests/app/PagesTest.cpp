#include "Device.h"
#include "app/navigation/LKNavigationController.h"
#include "app/report/ReportAddress.h"
#include "app/report/ReportPage.h"
#include "app/schedule/S1LessonMainPageView.h"
#include "app/schedule/WeekSlider.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKLocalProgressDataManager.h"
#include "engine/run/Screen.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "support/LogLines.h"
#include "support/ShippedAssets.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace Inkleaf;
using namespace ::LK::Core;

namespace {

struct Pages : testing::Test {
  const ShippedAssets assets;
  Pages() {
    Screen::Set({1280, 720});
    Template::Parse(R"({"LKDataManager": {"semesterList": [{"id": "L03", "weekList": [
      {"id": "L03W00", "courseList": [{"courseName": "鱼", "courseTaskList": [{"quesiontNum": 2, "practice": {}}, {"dailyReport": {"learnedStrings": ["水"]}}]}]},
      {"id": "L03W01", "index": 1, "sameAs": "L03W00"}, {"id": "L03W02", "index": 2, "sameAs": "L03W00"}]}]}})",
                    "Catalogue")
        ->Make();
  }

  World world;
};

TEST_F(Pages, TheMedalFollowsTheShareOfStars) {
  auto& medal = *Make<LessonItem>("lessons/LessonItem").medalIcon;
  for (const auto& [stars, rank] : {std::pair{1, 0}, {18, 0}, {19, 1}, {26, 1}, {27, 2}}) {
    medal.Show(stars, 27, false);
    EXPECT_EQ(medal.Object().Need<Image>().picture.Path(), medal.medalAssets[rank].Path()) << stars;
  }
  medal.Show(0, 27, false);
  EXPECT_FALSE(medal.Object().IsActive());
}

TEST_F(Pages, AWeekDocksAtTheNearerEdgeAndOnlyWeeksInSightHaveLanterns) {
  auto& page = Make<S1LessonMainPageView>("MainPageViews/S1LessonMainPageView");
  page.InitView();
  Rectangle& path = *page.weekList->Object().Need<ScrollView>().content;
  EXPECT_FALSE(path.Object().Find("WeekItem_2")->GetBelow<LessonItem>());
  for (const auto& [left, docked] : {std::pair{500.f, 0.f}, {700, 1120}, {1500, 1200}, {2000, 2320}}) {
    path.SetOffset({-left, 0});
    world.Run(0.9);
    EXPECT_EQ(path.Offset().x, -left);
    world.Run(1);
    EXPECT_NEAR(path.Offset().x, -docked, 1);
  }
  EXPECT_EQ(page.weekList->CurrentWeek().id, "L03W02");
  EXPECT_FALSE(path.Object().Find("WeekItem_0")->GetBelow<LessonItem>());
}

TEST_F(Pages, ACatalogueWithoutWeeksSaysSoAndThePageOpens) {
  for (const char* semesters : {"[]", R"([{"id": "L03"}])"}) {
    Template::Parse(fmt::format(R"({{"LKDataManager": {{"semesterList": {}}}}})", semesters), "Catalogue")->Make();
    LogLines log;
    auto& page = Make<S1LessonMainPageView>("MainPageViews/S1LessonMainPageView");
    page.InitView();
    page.ShowToday();
    world.Run(1);
    EXPECT_THAT(log.Take(), testing::Contains(testing::HasSubstr("the catalogue has no weeks")));
  }
}

TEST_F(Pages, ALanternThatWasCoveredWhileItWokeCanBeWokenAgain) {
  auto& weeks = LKDataManager::Instance().semesterList[0].weekList;
  auto& item = Make<LessonItem>("lessons/LessonItem");
  item.SetStaticData(weeks[1].courseList[0]);
  item.RefreshDynamicData(&weeks[0].courseList[0], false);
  item.OnButtonClick();
  item.Object().SetActive(false);
  item.Object().SetActive(true);
  item.OnButtonClick();
  world.Run(1);
  EXPECT_FALSE(item.asleep->Object().IsActive());
}

TEST_F(Pages, ADayThatBecomesTodayWhileThePageIsCoveredIsAwake) {
  auto& weeks = LKDataManager::Instance().semesterList[0].weekList;
  auto& item = Make<LessonItem>("lessons/LessonItem");
  item.SetStaticData(weeks[1].courseList[0]);
  item.RefreshDynamicData(&weeks[0].courseList[0], false);
  item.Object().SetActive(false);
  item.RefreshDynamicData(&weeks[1].courseList[0], true);
  item.Object().SetActive(true);
  EXPECT_FALSE(item.asleep->Object().IsActive());
}

TEST_F(Pages, BackgroundTilesGoRound) {
  auto& pane = *Template::Parse(R"({"Canvas": {}, "children": [{"size": 200, "ScrollBackgroundPane": {"overlap": 0},
    "children": [{"name": "Tile", "size": 100}]}]})",
                                "Page")
                    ->Make()
                    .GetBelow<ScrollBackgroundPane>();
  pane.SetPosition(250);
  std::vector<float> places;
  for (SceneObject* tile : pane.Object().Children()) places.push_back(Rectangle::Of(*tile).Offset().x);
  EXPECT_THAT(places, testing::ElementsAre(-50, 50, 150));
  pane.viewPortMove = false;  // it is carried along
  pane.SetPosition(250);
  EXPECT_EQ(Rectangle::Of(*pane.Object().Children().front()).Offset().x, 200);
}

TEST_F(Pages, TheWeekSliderMovesInSteps) {
  auto& slider =
      *Template::Parse(R"({"Canvas": {}, "children": [{"size": 200, "children": [{"anchor": "left", "size": 20,
    "WeekSlider": {}, "children": [{"name": "TextGroup", "Fade": {}}, {"name": "Text", "Text": {}}]}]}]})",
                       "Page")
           ->Make()
           .GetBelow<WeekSlider>();
  world.Step();
  std::vector<int> weeks;
  slider.SetData(LKDataManager::Instance().semesterList[0], Bind(&slider, [&](int week) { weeks.push_back(week); }));
  slider.OnDragBegun({.position = {0, 0}});
  for (const float x : {49.f, 149.f, 151.f, 900.f}) slider.OnDragged({.position = {x, 0}});
  EXPECT_THAT(weeks, testing::ElementsAre(1, 2));
  EXPECT_EQ(slider.text->text, "第二周");
}

TEST_F(Pages, TheReportSpellsItsFigures) {
  auto& counter = Make<ReportPageMedalItem>("report/MedalItem");
  for (const auto& [value, isTime, shown] : {std::tuple{99, true, "99秒钟"},
                                             {100, true, "2分钟"},
                                             {120, true, "2分钟"},
                                             {6000, true, "99分钟"},
                                             {120, false, "99个"}}) {
    counter.UpdateVisual(value, isTime);
    EXPECT_EQ(counter.number->text + counter.unit->text, shown);
  }
  auto& ability = Make<ReportPageImprovementSliderItem>("report/ImprovementSliderItem");
  for (const auto& [value, part] : {std::pair{"3/4", 0.75f}, {"3/0", 0}, {"2.5/5", 0.5f}, {"3", 0}}) {
    ability.UpdateVisual({"", value});
    EXPECT_EQ(ability.slider->Value(), part) << value;
  }
  auto& learnt = Make<DailyGotItem>("report/GotItem");
  learnt.UpdateVisual("认识了[鱼]");
  EXPECT_EQ(learnt.text->text, "认识了<color=#ff9700>鱼</color>");
}

TEST_F(Pages, AGuestHearsWhatWasRecordedAndNothingThatIsNoSound) {
  const auto record = [](const char* id, const std::vector<std::uint8_t>& bytes) {
    LKLocalProgressDataManager::SaveExerciseData({.exerciseId = id, .taskId = "L03W00C1T01", .courseId = "L03W00C1"},
                                                 bytes);
  };
  record("L03W00C1T01E01", Files::ReadBytes("assets/sounds/tap.ogg").value());
  record("L03W00C1T01E02", {1, 2, 3});
  LKDataManager::Instance().MoveTo(*LKDataManager::Instance().FindTask("L03W00C1T02"));
  auto& page = *Resources::Load<Template>("MainPageOverlays/ReportMainPageOverlay")->Make().GetBelow<ReportPage>();
  page.trailCourseConfig.exercises.resize(10);
  page.voiceIdList = {"L03W00C1T01E00", "L03W00C1T01E01", "L03W00C1T01E02"};
  page.voiceIdList.resize(10);
  page.Open();
  world.Run(2);

  const auto items = page.Object().GetAllBelow<ReportPageVoiceItem>();
  std::vector<std::string> labels;
  for (const auto* item : items) labels.push_back(item->voiceText->text);
  ASSERT_EQ(labels.size(), 10u) << "a week has many recordings";
  EXPECT_EQ(labels[0], "语音数据同步失败");
  EXPECT_EQ(labels[1], "点击播放");
  EXPECT_EQ(labels[2], "重试中...");
  items[2]->OnVoiceTouch();
  EXPECT_FALSE(page.Object().Need<AudioSource>().IsPlaying());
  items[1]->OnVoiceTouch();
  EXPECT_TRUE(page.Object().Need<AudioSource>().IsPlaying());
}

TEST(ReportAddress, NamesTierChildAndCourse) {
  EXPECT_EQ(
      (ReportAddress{"https://a.b", ZM::Base::ZMBaseTestModeTierType::Staging, 42, "L03W00C1", true, "t", false, "u"}
           .Text()),
      "https://a.b/h5pages/dev/lk/lessonReport/?kidId=42&courseId=L03W00C1&zumoko_app=lk&global=True&zmtoken=t"
      "&isWeChatInstalled=False&userId=u");
}

constexpr auto kOpensFirstTask = R"(see MyCenterBtn 30
  gone LeftDoor 10
  stand-in L03W00C1T01 samples/SayFood
  tap Lesson1/你好
  wait 2
  tap Task1
  wait 1
  tap RightButton
  wait 1
  tap Task1
)";

BackendProcess* server;

Routine FailTwice(ScriptLine line) {
  server->AddFault(R"({"times": 2, "answer": {"body": "?"}, "path": ")" + line.Text(0) + "\"}");
  co_return;
}

Routine OpenReport(ScriptLine) {
  LKNavigationController::Instance()->OpenOverlay("ReportMainPageOverlay");
  co_return;
}

TEST_F(Device, TheReportAndItsRecordingsAreAskedForOnceASecondUntilTheyCome) {
  server = &backend;
  ScriptCommands::Add({"fail-twice", "PATH", "", FailTwice});
  ScriptCommands::Add({"report", "", "", OpenReport});
  EXPECT_EQ(Play(std::string("scene Main\nsee MyCenterBtn 30\nsign-in 3\nwait 1\n") + kOpensFirstTask + R"(
    microphone on 40
    say 苹果鸡蛋牛奶
    stars 3
    until NextButton "tap FinishButton"
    wait 1
    expect "Get report data failed!"
    expect ZMAccountGameData
    fail-twice /s/zmf/get
    fail-twice /recordings/*
    report
    wait 1.5
    gone KidTitle
    see KidTitle 1
    drag 640 100 640 600
    wait 0.8
    text VoiceText 重试中...
    wait 1
    text VoiceText 点击播放
    key Escape
    wait 1
    report
    wait 1
    drag 640 100 640 600
    text VoiceText 点击播放
    kid 2   # whose progress doesn't come: the first one's isn't shown meanwhile
    wait 1
    fail-twice /s/zmf/get
    key Escape
    wait 0.9
    text Task1/ItemMask/TopArea/TopStartNum 0/3)"),
            "");
  EXPECT_EQ(backend.Requests("/recordings/*").size(), 3u);  // the second report had it on the device
}

Routine TurnOnTestMode(ScriptLine) {
  ZM::Base::ZMBaseTestMode::Instance().OnTestModeToggled(true);
  co_return;
}

TEST_F(Device, ATesterEndsATaskWithStars) {
  ScriptCommands::Add({"test-mode", "", "", TurnOnTestMode});
  EXPECT_EQ(Play(std::string("scene Main\n") + kOpensFirstTask + R"(
    microphone on 40
    gone LKQAPanel/Show
    test-mode
    tap LKQAPanel/Show
    tap Keys/FrameRate
    text FrameRate/Label 当前帧率:120
    tap OneStar
    see NextTask 10
    see HotAirBalloon 10
    wait 15
    key Escape
    see Task1
    wait 1
    text Task1/ItemMask/TopArea/TopStartNum 1/3)"),
            "");
}

TEST_F(Device, AReportIsDoneByOpeningIt) {
  EXPECT_EQ(Play(R"(scene Main
                    see MyCenterBtn 30
                    sign-in 3
                    gone LeftDoor 10
                    tap Lesson1/你好
                    wait 2
                    tap ReportButton
                    wait 1
                    tap RightButton
                    wait 1
                    tap ReportButton
                    wait 2)"),
            "");
  const auto isTheReport = [](const auto& result) { return result.body.find("E99") != std::string::npos; };
  EXPECT_EQ(std::ranges::count_if(backend.Requests("/s/zmf/post"), isTheReport), 2);  // the exercise, and its task
}

TEST_F(Device, OutsideReviewModeAGuestsLanternOpensNoTasks) {
  backend.ChangeSample("configuration/gameData", R"({"reviewMode": false})");
  EXPECT_EQ(Play("scene Main\nsee MyCenterBtn 30\ngone LeftDoor 10\ntap Lesson1\nwait 1\ngone Task1\nquit"), "");
}

}  // namespace
