#include "activities/games/scene/DragGameActivity.h"
#include "activities/games/scene/RegisterChoiceGames.h"
#include "activities/general/ActivityTest.h"
#include "activities/general/parts/QuestionTargetView.h"
#include "engine/files/Preferences.h"
#include "lesson/runner/modules/GameModules.h"
#include "lesson/runner/modules/VideoModules.h"

namespace ZM::LK::LessonModulize {
namespace {

using namespace Inkleaf;

/// Modules are built in code here, as the character lessons build theirs.
class DragGamesTest : public Lesson::ActivityTest {
 protected:
  DragGamesTest() { RegisterChoiceGames(); }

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

  auto five = Labelled<AreaItemAttachLessonModule>("排列顺序");
  five->areaList.resize(5), five->itemList.resize(5);
  EXPECT_THROW(Make("PLSX", five), std::runtime_error);
}

}  // namespace
}  // namespace ZM::LK::LessonModulize
