#include "activities/games/scene/DragGameActivity.h"
#include "activities/games/sort/StampMarkActivity.h"
#include "activities/general/FingerTest.h"
#include "activities/general/attach/GeneralAttachActivity.h"
#include "activities/general/parts/QuestionTargetView.h"
#include "engine/fields/Classes.h"
#include "engine/files/Preferences.h"
#include "lesson/runner/modules/GameModules.h"
#include "lesson/runner/modules/VideoModules.h"
#include "lesson/stage/hints/PointedAt.h"

namespace ZM::LK::LessonModulize {
namespace {

using namespace Inkleaf;

/// Modules are built in code here, as the character lessons build theirs.
class DragGamesTest : public Lesson::FingerTest {
 protected:
  DragGamesTest() {
    RegisterAllClasses();
    Core::ActivitySoundManager::OnSoundPlay().Add(this, [this](const std::string& name) {
      if (name == "bird" || name == "gate") heard += name + " ";
    });
  }

  PracticeActivity& Make(std::string_view name) {
    return Build(fmt::format(R"({{ "use": "Inkleaf/Lessons/LessonModulize/{}Activity" }})", name))
        .Need<PracticeActivity>();
  }
  PracticeActivity& Make(std::string_view name, std::shared_ptr<LessonModule> module) {
    PracticeActivity& activity = Make(name);
    activity.Object().Need<ILessonModuleReader>().ReadLessonModule({std::move(module), "test"});
    return activity;
  }
  template <class Module>
  static std::shared_ptr<Module> Labelled(std::string activityType) {
    auto module = std::make_shared<Module>();
    module->activityType = std::move(activityType);
    return module;
  }
  static PictureAsset Drawn(const std::string& path) { return engine::Resources::Load<engine::VectorPicture>(path); }
  /// Which of the stage's two lines began by the end of so many more seconds.
  std::string Heard(double seconds) {
    world.Run(seconds);
    return std::exchange(heard, "");
  }

  std::string heard;
};

TEST_F(DragGamesTest, EachKindKeepsItsOwnNoteOfTheFirstRun) {
  const std::tuple<const char*, std::shared_ptr<LessonModule>, std::string> cases[] = {
      {"SceneSelect", Labelled<SceneSelectLessonModule>(""), "SceneSelectActivity"},
      {"ScenePick", Labelled<ScenePickLessonModule>("场景抠图"), "场景抠图ScenePick"},
      {"SceneSeek", Labelled<SceneSeekLessonModule>("场景找找"), "场景找找SceneSeekActivity"},
      {"VideoChoice", Labelled<VideoChoiceModule>("视频单选"), "视频单选SceneSelectActivity"},
      {"CombineCharacter", Labelled<CombineCharacterLessonModule>("拼拼汉字"), "拼拼汉字CombineCharacter"},
      {"KTFL", Labelled<AreaItemAttachLessonModule>("抠图分类"), "抠图分类YYPPActivity"},
      {"VideoAttachGame", Labelled<VideoAttachGameLessonModule>("剧情单选"), ""}};
  for (const auto& [name, module, key] : cases) {
    PracticeActivity& activity = Make(name, module);
    EXPECT_TRUE(activity.IsFirstTimeDoActivity()) << name;
    activity.SetAlreadyDoActivity();
    EXPECT_EQ(engine::Preferences::Integer("FirstTimeDoActivity" + key), 1) << name;
  }
}

TEST_F(DragGamesTest, APieceLetGoAtTheEdgeOfItsSpotIsPulledInside) {
  auto module = std::make_shared<ScenePickLessonModule>();
  const PictureAsset spot = Drawn("layers/tidy#on-bed");
  module->questionTargetList = {{.svg = spot, .visualIndicator = spot, .attachKey = "1", .maxItemCount = 2}};
  module->choiceList.assign(2, {.svg = Drawn("layers/tidy#ball"), .attachKeys = "1"});
  PracticeActivity& activity = Make("ScenePick", module);
  Begin(activity);
  world.Run(1);

  auto& game = activity.Object().Need<AttachGame>();
  const engine::Box mark = game.areas.at(0)->Object().Need<QuestionTargetView>().visualIndicator->WorldBounds();
  AttachItem& ball = *game.allItems.at(0);
  ball.GetTransform().SetPosition({mark.max.x - 0.1f, mark.Center().y - 0.1f, 0});
  game.HandleItemDragEvent(ball, false);
  world.Run(0.5);
  const engine::Box drawn = Named(ball.Object(), "Icon").Need<engine::Picture>().WorldBounds();
  EXPECT_NEAR(drawn.max.x, mark.max.x, 0.01);
  EXPECT_NEAR(drawn.Center().y, mark.Center().y - 0.1f, 0.01);
  EXPECT_TRUE(activity.IsPractising());  // the spot has room for the second
}

TEST_F(DragGamesTest, ASortingGameWaitsForItsLastStep) {
  auto module = Labelled<AreaItemAttachLessonModule>("排列顺序");
  module->areaList = {{.attachKey = "1"}}, module->itemList = {{.attachKeys = "1", .icon = Drawn("words/bird")}};
  engine::SceneObject& game = Build(R"({ "use": "Inkleaf/Lessons/LessonModulize/PLSXActivity",
    "AreaItemAttachActivity": { "feedbackBehavior": "Last" }, "children": [ { "name": "Last", "PlayVOBehaviour": { "vos": ["bird"] } } ] })");
  game.Need<ILessonModuleReader>().ReadLessonModule({module, "test"});
  auto& activity = game.Need<PracticeActivity>();
  Begin(activity);
  EXPECT_EQ(Heard(2), "");
  Drag(Named(game, "Item1"), At(Named(game, "Area1")));
  for (int frame = 0; frame < 200 && heard.empty(); ++frame) world.Step();
  EXPECT_EQ(Heard(0.1), "bird ");
  EXPECT_TRUE(activity.IsPractising());
  world.Run(4);
  EXPECT_FALSE(activity.IsPractising());
}

/// A lesson that was downloaded for another version of the application may show what this one doesn't have.
TEST_F(DragGamesTest, NobodyHasToDragWhatHasNoPicture) {
  for (const auto& [name, activityType] : {std::pair("KTFL", "抠图分类"), std::pair("PLSX", "排列顺序")}) {
    auto module = Labelled<AreaItemAttachLessonModule>(activityType);
    module->areaList.resize(1), module->itemList.resize(1);
    EXPECT_THROW(Make(name, module), std::runtime_error) << name;
  }
}

TEST_F(DragGamesTest, AGapThatTwoThingsFitEndsTheGameWithEither) {
  auto module = Labelled<AreaItemAttachLessonModule>("听句填句");
  module->areaList = {{.icon = Drawn("words/bird")}, {.attachKey = "1", .isArea = true}};
  module->itemList = {{.attachKeys = "1", .icon = Drawn("words/tree")},
                      {.attachKeys = "1", .icon = Drawn("words/bed")}};
  PracticeActivity& activity = Make("TJTJ", module);
  Begin(activity);
  world.Run(2);
  Drag(Named(activity.Object(), "bed"), At(Named(activity.Object(), "Area2")));
  world.Run(8);
  EXPECT_FALSE(activity.IsPractising());
}

TEST_F(DragGamesTest, AnAnswerInWordsAloneUnrollsTheScrollToo) {
  auto module = Labelled<AttachGameModule>("拖图单选");
  module->gameOptionList = {{.icon = Drawn("words/grandpa"), .isCorrect = true}};
  module->correctOptionCount = 1;
  module->finalFeedbackText = "这是爷爷。";
  PracticeActivity& activity = Make("DragChoice", module);
  Begin(activity);
  world.Run(2);
  Drag(Named(activity.Object(), "grandpa"), At(Named(activity.Object(), "Area")));
  world.Run(8);
  EXPECT_EQ(Named(activity.Object(), "FeedbackVisual").transform.LocalScale().x, 1);
}

TEST_F(DragGamesTest, AQuestionInPartsIsFollowedByTheFinger) {
  Begun<PracticeActivity>(R"({ "use": "activities/MatchingPairs", "MatchingActivity": { "playContentIn": false,
    "matchingData": { "questionSoundList": { "SoundInfoList": ["bird", "gate"] }, "visuals": [ { "areaSvg": "words/fish" } ] } } })");
  EXPECT_EQ(Heard(5.3), "bird gate ");
  EXPECT_FALSE(Core::PointedAt::Now());
  world.Run(4);
  EXPECT_TRUE(Core::PointedAt::Now());
}

TEST_F(DragGamesTest, AStepPlacesTheFirstThingAndTheChildTheOther) {
  auto& activity = Begun<PracticeActivity>(R"({ "use": "activities/Presents",
    "RewardMatchingActivity": { "areas": ["Zumo", "Fenno"], "onStartCallbackList": ["Shows"], "doReward": false }, "children": [
      { "name": "Shows", "AttachDragItemBehaviour": { "lessonDragItem": "Bird", "lessonAttachArea": "Zumo" } },
      { "at": "Areas", "children": [ { "use": "takers/Zumo", "position": [-2, 0], "LessonAttachArea2": { "allowedItems": ["Bird"] } },
                                     { "use": "takers/Fenno", "position": [2, 0], "LessonAttachArea2": { "allowedItems": ["Fish"] } } ] },
      { "at": "ItemParent", "children": [ { "use": "things/Bird", "position": [-2, 0] }, { "use": "things/Fish", "position": [2, 0] } ] } ] })");
  world.Run(4);
  const engine::SceneObject& bird = Named(Named(activity.Object(), "Zumo"), "Bird");
  const glm::vec2 placed = At(bird);
  Drag(bird, {0, 3});
  world.Run(2);
  EXPECT_LT(glm::distance(glm::vec2(At(bird)), placed), 0.3f);
  Drag(Named(activity.Object(), "Fish"), At(Named(activity.Object(), "Fenno")));
  EXPECT_THAT(Told(10), testing::StartsWith("finished"));
}

TEST_F(DragGamesTest, AGameIsOverWhenNobodyWithRoomWantsWhatIsLeft) {
  auto& activity = Begun<PracticeActivity>(R"({ "use": "activities/Presents",
    "RewardMatchingActivity": { "areas": ["Zumo", "Fenno"], "doReward": false }, "children": [
      { "at": "Areas", "children": [ { "use": "takers/Zumo", "position": [-2, 0], "LessonAttachArea2": { "allowedItems": ["Bird", "Fish"] } },
                                     { "use": "takers/Fenno", "position": [2, 0], "LessonAttachArea2": { "allowedItems": ["Bird"] } } ] },
      { "at": "ItemParent", "children": [ { "use": "things/Bird", "position": [-2, 0] }, { "use": "things/Fish", "position": [2, 0] } ] } ] })");
  world.Run(4);
  Drag(Named(activity.Object(), "Bird"), At(Named(activity.Object(), "Zumo")));
  EXPECT_THAT(Told(10), testing::StartsWith("finished"));
}

TEST_F(DragGamesTest, AFingerThatWaitsComesWithItsPromptAndLeavesAtTheRightTap) {
  auto& activity = Begun<PracticeActivity>(
      R"({ "use": "activities/VideoMCQ", "VideoMCQActivity": { "playContentIn": false, "mcqData": {
    "showFinger": true, "isWait": true, "promptSound": "gate", "choices": [ { "iconSVG": "words/fish", "correct": true } ] } } })");
  const engine::SceneObject& finger = Named(activity.Object(), "fish/Visual/Finger");
  EXPECT_EQ(Heard(4.8), "");
  EXPECT_FALSE(finger.IsActive());
  EXPECT_EQ(Heard(0.4), "gate ");
  EXPECT_TRUE(finger.IsActive());
  const auto& card = Named(activity.Object(), "fish").Need<engine::BoxCollider>();
  EXPECT_TRUE(card.Contains(finger.transform.Position())) << "and not below the screen";
  Tap(activity.Object(), "fish");
  world.Run(0.1);
  EXPECT_FALSE(finger.IsActive() || Core::ActivitySoundManager::IsSoundPlaying("gate"));
}

TEST_F(DragGamesTest, AWrongStampIsAnsweredWithTheExercisesOwnLine) {
  auto& activity = Begun<PracticeActivity>(R"({ "use": "activities/Stamping",
    "StampMarkActivity": { "areaList": ["StampPlace"], "dragItemList": ["Stamp"], "overrideWrongVO": "gate" }, "children": [
      { "at": "AreaList", "children": [ { "use": "parts/StampPlace", "StampArea": { "allowItemList": ["Other"] } } ] },
      { "at": "DragItemList", "children": [ { "use": "parts/Stamp" }, { "use": "parts/Stamp", "name": "Other", "position": [3, 0] } ] } ] })");
  world.Run(1);
  Press(At(Named(activity.Object(), "Stamp/Figure"))), Move({0, 1.5}), Lift();
  EXPECT_EQ(Heard(1), "gate ");
  dynamic_cast<Activity::StampMark::StampMarkActivity&>(activity).overrideWrongVO = "a line of no soundList";
  Press(At(Named(activity.Object(), "Stamp/Figure"))), Move({0, 1.5}), Lift();
  EXPECT_THAT(log.Take(), testing::Contains(testing::HasSubstr("no soundList has the sound")));
}

TEST_F(DragGamesTest, WhatCannotBePlayedHoldsNobodyUp) {
  for (const char* name : {"SceneSelect", "SceneMultiSelect", "SceneMatch", "SceneSeek"}) {
    PracticeActivity& unchosen = Make(name);
    unchosen.skipActivity = true;
    Begin(unchosen);
    EXPECT_THAT(Told(0.1), testing::StartsWith("finished")) << name;
  }

  PracticeActivity& empty = Make("SceneSelect", std::make_shared<SceneSelectLessonModule>());
  empty.doReward = false;
  Begin(empty);
  EXPECT_THAT(Told(5), testing::StartsWith("finished"));
  EXPECT_THAT(log.Take(), testing::Contains(testing::HasSubstr("has nothing that belongs anywhere")));

  for (const char* name : {"SceneMatch", "SceneSeek"}) {  // neither can read this kind of module
    PracticeActivity& misread = Make(name, std::make_shared<SceneSelectLessonModule>());
    misread.doReward = false;
    Begin(misread);
    EXPECT_THAT(Told(10), testing::StartsWith("finished")) << name;
    EXPECT_THAT(log.Take(), testing::Not(testing::IsEmpty())) << name;
  }

  Begun<PracticeActivity>(R"({ "RewardMatchingActivity": { "areas": "Nowhere" },
    "children": [ { "name": "Nowhere", "LessonAttachArea": {} } ] })");
  EXPECT_THAT(Told(0.1), testing::StartsWith("finished"));
  EXPECT_THAT(log.Take(), testing::Contains(testing::HasSubstr("colliderArea")));

  auto five = Labelled<AreaItemAttachLessonModule>("排列顺序");
  five->areaList.resize(5), five->itemList.resize(5);
  EXPECT_THROW(Make("PLSX", five), std::runtime_error);
}

}  // namespace
}  // namespace ZM::LK::LessonModulize
