#include "engine/assets/Template.h"
#include "lesson/runner/modules/CharacterModules.h"
#include "lesson/runner/modules/VideoModules.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "support/LogLines.h"
#include "support/ShippedAssets.h"
#include "support/TestScenes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace Inkleaf {
namespace {

struct LessonModuleTest : testing::Test {
  template <class T = LessonModule>
  Asset<T> Read(const std::string& text) {
    const std::string name = fmt::format("Step{}", ++count);
    files.AddAsset("data/" + name + ".json", text);
    return Resources::Load<T>(name);
  }
  SceneObject* Create(const Asset<LessonModule>& module) {
    SceneObject* made = &parent;
    LessonModule::CreateActivity(module, parent, Bind(&parent, [&](SceneObject* activity) { made = activity; }));
    engine::World::Get().Settle();
    return made;
  }

  World world;
  LogLines log;
  ShippedAssets shipped;
  TestScenes files{};  // they hide the shipped ones
  SceneObject& parent = SceneObject::Make("Activities");
  int count = 0;
};

TEST_F(LessonModuleTest, EveryKindReadsBackWhatItWrites) {
  int kinds = 0;
  for (const ClassInfo* kind : Classes::Implementing<LessonModule>()) {
    if (kind->type == typeid(LessonModule)) continue;
    SCOPED_TRACE(kind->name);
    const auto module = Read(fmt::format(R"({{ "{}": {{ "soundList": "tap" }} }})", kind->ShortName()));
    EXPECT_EQ(Read(module->Write())->Write(), module->Write());
    ++kinds;
  }
  EXPECT_EQ(kinds, 44);
  EXPECT_THAT(log.Take(), IsEmpty());
}

TEST_F(LessonModuleTest, KeepsNestedRecordsAndFindsAllTheirSounds) {
  const auto written = Read(R"({ "CharacterPractice_L4LessonModule": {
      "character": ["明", "ming2"], "s1HintMode": "Scale", "s3QuestionText": "明月", "soundList": "tap",
      "s1ChoiceList": [ { "svg": "words/moon", "attachKeys": "12", "choiceFeedback": { "sound": "pop" } }, {} ],
      "s1QuestionTarget": { "attachKey": "2", "sound": "tap" },
      "s6BalloonGameList": { "optionList": { "sound": { "name": "twice", "audioClips": ["tap", "pop"] } } } } })");
  const auto module = Read<CharacterPractice_L4LessonModule>(written->Write());

  EXPECT_EQ(module->s1HintMode, HintMode::Scale);
  EXPECT_EQ(module->s1QuestionTarget.maxItemCount, 1);
  EXPECT_EQ(module->s1ChoiceList.at(0).svg.Path(), "words/moon");
  EXPECT_TRUE(module->s1ChoiceList.at(0).Fits(module->s1QuestionTarget));
  EXPECT_FALSE(module->s1ChoiceList.at(1).Fits(module->s1QuestionTarget));
  EXPECT_EQ(module->CombineWordData().combineWordCharacter.CharacterName, "明");
  std::vector<std::string> names;
  for (const SoundAsset& sound : module->Sounds()) names.push_back(sound->name);
  EXPECT_THAT(names, ElementsAre("tap", "pop", "twice"));

  const auto painting =
      Read(R"({ "PaintingLessonModule": { "brushColors": "#10203040", "areaList": { "whiteSvgPos": [1, 2] } } })");
  EXPECT_EQ(Read<PaintingLessonModule>(painting->Write())->brushColors.at(0), Color::Parse("#10203040"));
  EXPECT_THAT(log.Take(), IsEmpty());
}

TEST_F(LessonModuleTest, ItsKindAndLabelDecideOnStarsAndUploads) {
  files.AddAsset("templates/Inkleaf/Lessons/LessonModulize/ZJBDActivity.json", R"({ "PracticeActivity": {} })");
  files.AddAsset("templates/Inkleaf/Lessons/LessonModulize/TSBDActivity.json",
                 R"({ "PracticeActivity": { "doReward": false } })");
  for (const auto& [label, stars] : {std::pair("直接表达", false), std::pair("提示表达", true)}) {
    const auto& activity =
        Create(Read(fmt::format(R"({{ "OpenVoiceLessonModule": {{ "activityType": "{}" }} }})", label)))
            ->Need<PracticeActivity>();
    EXPECT_EQ(activity.doReward, stars);
    EXPECT_EQ(activity.uploadData, !stars);
  }
}

TEST_F(LessonModuleTest, SaysWhyItHasNoActivityAndLeavesNothingBehind) {
  struct SeekOnly : PracticeActivity, Reads<SceneSeekLessonModule> {
    void Read(const SceneSeekLessonModule&) override {}
  };
  files.AddAsset("templates/Inkleaf/Lessons/LessonModulize/KaraokeActivity.json", "{}");
  files.AddAsset("templates/Inkleaf/Lessons/LessonModulize/SceneSeekActivity.json", "{}");
  Resources::Load<Template>("Inkleaf/Lessons/LessonModulize/SceneSeekActivity")->Prototype().Add<SeekOnly>();
  const std::pair<const char*, const char*> cases[] = {
      {R"({ "LessonModule": { "activityType": "别的" } })", "未找到-别的-Step1-的Template"},
      {R"({ "PoemReadLessonModule": {} })", "未找到-动画跟读-的Template"},
      {R"({ "KaraokeLessonModule": {} })", "its activity is not built yet"},
      {R"({ "AttachGameModule": { "activityType": "场景找找" } })", "its activity reads no AttachGameModule"},
  };
  for (const auto& [text, error] : cases) {
    EXPECT_EQ(Create(Read(text)), nullptr);
    EXPECT_THAT(log.Take(), Contains(HasSubstr(error)));
  }
  EXPECT_THAT(parent.Children(), IsEmpty());
  EXPECT_NE(Create(Read(R"({ "SceneSeekLessonModule": {} })"))->Need<PracticeActivity>().Module(), nullptr);
}

TEST_F(LessonModuleTest, NamesKeywordsAndPreloads) {
  EXPECT_EQ(LessonModule::ActivityNameToType("拖图单选12"), "拖图单选");
  EXPECT_EQ(LessonModule::ActivityNameToType("卡拉OK3b"), "卡拉OK");
  EXPECT_EQ(LessonModule::ActivityNameToType("12"), "");

  VideoRecordLessonModule record;
  VideoExpressionLessonModule expression;
  record.keyword = expression.keyword = "a|b，c/d,time3.5";
  EXPECT_THAT(record.ParseKeywordData().groups, ElementsAre(ElementsAre("a|b"), ElementsAre("c", "d")));
  EXPECT_THAT(expression.ParseKeywordData().groups, ElementsAre(ElementsAre("a", "b"), ElementsAre("c", "d")));

  PictureBookLessonModule book;
  book.contentLoadPath = "books/Home";
  EXPECT_THAT(book.GetPreloadPath(), ElementsAre("books/Home"));
}

TEST(SwipeMazeConfigTest, IsWrittenAsItIsSeen) {
  SwipeMazeConfig maze;
  maze.cellsInfomation = {"1#.", "..1", ".c"};
  const auto cells = maze.CellsInfos();
  EXPECT_EQ(cells.at(1).at(2).CellState, CellStateEnum::Blocker);
  EXPECT_EQ(cells[1][0].ObstacleId, 2);
  EXPECT_EQ(cells[2][0].CellState, CellStateEnum::Disable);
  EXPECT_EQ(std::pair(cells[0][2].ClueId, cells[0][2].InsectId), std::pair(0, 0));
  EXPECT_EQ(std::pair(cells[2][1].ClueId, cells[2][1].InsectId), std::pair(0, 1));
  for (const char* broken : {"1.2", "1?1"}) {
    maze.cellsInfomation = {broken};
    EXPECT_THROW(maze.CellsInfos(), std::runtime_error) << broken;
  }
}

}  // namespace
}  // namespace Inkleaf
