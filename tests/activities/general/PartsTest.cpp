#include "activities/general/ActivityTest.h"
#include "activities/general/hints/HintSystem.h"
#include "activities/general/parts/AutoResizeChoiceItem.h"
#include "activities/general/parts/CharacterCardView.h"
#include "activities/general/parts/CharacterSpacing.h"
#include "activities/general/parts/DragItemViewHelper.h"
#include "activities/general/parts/LayoutManager.h"
#include "activities/general/parts/QuestionCard.h"
#include "activities/general/parts/QuestionTargetView.h"
#include "activities/general/parts/ReadAlong.h"
#include "content/settings/LKGlobalHelper.h"
#include "engine/fields/Classes.h"
#include "engine/run/Application.h"
#include "engine/stage/Groups.h"
#include "engine/ui/Text.h"
#include "support/BackendProcess.h"

namespace ZM::LK::Lesson {
namespace {

using namespace Inkleaf;
using engine::SceneObject;
using engine::Text;
using testing::ElementsAre;
using testing::HasSubstr;

using PartsTest = ActivityTest;

TEST_F(PartsTest, OneKeySpeaksAtATimeAndNoneWhileTheChildIsRecorded) {
  SceneObject& root = Build(R"({ "PracticeActivity": { "doReward": false }, "children": [
    { "use": "parts/Question", "QuestionCard": { "questionSound": "bird" } },
    { "use": "parts/SoundButton", "name": "Word", "SoundPlayButton": { "soundInfo": "gate", "playCallback": "Shine", "stopCallback": "Fade" },
      "children": [ { "name": "Glow", "Picture": "words/sun" },
        { "name": "Shine", "ChangeAlphaBehaviour": { "svgs": "Glow", "curve": [[0, 0], [0.1, 1]] } },
        { "name": "Fade", "ChangeAlphaBehaviour": { "svgs": "Glow", "curve": [[0, 1], [0.1, 0]] } } ] } ] })");
  auto& activity = root.Need<PracticeActivity>();
  Begin(activity);
  EXPECT_EQ(Named(root, "Glow").Need<engine::Picture>().tint.a, 0) << "until the key speaks";
  const auto speaking = [&] {
    world.Step();
    return std::string(root.NeedBelow<PlayVoiceButton>().IsPlaying() ? "question" : "") +
           (Named(root, "StopButton").IsActive() ? "key" : "");
  };
  const auto after = [&](const char* key) { return Tap(root, key), speaking(); };

  EXPECT_EQ(after("Word"), "key");
  EXPECT_EQ(after("Word"), "key") << "a double tap is one";
  world.Run(0.5);
  EXPECT_EQ(after("Word"), "");
  EXPECT_EQ(after("Word"), "key");
  EXPECT_EQ(after("VoiceButton"), "question");
  EXPECT_EQ(after("VoiceButton"), "question");
  activity.SendCompEvent(CompEvent::RecordStart);
  EXPECT_EQ(after("Word"), "");
  activity.SendCompEvent(CompEvent::RecordEnd);
  EXPECT_EQ(after("Word"), "key");
  world.Run(5);
  EXPECT_EQ(speaking(), "");
  for (CompEvent event : {CompEvent::RecordStart, CompEvent::PracticeEnd, CompEvent::RecordEnd}) {
    activity.SendCompEvent(event);
  }
  EXPECT_EQ(after("VoiceButton"), "");
}

TEST_F(PartsTest, RowsGoFromTheLeftAndColumnsFromTheTop) {
  auto& manager = Build(R"({ "position": [1, 1], "LayoutManager": {} })").Need<LayoutManager>();
  EXPECT_THAT(manager.GetPosList(2), ElementsAre(glm::vec3(-1, 1, 0), glm::vec3(3, 1, 0)));
  manager.isHorizontal = false;
  EXPECT_THAT(manager.GetPosList(2), ElementsAre(glm::vec3(1, 2, 0), glm::vec3(1, 0, 0)));
}

TEST_F(PartsTest, ADealtCardMayLieAnywhere) {
  SceneObject& row =
      Build(R"({ "LayoutManager": {}, "children": [ { "name": "Right" }, { "name": "A" }, { "name": "B" } ] })");
  std::set<int> places;
  for (int turn = 0; turn < 100; ++turn) {
    row.Need<LayoutManager>().Deal(row.Children());
    places.insert(static_cast<int>(std::round(At(Named(row, "Right")).x)));
  }
  EXPECT_THAT(places, ElementsAre(-3, 0, 3));
}

TEST_F(PartsTest, ALiftedThingComesBackToWhereItLastBelonged) {
  SceneObject& root =
      Build(R"({ "children": [ { "name": "DragingLayer" }, { "name": "Area" }, { "name": "Tray", "children": [
    { "use": "parts/Thing", "name": "Thing", "SortingGroup": 2, "ZMDrag2D": {}, "DragItemViewHelper": {} } ] } ] })");
  SceneObject& thing = Named(root, "Thing");
  auto& helper = thing.Need<DragItemViewHelper>();
  const auto where = [&] { return thing.Parent()->Name() + std::to_string(thing.Need<engine::SortingGroup>().order); };
  helper.OnDropIntoArea(&Named(root, "Area"));
  helper.OnStartDraging();
  EXPECT_EQ(where(), "DragingLayer6");
  helper.OnFallback();
  EXPECT_EQ(where(), "Area2");
  helper.ResetFallbackToOrigin();
  helper.OnFallback();
  EXPECT_EQ(where(), "Tray2");
}

TEST_F(PartsTest, ATargetMovesToItsPicturesWhichStay) {
  auto& view =
      Build(R"({ "QuestionTargetView": { "hintCollider": "View" }, "name": "View", "BoxCollider": {}, "children": [
    { "name": "Icon", "Picture": {} }, { "name": "HintSvg", "Picture": {} } ] })")
          .Need<QuestionTargetView>();
  const auto layer = [](const char* path) { return engine::Resources::Load<engine::VectorPicture>(path); };
  view.SetData({.svg = layer("layers/hello#fenno"), .hintSvg = layer("layers/hello#flower")});
  EXPECT_NEAR(At(view.Object()).x, -3.85, 0.2);
  view.LayoutAllChlid();
  EXPECT_NEAR(At(view.Object()).x, 2.1, 0.2);
  EXPECT_NEAR(view.hintSvg->WorldBounds().Center().x, -3.85, 0.2);
  EXPECT_NEAR(view.hintCollider->WorldBounds().min.x, view.icon->WorldBounds().min.x, 0.01);
}

TEST_F(PartsTest, BlanksAreAsWideAsWhatIsMissing) {
  auto& spacing = Build(R"({ "Text": { "size": 100 }, "CharacterSpacing": {} })").Need<CharacterSpacing>();
  const auto& blanks = spacing.SetText("妈妈吃红苹果。", {"红苹果", "妈", "猫", "妈"}, true);
  EXPECT_THAT(log.Take(), testing::Contains(HasSubstr("\"猫\" is not in")));
  EXPECT_EQ(spacing.textMesh->TextOnScreen(), "\uFFFC\uFFFC吃\uFFFC。");
  ASSERT_EQ(blanks.size(), 3);
  EXPECT_EQ(std::tuple(blanks[2].text, blanks[2].index, blanks[2].originIndex), std::tuple("红苹果", 1, 3));
  EXPECT_NEAR(blanks[1].center.x - blanks[0].center.x, 1.1, 0.05);
  EXPECT_NEAR(blanks[2].size.x, 3.3, 0.05);
  EXPECT_NEAR(blanks[2].center.x - blanks[1].center.x, 3.2, 0.05);
}

TEST_F(PartsTest, ALineIsReadAlongWithPinyinOverItsCharactersOnly) {
  SceneObject& root = Build(R"({ "children": [
    { "name": "TargetText", "position": [1, 2], "Text": { "size": 100 }, "LyricsDisplayer": { "originText": "你，好！" } },
    { "name": "PinyinTemplate", "active": false, "Text": { "align": "Center", "verticalAlign": "Middle" } },
    { "name": "Pinyin", "PinyinDisplayer": {} } ] })");
  auto& pinyin = root.NeedBelow<PinyinDisplayer>();
  pinyin.RefreshPinyinPart("一二三", "yi-1");
  pinyin.RefreshPinyinPart("你，好！", "ni-3  ha-3o");
  const std::vector<Text*> syllables = pinyin.Object().GetAllBelow<Text>();
  ASSERT_EQ(syllables.size(), 2);
  EXPECT_EQ(syllables[1]->text, "hǎo");
  const engine::Box below = pinyin.targetText->CharacterBox(2);
  EXPECT_NEAR(syllables[1]->WorldBounds().Center().x, 1 + below.Center().x, 0.02);
  EXPECT_NEAR(syllables[1]->WorldBounds().min.y, 2 + below.max.y, 0.02);

  auto& lyrics = root.NeedBelow<LyricsDisplayer>();
  lyrics.RefreshView(1);
  EXPECT_EQ(lyrics.text->text, "<color=#FF0000>你</color><color=#000000>，好！</color>");
  lyrics.RefreshView(9);
  EXPECT_THAT(lyrics.text->text, HasSubstr("#FF0000>你，好！<"));
}

TEST_F(PartsTest, ACardGrowsWithItsPictureHoweverOftenItIsFilled) {
  auto& card = Build(R"({ "AutoResizeChoiceItem": { "indexLetters": ["A", "B"] }, "children": [
    { "name": "Background" }, { "name": "Icon", "Picture": {} }, { "use": "parts/SoundButton", "name": "SoundPlayButton" },
    { "name": "IndexGroup", "position": [-1, 1], "children": [ { "name": "A", "Picture": {} }, { "name": "B", "Picture": {} } ] } ] })")
                   .Need<DataInjecterNS::AutoResizeChoiceItem>();
  const auto fish = engine::Resources::Load<engine::VectorPicture>("words/fish");
  card.icon->SetPicture(fish);
  card.oriExtends = {card.icon->LocalBounds().Size() / glm::vec2(4, 2), 1};
  for (int index : {0, 1}) card.SetData(fish, "", {}, index, {}, {});
  EXPECT_EQ(card.background->transform.LocalScale(), glm::vec3(2, 1, 1));
  EXPECT_EQ(At(*card.indexGroup), glm::vec3(-2, 1, 0));
  EXPECT_FALSE(card.indexLetters[0]->IsRunning());
  EXPECT_TRUE(card.indexLetters[1]->IsRunning());
  EXPECT_FALSE(card.soundPlayButton->IsRunning());
}

TEST_F(PartsTest, CardsShowCharactersOnceTheirStrokesHaveCome) {
  RegisterAllClasses();
  LKGlobalHelper::Preloading().isShowingHotUpdateDownloadPage = true;  // so the strokes come without a question
  BackendProcess backend;
  engine::Application::SetBackend(backend.Address());
  auto& card = engine::Make<DataInjecterNS::CharacterCardView>("parts/CharacterCard");
  auto& choice = Build(R"({ "use": "parts/Card", "children": [
    { "name": "CharacterCreator", "SVGCharacterCreator": { "autoDisplay": false } } ] })")
                     .Need<DataInjecterNS::AutoResizeChoiceItem>();
  card.SetData({"人", "re-2n"}).Forget();
  const auto last = card.SetData({"口", "ko-3u"}), filled = choice.SetData("大", {1}, "dà", {}, 0, {}, {});
  for (int i = 0; i < 100 && !(last.IsDone() && filled.IsDone()); ++i) world.Settle(), world.Frame(0.02);

  EXPECT_EQ(card.pinyinText->text, "kǒu");
  EXPECT_EQ(card.svgCharacter->visualName, "口");
  const engine::Box strokes = card.svgCharacter->GetRendererBounds();
  const engine::Box paper = engine::BoundsBelow(*card.Object().Find("Squares"));
  EXPECT_TRUE(paper.Contains(strokes.min) && paper.Contains(strokes.max));
  EXPECT_GT(strokes.Size().x, paper.Size().x / 3);
  EXPECT_EQ(choice.text->text, "dà");
}

TEST_F(PartsTest, TheFingerShowsTheFirstOpenWayToAChildWhoKeepsStill) {
  SceneObject& root = Build(R"({ "children": [ { "use": "parts/HintFinger", "name": "Pattern", "active": false },
    { "name": "One", "position": [-3, 0], "BoxCollider": {} }, { "name": "Two", "position": [3, 0], "BoxCollider": {} } ] })");
  HintSystem& hints = HintSystemHelper::InstantiateHint(root, {.waitTime = 5, .hintDragVisual = root.Find("Pattern")});
  auto &one = root.Find("One")->Need<engine::Collider>(), &two = root.Find("Two")->Need<engine::Collider>();
  hints.AddHintDrag({-3, 2, -1}, one);
  hints.AddHintDrag({3, 4, -1}, two);
  const SceneObject& finger = Named(hints.Object(), "Finger");
  const auto secondsToHint = [&] {
    const double begun = engine::Time::Now();
    while (!finger.IsActive() && engine::Time::Now() < begun + 30) world.Step();
    return std::lround(engine::Time::Now() - begun);
  };

  EXPECT_EQ(secondsToHint(), 12);
  world.Run(1.5);
  EXPECT_LT(glm::distance(At(finger), glm::vec3(-3, 1, -4)), 0.1f);
  world.Run(1.6);
  one.SetEnabled(false);
  EXPECT_EQ(secondsToHint(), 5);
  EXPECT_EQ(At(finger).x, 3);

  world.Run(7);
  hints.DoTouchDown({0, 0});
  EXPECT_EQ(secondsToHint(), 5);
  world.Run(4);
  hints.ClearHints();
  hints.AddHintDrag(root, two);
  EXPECT_EQ(secondsToHint(), 4);
  hints.DoTouchUp();
  EXPECT_FALSE(finger.IsActive());
}

}  // namespace
}  // namespace ZM::LK::Lesson
