#include "lesson/stage/StageTest.h"

#include "content/catalogue/LKDataManager.h"
#include "engine/animation/Animator.h"
#include "engine/fields/Enum.h"
#include "engine/run/Screen.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Picture.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/sound/MusicPlayer.h"
#include "lesson/sound/QueueSound.h"
#include "lesson/stage/background/BackgroundTrasition.h"
#include "lesson/stage/board/LessonTeachingBoard.h"
#include "lesson/stage/covers/AirPlaneTransition.h"
#include "lesson/stage/effects/LessonSurfingHelper.h"
#include "lesson/stage/effects/RiceFall.h"
#include "lesson/stage/effects/ShowUIBehaviour.h"
#include "lesson/stage/hints/HintBehavior.h"
#include "lesson/stage/hints/HintHelper.h"
#include "lesson/stage/timeline/LessonTracks.h"
#include "lesson/stage/timeline/TimelineReceivers.h"

#include <gmock/gmock.h>

using namespace engine;
using ::LK::Core::CourseInfo;
using ::LK::Core::LKDataManager;

namespace ZM::LK::Core {
namespace {

TEST_F(StageTest, EveryCharacterCanDoWhatLessonsAskOfAll) {
  for (const LessonAnimalType type : EnumValues<LessonAnimalType>()) {
    auto& place = SceneObject::Make("Place").Add<LessonAnimalHolder>();
    place.Type = type;
    place.LoadAnimal();
    ASSERT_EQ(place.Animal() != nullptr, type != LessonAnimalType::None) << EnumName(type);
    for (const char* animation : {"Ask", "Comfort", "Confuse", "Greet", "Happy", "HighFive", "JumpIn", "JumpOut",
                                  "Point", "Wave", "WaveBye", "Hear", "Congratulate3", "Waiting2", "Idle"}) {
      place.PlayAnimalAnimation(animation);
      world.Run(0.02);
      EXPECT_TRUE(!place.Animal() || place.Animal()->IsPlaying(animation)) << EnumName(type) << " " << animation;
    }
  }
}

TEST_F(StageTest, HostsJumpInWhereTheyAreAskedAndSpeakOnlyThere) {
  ZumoHolder& zumo = *stage->ZumoHolder();
  const SceneObject& figure = zumo.Animal()->Object();
  const auto lips = [&] { return figure.Need<Animator>().Current(1); };
  holder->PlaySound("Zumoko_Hi");
  EXPECT_NE(lips(), "Speaking") << "it is below the screen";

  zumo.PlayAnimalAnimation("JumpIn", 0.1f, HolderState::Middle);
  EXPECT_LT(At(figure).y, -9);
  world.Run(2);
  EXPECT_NEAR(glm::distance(At(figure), At(*stage->Object().Find("Places/Middle"))), 0, 1e-4);
  holder->PlaySound("Fenno_Hi");
  EXPECT_NE(lips(), "Speaking");
  holder->PlaySound("Zumoko_Hi");
  EXPECT_EQ(lips(), "Speaking");
  world.Run(2);
  EXPECT_EQ(lips(), "Silent");

  zumo.PlayAnimalAnimation("JumpOut");
  world.Run(0.3);
  zumo.PlayAnimalAnimation("JumpIn");
  world.Run(1);
  EXPECT_NEAR(At(figure).y, -2.8, 1e-4) << "the jump out has no say any more";
}

int PraisingHosts() {
  return ActivitySoundManager::IsSoundPlaying("Zumoko_Positive") +
         ActivitySoundManager::IsSoundPlaying("Fenno_Positive");
}

TEST_F(StageTest, AHostsPraiseWaitsForAWordAndIsLeftOutDuringALongerLine) {
  const auto praiseDuring = [&](const char* line) {
    ActivitySoundManager::Play(Resources::Load<ZMCommon::SoundInfo>(line));
    stage->PlayCorrectFeedback();
    world.Run(0.5);
    EXPECT_EQ(PraisingHosts(), 0) << line;
  };
  praiseDuring("voices/hello");
  world.Run(0.8);
  EXPECT_EQ(PraisingHosts(), 1);
  praiseDuring("voices/song");
  world.Run(3);
  EXPECT_TRUE(ActivitySoundManager::IsSoundPlaying("song"));
}

TEST_F(StageTest, OneHostPraisesAloudAndBothLeaveTheScreen) {
  stage->PlayCorrectFeedback(false);
  EXPECT_EQ(PraisingHosts(), 0);
  stage->PlayCorrectFeedback();
  EXPECT_EQ(PraisingHosts(), 1);
  for (ZumoHolder* host : {stage->ZumoHolder(), stage->FennoHolder()}) {
    for (const char* move : {"JumpIn", "JumpOut"}) {
      host->PlayAnimalAnimation(move);
      world.Run(3);
    }
    EXPECT_LT(BoundsBelow(host->Animal()->Object()).max.y, stage->MainCamera()->View().min.y);
  }
}

TEST_F(StageTest, AHandHoldsOneThingAndTakesItAlong) {
  SceneObject& place = Build(R"({ "active": false, "scale": 2,
    "LessonAnimalHolder": { "itemsToAttach": [["LeftHand", "Pear"], ["LeftHand", "Plum"]] },
    "children": [ { "name": "Pear" }, { "name": "Plum" } ] })");
  const Ref pear = place.Find("Pear"), plum = place.Find("Plum");
  auto& zumo = place.Need<LessonAnimalHolder>();
  zumo.LoadAnimal();
  place.SetActive(true);
  EXPECT_TRUE(pear->IsUnder(*zumo.Animal()->Object().Find("Body/LeftArm")));
  EXPECT_FALSE(plum->IsActive());
  zumo.Turn(true);
  EXPECT_EQ(place.transform.LocalScale().x, -2);
}

TEST_F(StageTest, TheBoardComesAfterTheZumoOfTheSceneHasGone) {
  for (const float x : {-30.f, 2.f}) {
    auto& place = SceneObject::Make("Place").Add<LessonAnimalHolder>();
    place.GetTransform().SetPosition({x, 0, 0});
    place.LoadAnimal();
    stage->ZumosInLessonSector.emplace_back(place.Animal());
  }
  LessonTeachingBoard& board = *stage->Board();
  const SceneObject& pages = *holder->Object().Find("Pages");
  board.Show(Note("down"), true);
  board.Show(Note("again"));
  EXPECT_THAT(Told(2), testing::MatchesRegex("again 0.0 down 1.[45] "));
  EXPECT_EQ(At(pages).y, 0);
  EXPECT_TRUE(stage->ZumosInLessonSector[0]->IsRunning());
  EXPECT_FALSE(stage->ZumosInLessonSector[1]->IsRunning());
  board.Hide(Note("up"));
  EXPECT_EQ(Told(1), "up 0.5 ");
  EXPECT_EQ(At(pages).y, 11);
  EXPECT_TRUE(stage->ZumosInLessonSector[1]->IsRunning());

  board.Show(Note("called off"), true);
  world.Run(0.3);
  board.Hide();
  EXPECT_EQ(Told(2), "called off 0.3 ");
  EXPECT_EQ(board.GetCurrentHeight(), 11) << "a board that was sent away doesn't come after all";
}

TEST_F(StageTest, PagesGoRoundAndSurviveHaste) {
  const auto open = [&] {
    world.Run(0.5);
    std::string names;
    for (const SceneObject* page : holder->Object().Find("Pages")->Children()) {
      if (page->IsActive() && page->transform.LocalPosition().y == 0) names += page->Name();
    }
    return names;
  };
  for (const auto& [asked, expected] :
       {std::pair{"", "Two"}, {"", ""}, {"", "One"}, {"0", "One"}, {"7", ""}, {"1", "Two"}}) {
    holder->TimelineStart("SwapTeachingBoardPage", asked);
    EXPECT_EQ(open(), expected) << asked;
  }
  holder->SwapTeachingBoardAssetsPage(0, Note("first"));
  holder->SwapTeachingBoardAssetsPage(1, Note("second"));
  EXPECT_EQ(open(), "Two");
  EXPECT_EQ(told, "first 0.0 second 0.4 ");
  EXPECT_THROW(holder->TimelineStart("SwapTeachingBoardPage", "next"), std::invalid_argument);
}

TEST_F(StageTest, BackgroundsChangeWhileTheViewIsClosed) {
  LessonBackgroundLoader& loader = *stage->BackgroundLoader();
  for (const auto kind : {CameraTransitionType::ZoomIn, CameraTransitionType::Bamboo}) {
    loader.SwitchToBackground(LessonBackgroundType::Empty);
    world.Run(1);
    loader.SwitchToBackground(LessonBackgroundType::GreenWindow, kind);
    world.Run(0.35);
    EXPECT_EQ(loader.CurrentBackgroundType(), LessonBackgroundType::Empty);
    world.Run(0.6);
    EXPECT_EQ(loader.CurrentBackgroundType(), LessonBackgroundType::GreenWindow);
    EXPECT_TRUE(loader.InCameraTransition()) << "it is opening";
    world.Run(0.3);
    EXPECT_FALSE(loader.InCameraTransition());
  }
  holder->ChangeBackground(Note("closed"));
  EXPECT_EQ(Told(0.6), "closed 0.4 ");
  holder->ChangeBackground(Note("again"));
  EXPECT_EQ(Told(1), "again 0.4 ");
  EXPECT_FLOAT_EQ(loader.Object().Find("InkDrop/Stencil")->transform.LocalScale().x, 4.6f) << "wide open, as at first";
  EXPECT_THROW(holder->ChangeBackground(std::string("greenwindow")), std::invalid_argument);
}

TEST_F(StageTest, APlaceThatIsntThereGivesThePlainRoom) {
  CourseInfo day;
  day.place = "Moon";
  LKDataManager::Instance().currentCourseInfo = &day;
  stage->BackgroundLoader()->ChangeBackgroundImmediately(LessonBackgroundType::DaysPlace, {}, {});
  EXPECT_THAT(log.Take(), testing::Contains(testing::HasSubstr("there is no place \"Moon\"")));
  EXPECT_NE(stage->BackgroundLoader()->Object().Find("GreenWindow"), nullptr);
}

TEST_F(StageTest, ABackgroundBlendsLayerByLayer) {
  SceneObject& sky = Build(R"({ "BackgroundTrasition": { "svgGroups": [[1, []], [1, ["A"]], [3, ["B"]]],
      "renders": [{ "Render": "C", "colors": [[9, "#000000"], [1, "#FF0000"], [1, "#FFFF00"]] }],
      "movingObjects": [{ "objectToMove": "A", "startPoint": "B", "endPoint": "C" }] },
    "children": [ { "name": "A", "Picture": {} }, { "name": "B", "Picture": {} }, { "name": "C", "position": [4, 0], "Picture": {} } ] })");
  const auto tint = [&](const char* name) { return sky.Find(name)->Need<Picture>().tint; };
  auto& blend = sky.Need<BackgroundTrasition>();
  blend.SetBlend(0.5);
  EXPECT_EQ(tint("A").a, 0);
  EXPECT_NEAR(tint("B").a, 2. / 3, 1e-5);
  EXPECT_EQ(tint("C"), (Color{1, 0, 0, 1}));
  EXPECT_EQ(At(*sky.Find("A")).x, 2);
  blend.TimelineStart("", "Day");
  world.Run(0.5);
  blend.TimelineStart("", "Night");
  world.Run(2.1);
  EXPECT_EQ(tint("C"), (Color{0, 0, 0, 1}));
}

TEST_F(StageTest, TheCameraGoesWhereAnEventSays) {
  const Camera& camera = *stage->MainCamera();
  const float seen = camera.HalfView().x;
  holder->TimelineStart("MoveCamera", "-3.5, 0, 4, 1");
  world.Run(1.1);
  EXPECT_EQ(At(camera.Object()).x, -3.5);
  EXPECT_NEAR(camera.HalfView().x, seen * 0.8, 1e-3);
  holder->TimelineStart("MoveCamera", "2, 1.5");
  world.Run(0.05);
  EXPECT_EQ(At(camera.Object()), glm::vec3(2, 1.5, 0));
  EXPECT_EQ(camera.size, 5);

  // However the shakes overlap, it ends where it was.
  for (int shake = 0; shake < 2; ++shake) {
    holder->TimelineStart("ShakeCamera", "0.3, 0.3, 0, 0.5");
    world.Run(0.13);
    EXPECT_NE(At(camera.Object()), glm::vec3(2, 1.5, 0));
  }
  world.Run(1);
  EXPECT_LT(glm::distance(At(camera.Object()), glm::vec3(2, 1.5, 0)), 1e-4);
}

TEST_F(StageTest, NoWindowShowsMoreThanIsDrawnOrLessThanIsNeeded) {
  const Box drawn = Build(R"({ "scale": 1.39, "Picture": "places/room" })").Need<Picture>().WorldBounds();
  const Box needed{{-8.8f, -4.99f}, {8.8f, 4.99f}};
  const float finishKeysWait = At(*stage->Object().Find("FinishUIMoveOut")).y + 1;
  for (const glm::ivec2 window :
       {glm::ivec2{1280, 1024}, {1024, 768}, {1280, 720}, {2340, 1080}, {1680, 720}, {3840, 1080}}) {
    SCOPED_TRACE(fmt::format("{}x{}", window.x, window.y));
    Screen::Resize(window);
    world.Run(0.1);
    const Box view = stage->MainCamera()->View();
    EXPECT_LE(view.Size().x, drawn.Size().x);
    EXPECT_GT(view.min.y, finishKeysWait);
    EXPECT_TRUE(view.Contains(needed.min) && view.Contains(needed.max));
  }
}

TEST_F(StageTest, RewardAndClockTakeTheirTime) {
  holder->Start(stage->PlayReward(Note("burst")));
  EXPECT_EQ(Told(1), "burst 0.6 ");
  holder->Start(stage->PlayReward(Note("later"), 2));
  EXPECT_EQ(Told(3), "later 2.0 ");
  const RoutineHandle clock = holder->Start(stage->PlayClockAnim());
  world.Run(2.4);
  EXPECT_TRUE(stage->clock->IsRunning());
  world.Run(0.2);
  EXPECT_FALSE(clock || stage->clock->IsRunning());
}

TEST_F(StageTest, FinishButtonsNeverLieOnEachOther) {
  stage->ShowFinishUI();
  world.Run(0.5);
  EXPECT_FALSE(stage->restartButton->IsRunning());
  EXPECT_EQ(At(stage->finishButton->Object()).x, 0);
  stage->HideFinishUI();
  stage->onRestartButtonTap = Bind(this, [this](const TapInfo&) { told += "restart "; });
  stage->ShowFinishAndRestartUI();
  stage->ShowFinishAndRestartUI();
  stage->restartButton->OnTap({});
  EXPECT_EQ(Told(0.5), "restart ");
  EXPECT_GT(At(stage->finishButton->Object()).x - At(stage->restartButton->Object()).x, 2);
  EXPECT_EQ(At(*stage->finishAndRestart), At(*stage->finishUIMoveIn));
  EXPECT_EQ(stage->finishButton->GetTransform().LocalScale().x, 1);
}

TEST_F(StageTest, TheFingerShowsAsOftenAsItIsToldAndLeavesNothingBehind) {
  const SceneObject& finger = *stage->hintFinger;
  RoutineHandle showing = holder->Start(stage->CorHintFingerMove({.endPos = {4, 0, 0}, .loopTimes = 2}));
  world.Run(4.85);
  EXPECT_TRUE(finger.IsActive());
  EXPECT_NEAR(At(finger).x, 2, 0.1);
  world.Run(2.4);
  EXPECT_FALSE(showing || finger.IsActive());

  showing = holder->Start(stage->CorHintFingerMove({}));
  world.Run(2.5);
  const glm::vec3 corner(6, -3, 0);
  const RoutineHandle pulsing =
      holder->Start(stage->CorHintFingerClick({.originPos = corner, .originScale = glm::vec3(2)}));
  world.Run(6);
  EXPECT_FALSE(showing) << "the finger shows one thing at a time";
  EXPECT_NEAR(finger.transform.LocalScale().x, 2, 0.05);
  const glm::vec3 tip = At(*finger.Find("OverAll/Hand"));
  EXPECT_LT(glm::distance(glm::vec2(tip), Camera::Main()->ToScreen(corner)), 2) << "in any size it points there";
  stage->HideHintFinger();
  world.Run(0.1);
  EXPECT_FALSE(pulsing || finger.IsActive());
  EXPECT_EQ(finger.transform.LocalScale().x, 1);
}

TEST_F(StageTest, AnswersHopInReadingOrderUntilTheyArePlaced) {
  SceneObject& game = Build(R"({ "HintBehavior": {}, "children": [ { "name": "c", "position": [0, -1] },
    { "name": "b", "position": [1, 1] }, { "name": "a", "position": [-1, 1] } ] })");
  auto& hints = game.Need<HintBehavior>();
  const auto hoppers = [&](double seconds) {
    std::string order;
    for (const double end = Time::Now() + seconds; Time::Now() < end; world.Run(0.02)) {
      for (const SceneObject* item : game.Children()) {
        const bool lifted = std::abs(std::abs(At(*item).y) - 1) > 0.01;
        if (lifted && order.find(item->Name()) == order.npos) order += item->Name();
      }
    }
    return order;
  };
  hints.StartHint({game.Children().begin(), game.Children().end()}, HintMode::Jump, false);
  EXPECT_EQ(hoppers(0.9), "");
  EXPECT_EQ(hoppers(2), "abc");
  hints.SetItemState(game.Find("a"), HintItemState::Froze);
  EXPECT_EQ(hoppers(1.3), "bc");
  hints.ToggleHint(false);
  hints.ResetToInitialPos(nullptr);
  EXPECT_EQ(hoppers(4), "");
  hints.ToggleHint(true);
  EXPECT_EQ(hoppers(3), "bc");

  SceneObject& pulsing = *game.Find("b");
  hints.StartHint({&pulsing}, HintMode::Scale);
  world.Run(1.2);
  EXPECT_GT(pulsing.transform.LocalScale().x, 1);
  hints.ToggleHint(false);
  EXPECT_EQ(pulsing.transform.LocalScale().x, 1);
}

TEST_F(StageTest, ThePlaneBringsItsBannerAndStaysForItsLine) {
  SceneObject& made = Build(R"({ "name": "Flight", "LessonUtilsHolder": {},
    "AirPlaneTransition": { "utilsHolder": "Flight", "soundInfoList": [null, "voices/hello"],
      "clips": [{ "Frames": ["words/sun"] }, { "Frames": ["words/moon"] }] },
    "children": [ { "name": "BgTransform" }, { "name": "PlaneTransform", "children": [
      { "name": "TextSvgAnimator", "Picture": "words/egg", "SVGAnimator": {} } ] } ] })");
  auto& plane = made.Need<AirPlaneTransition>();
  plane.StartTransition(Note("gone"), 1);
  world.Run(0.3, 0.005);
  EXPECT_TRUE(stage->BackgroundLoader()->InCameraTransition());
  EXPECT_FALSE(plane.bgTransform->IsActive());
  world.Run(0.8, 0.005);
  EXPECT_TRUE(plane.bgTransform->IsActive());
  EXPECT_TRUE(ActivitySoundManager::IsSoundPlaying(plane.soundInfoList[1]->name));
  EXPECT_EQ(made.NeedBelow<Picture>().ShownPicture(), Resources::Load<VectorPicture>("words/moon"));
  EXPECT_THAT(Told(5), testing::StartsWith("gone"));
  EXPECT_FALSE(stage->BackgroundLoader()->InCameraTransition() || plane.bgTransform->IsActive());
  plane.StartTransition(Note("gone"), 0);
  EXPECT_EQ(Told(2), "gone 1.5 ");
}

TEST_F(StageTest, ACharacterChangesClothesAndComesBackFromAHint) {
  SceneObject& place = Build(R"({ "LessonAnimalHolder": "Fenno", "AnimalHolderPlayAnimationBehaviour": "Walk",
    "children": [ { "name": "Scarf", "Picture": "words/egg", "AnimalClothHelper": { "bodyRenders": ["Scarf"] } } ] })");
  place.Need<LessonAnimalHolder>().LoadAnimal();
  LessonAnimal& fenno = *place.Need<LessonAnimalHolder>().Animal();
  place.Need<FinishListener>().Begin();
  for (int twice = 0; twice < 2; ++twice) fenno.ToggleBasicHint(true);
  EXPECT_TRUE(fenno.IsPlaying("BasicHint"));
  fenno.ToggleBasicHint(false);
  EXPECT_TRUE(fenno.IsPlaying("Walk"));
  fenno.ShowInteractHint();
  world.Run(5);
  EXPECT_TRUE(fenno.IsPlaying("Idle"));
  EXPECT_EQ(At(fenno.Object()), glm::vec3(0));

  fenno.clothHelper = place.Find("Scarf")->Get<AnimalClothHelper>();
  const auto sun = Resources::Load<VectorPicture>("words/sun");
  for (const auto& cloth : {sun, Resources::Load<VectorPicture>("words/moon"), {}}) fenno.ChangeCloth(cloth);
  EXPECT_EQ(place.Find("Scarf")->Need<Picture>().ShownPicture(), sun);
}

TEST_F(StageTest, ATimelineMovesFadesAndSoundsThroughItsReceivers) {
  SceneObject& scene = Build(R"({ "PlayableDirector": { "playOnStart": true },
    "LKSoundPlayTrack": { "clips": [{ "start": 0, "length": 1, "soundInfo": "rain" }] },
    "LKMonoPlayableTrack": [
      { "binding": "Egg:TimelineTransformHelper", "clips": [[0, 1]] }, { "binding": "Egg:TimelineSVGAnimator", "clips": [[0, 1]] },
      { "binding": "Voice", "clips": [{ "start": 0, "EventParam": "gate" }] } ],
    "children": [ { "name": "StartTransform" }, { "name": "EndTransform", "position": [4, 0] }, { "name": "Voice", "TimelineSoundPlayer": {} },
      { "name": "Egg", "Picture": "words/egg", "TimelineTransformHelper": {}, "TimelineSVGAnimator": { "renders": ["Egg"] } } ] })");
  scene.Find("Voice")->Need<TimelineSoundPlayer>().soundPlayer = ActivitySoundManager::Instance()->GetSoundPlayer();
  world.Run(0.5, 0.005);
  EXPECT_NEAR(At(*scene.Find("Egg")).x, 2, 0.1);
  EXPECT_NEAR(scene.Find("Egg")->Need<Picture>().tint.a, 0.5, 0.03);
  EXPECT_TRUE(ActivitySoundManager::IsSoundPlaying("rain"));
  EXPECT_TRUE(ActivitySoundManager::IsSoundPlaying("gate"));
  scene.Find("Voice")->Need<TimelineSoundPlayer>().TimelineStart("StopSound", "gate");
  world.Run(0.02);
  EXPECT_FALSE(ActivitySoundManager::IsSoundPlaying("gate"));
}

TEST_F(StageTest, SixRipplesAreAllThereAre) {
  SceneObject& card = SceneObject::Make("Card");
  int id = 0;
  for (int i = 0; i < 6; ++i) EXPECT_TRUE(HintHelper::ShowTapHintAt({0, 0, 0}, i == 4 ? &card : nullptr, id));
  EXPECT_FALSE(HintHelper::ShowTapHintAt({0, 0, 0}, id));
  HintHelper::StopTapHint(id);
  card.Destroy();
  HintHelper::StopTapHint(2);
  world.Run(2);
  for (const int expected : {2, 4, -1}) {
    HintHelper::ShowTapHintAt({0, 0, 0}, id);
    EXPECT_EQ(id, expected);
  }
}

TEST_F(StageTest, EverySharedSoundIsHeard) {
  for (const char* name : {"LK_SFX_Click01",
                           "LK_SFX_Click02",
                           "LK_SFX_(onomatopoeia)Huu",
                           "LK_SFX_Right01",
                           "LK_SFX_Right02",
                           "LK_SFX_Wrong01",
                           "LK_SFX_Wrong02",
                           "LK_SFX_PickUp",
                           "LK_SFX_Appear",
                           "LK_SFX_Drop02",
                           "LK_SFX_PourSprinkle",
                           "LK_SFX_Reward01",
                           "LK_SFX_ArcadeCoinLever",
                           "LK_SFX_MagicAppear01",
                           "LK_SFX_Sparkle",
                           "Record_Bell_Ding",
                           "你确定吗？再想一想吧_Zumoko",
                           "RecordEnd",
                           "ClockBell",
                           "RecordHintSound",
                           "DragMoveHintSound",
                           "TapGameHintSound",
                           "TurnTableGameHintSound",
                           "ActivityCorrectSound",
                           "ActivityFinish",
                           "Zumoko_Positive",
                           "Zumoko_Nagetive",
                           "Fenno_Positive",
                           "Fenno_Nagetive",
                           "IG_SFX_Shutter",
                           "IG_SFX_BoardDrag",
                           "IG_SFX_BoardMoveDown",
                           "IG_SFX_BoardMoveUp",
                           "IG_SFX_TransitionIn",
                           "IG_SFX_TransitionOut",
                           "IG_SFX_DragDrop",
                           "IG_SFX_TapRightBoard",
                           "IG_SFX_TapWrongBoard",
                           "FinishViewTransitionSound",
                           "FastTransitionSound"})
    EXPECT_GT(ActivitySoundManager::PlaySound(name), 0) << name;
}

TEST_F(StageTest, SoundsTakeTurns) {
  QueueSound queue{{Resources::Load<ZMCommon::SoundInfo>("bird"), Resources::Load<ZMCommon::SoundInfo>("knock")}};
  const float seconds = queue.PlaySound(*holder);
  EXPECT_FALSE(ActivitySoundManager::IsSoundPlaying("knock"));
  world.Run(seconds - 0.1);
  EXPECT_TRUE(ActivitySoundManager::IsSoundPlaying("knock"));  // although no list names it
  world.Run(0.3);
  queue.PlaySound(*holder);
  queue.StopSound();
  world.Run(seconds - 0.1);
  EXPECT_FALSE(queue.IsSoundPlaying());

  GeneralSoundPlayer::PlaySoundNoOverlap("ClockBell");
  GeneralSoundPlayer::PlaySoundNoOverlap("ActivityFinish");
  world.Run(0.1);
  EXPECT_FALSE(GeneralSoundPlayer::IsPlaying("ClockBell"));
  EXPECT_TRUE(GeneralSoundPlayer::IsPlaying("ActivityFinish"));
  EXPECT_EQ(GeneralSoundPlayer::PlaySound("nothing"), -1);

  MusicPlayer::PlayMusic("BGM_MainHub");
  const auto& music = MusicPlayer::Instance().Object().Need<ZMCommon::SoundPlayer>();
  world.Run(2);
  EXPECT_TRUE(music.IsSoundPlaying("BGM_MainHub"));
  MusicPlayer::PlayMusic("BGM_MainHub");
  MusicPlayer::PlayMusic("");
  world.Run(2);
  EXPECT_FALSE(music.IsSoundPlaying("BGM_MainHub"));
}

struct Listener : TimelineBehaviour, ShowsLyrics {
  std::string heard;
  int read = 0;
  void OnStart(const std::string& name, const std::string& param) override { heard += name + "(" + param + ") "; }
  void OnEvaluate(const std::string& name, const std::string&, float lerp) override {
    if (lerp == 1) heard += name + "=1 ";
  }
  void OnEnd(const std::string& name, const std::string&) override { heard += "/" + name + " "; }
  void OnTimelinePause() override { heard += "pause "; }
  void OnTimelineResume() override { heard += "resume "; }
  void RefreshView(int index) override { read = index; }
};

TEST_F(StageTest, ATimelineTellsWhatItsClipsAskFor) {
  SceneObject& film = Build(R"({ "name": "Film", "PlayableDirector": {},
    "TimeLineController": { "timeLineActionType": "StartTimeLine", "playableDirector": "Film" },
    "LyricsDisplayerTrack": { "clips": [{ "length": 2, "endIndex": 10 }] },
    "LKMonoPlayableTrack": { "clips": [
      { "length": 1, "Type": "Other", "EventName": "Wave", "EventParam": "left" },
      { "start": 1.1, "Type": "MoveCamera", "EventName": "Wave", "triggerType": "OnStart" },
      { "start": 1.2, "length": 0.5, "Type": "ChangeAlpha", "triggerType": "OnEvaluate" } ] } })");
  auto& listener = film.Add<Listener>();
  film.Need<LKMonoPlayableTrack>().binding = &listener;
  film.Need<LyricsDisplayerTrack>().binding = &listener;
  auto& controller = film.Need<TimeLineController>();
  for (int play = 0; play < 2; ++play) {
    controller.StartInteract(Bind(this, [ended = Note("ended")](FinishListener&) { ended(); }));
    world.Run(0.5, 0.005);
    EXPECT_EQ(listener.read, 3);
    controller.TimelineStart("", "ToogleTimeLine");
    world.Run(1);
    controller.TimelineStart("", "ToogleTimeLine");
    EXPECT_EQ(Told(2), "ended 3.0 ");
    EXPECT_EQ(std::exchange(listener.heard, ""),
              "Wave(left) pause resume Wave=1 /Wave MoveCamera() /MoveCamera ChangeAlpha=1 ");
  }
}

TEST_F(StageTest, AFlipBookFollowsItsTimeline) {
  SceneObject& film = Build(R"({ "name": "Film", "Picture": {}, "PlayableDirector": {},
    "SVGAnimator": { "clips": [{ "Frames": ["words/cat", "words/fish"], "FPS": 4 }, { "Frames": ["words/bird"] }] },
    "SVGAnimatorTrack": { "binding": "Film", "clips": [{ "length": 2 }] } })");
  auto& director = film.Need<PlayableDirector>();
  director.Play();
  for (const auto& [moment, picture] : {std::pair{0.3, "fish"}, {1.0, "cat"}, {1.8, "fish"}}) {
    film.Need<SVGAnimator>().PlayAtIndex(1);  // in vain
    director.SetPlaybackTime(moment);
    world.Run(0.05);
    EXPECT_EQ(film.Need<Picture>().picture.Name(), picture) << moment;
  }
}

TEST_F(StageTest, APictureOnATimelineStartsItsStepsOnce) {
  struct Splash : InteractBehaviourTrigger {
    int starts = 0;
    void DoMyInteractLogic() override { ++starts; }
  };
  SceneObject& film = Build(R"({ "name": "Film", "Picture": {}, "PlayableDirector": {}, "SVGAnimator": {},
    "SVGAnimatorTrack": { "binding": "Film", "clips": [{ "svgFramesClip": { "FPS": 2, "framesWithFPS": [
      { "Asset": "words/cat", "FPS": 2 }, { "Asset": "words/fish", "FPS": 2, "EventName": "splash" }] } }] } })");
  auto& splash = film.Add<Splash>([](Splash& made) { made.playType = FinishListener::PlayType::Once; });
  film.Need<SVGAnimator>().clipEventList = {{"splash", {&splash}}};
  film.Need<PlayableDirector>().Play();
  world.Run(0.9, 0.05);
  EXPECT_EQ(splash.starts, 1);
}

TEST_F(StageTest, AChainLeadsCameraHostsAndAnimals) {
  SceneObject& chain =
      Build(R"({ "MoveCameraBehaviour": { "position": [1, 0, 4], "duration": 1, "finishListeners": "Calls" },
    "children": [
      { "name": "Calls", "LessonUtilsHolderBehaviour": { "eventType": "PlayFennoAnimation", "param": "JumpIn", "duration": 0.5, "finishListeners": "Fox" } },
      { "name": "UtilsHolder", "LessonUtilsHolder": {} },
      { "use": "zumo/Fenno", "name": "Fox", "AnimalIdleBehaviour": { "animator": "Fox", "idleAnimations": "Walk", "tapAnimations": "LookUp" } } ] })");
  chain.Find("UtilsHolder")->Need<LessonUtilsHolder>().SetUtils(stage.Get());
  const Animator& fox = chain.Find("Fox")->Need<Animator>();
  chain.Need<FinishListener>().StartInteract(Bind(this, [done = Note("done")](FinishListener&) { done(); }));
  EXPECT_EQ(Told(6), "done 3.5 ");
  EXPECT_EQ(stage->MainCamera()->size, 4);
  EXPECT_NEAR(At(stage->FennoHolder()->Animal()->Object()).y, -2.7, 1e-4);
  EXPECT_EQ(fox.Current(), "LookUp");
  world.Run(3.6);
  EXPECT_EQ(fox.Current(), "Walk") << "left alone for eight seconds";
}

TEST_F(StageTest, ThingsSlideInOneAfterTheOtherAndOutAgain) {
  SceneObject& group = Build(R"({ "ShowUIBehaviour": { "uiVisuals": ["High", "Low"], "type": "Move" },
    "children": [ { "name": "High", "position": [0, 3] }, { "name": "Low", "position": [0, -4] } ] })");
  for (const auto& [high, low] : {std::pair{3, -4}, {7, -6}}) {
    group.Need<ShowUIBehaviour>().StartInteract(Bind(this, [done = Note("done")](FinishListener&) { done(); }));
    EXPECT_THAT(Told(1), testing::MatchesRegex("done 0.[45] "));
    EXPECT_NEAR(At(*group.Find("High")).y, high, 0.01);
    EXPECT_NEAR(At(*group.Find("Low")).y, low, 0.01);
  }
}

TEST_F(StageTest, RiceSettlesGrainByGrain) {
  SceneObject& bowl =
      Build(R"({ "RiceFall": { "RicePosList": [[1, 0, 30], [2, 0, 0]], "pourRiceTime": 2 }, "children": [
    { "name": "StartPoint", "position": [0, 4], "BoxCollider": { "size": [1, 1] } }, { "name": "FallPoint", "BoxCollider": { "size": [2, 1] } } ] })");
  bowl.Need<RiceFall>().riceTemplate = Template::Parse("{}", "Grain");
  bowl.Need<RiceFall>().PourRice();
  world.Run(2.1);
  ASSERT_EQ(bowl.Children().size(), 3u);
  EXPECT_EQ(At(bowl.Child(2)), glm::vec3(1, 0, 0));
  EXPECT_NEAR(bowl.Child(2).transform.Angles().z, 30, 0.01);
  EXPECT_EQ(bowl.Find("FallPoint")->Children().size(), 1u);
}

TEST_F(StageTest, TheSeaNeverEndsAndCarriesItsBoat) {
  SceneObject& sea = Build(
      R"({ "LessonSurfingHelper": { "moveSpeed": 2, "wavePeriod": 4, "waveModelLength": 4, "waveModels": ["A", "B", "C"] },
    "children": [ { "name": "MoveInSin", "MoveInSinCurve": { "attachedObjects": "Boat" } }, { "name": "Boat" },
      { "name": "WaveScaleParent", "children": [ { "name": "A", "position": [-4, 0] }, { "name": "B" }, { "name": "C", "position": [4, 0] } ] } ] })");
  world.Run(10, 0.005);
  const auto& waves = sea.Need<LessonSurfingHelper>();
  EXPECT_NEAR(waves.GetLeftModelPosition().x, -4, 0.05);
  EXPECT_NEAR(waves.GetRightModelPosition().x, 4, 0.05);
  EXPECT_NEAR(At(*sea.Find("Boat")).y, 3 * std::sin(-20), 0.05);
}

}  // namespace
}  // namespace ZM::LK::Core
