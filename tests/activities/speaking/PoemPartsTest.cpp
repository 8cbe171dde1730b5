#include "activities/general/ActivityTest.h"
#include "activities/speaking/follow/PoemText.h"
#include "activities/speaking/poems/PoemBubbles.h"
#include "activities/speaking/poems/PoemMatchingActivity.h"
#include "engine/fields/Classes.h"

namespace Inkleaf {
namespace {

struct PoemParts : ZM::LK::Lesson::ActivityTest {
  PoemParts() { RegisterAllClasses(); }
};

TEST_F(PoemParts, CharactersComeInTurnOrOneByOne) {
  auto& poem = Build(R"({ "Text": {}, "PoemText": {} })").Need<PoemText>();
  const auto seen = [&](int line) {
    std::string marks;
    for (int i = 0; i < 5; ++i) marks += poem.Opacity(line, i) == 1 ? '#' : poem.Opacity(line, i) > 0 ? '+' : '.';
    return marks;
  };
  poem.AddPoemLines({"床前明月光", "疑是，上霜"});
  poem.ShowPoemLine(1, 2.5, Note("shown"));
  EXPECT_EQ(Told(1.2), "");
  EXPECT_EQ(seen(0) + seen(1), ".....##+..");
  poem.ShowCharacter(1, 4);
  poem.ShowCharacter(1, 0);
  poem.CleanByLineIndex(5);
  world.Run(0.6);
  EXPECT_EQ(seen(1), "###+#");
  poem.CleanByLineIndex(1);
  EXPECT_EQ(Told(1), "shown 2.5 ");
  EXPECT_EQ(seen(1), ".....") << "nothing comes after it was cleaned";
}

TEST_F(PoemParts, SignsOnACardTakeTheColourBeforeThem) {
  auto& card = engine::Make<PoemContent>("speaking/PoemContent");
  card.SetPoemData({"鹅，鹅，鹅。", {}});
  card.SetCharacterHit({false, true, false});
  EXPECT_EQ(card.text->text, "鹅，<color=spoken>鹅，</color>鹅。");
}

TEST_F(PoemParts, BubblesGrowWithTheVoiceRiseAndBurstOnce) {
  auto& manager = engine::Make<BubbleManager>("speaking/BubbleManager");
  for (const auto& [volume, scale] : {std::pair(0, 0.5f), {100, 1.8f}}) {
    manager.CreateBubbleByScore(90, volume, 7);
    world.Run(1.1);
    const engine::Ref<Bubble> bubble = manager.BubbleList().at(0);
    EXPECT_FLOAT_EQ(bubble->GetTransform().LocalScale().x, scale);
    EXPECT_GT(At(bubble->Object()).y, At(*manager.bubbleCreatePos).y + 0.2f);
    bubble->tapChecker->OnTouch();
    bubble->tapChecker->OnTouch();
    EXPECT_TRUE(manager.BubbleList().empty());
    world.Run(1);
    EXPECT_FALSE(bubble);
  }
  EXPECT_THROW(manager.CreateBubble(3, 1, {}, {}), std::out_of_range);
}

TEST_F(PoemParts, AShowerRisesFromBothSidesAndAHundredBurstInTime) {
  auto& manager = engine::Make<BubbleManager>("speaking/BubbleManager");
  manager.Start(manager.CorPlayRewardBubble());
  world.Run(2.3);
  ASSERT_EQ(manager.BubbleList().size(), 16u);
  EXPECT_GT(At(manager.BubbleList()[0]->Object()).x, At(*manager.leftRewardBubblePos).x);
  EXPECT_GT(At(manager.BubbleList()[1]->Object()).y, At(*manager.rightRewardBubblePos).y);

  while (manager.BubbleList().size() < 100) manager.CreateBubbleByScore(90, 50, 0);
  manager.BreakAllBubble();
  world.Run(2.1, 1.0 / 30);
  EXPECT_TRUE(manager.BubbleList().empty());
}

TEST_F(PoemParts, AFennoOfPosesShowsOneAndWavesForTwoSeconds) {
  auto& fenno = Build(R"({ "PoemBubbleFenno": {}, "children": [
    { "name": "FennoWave" }, { "name": "FennoBlow" }, { "name": "FennoConfuse" }, { "name": "FennoWait" } ] })")
                    .Need<PoemBubbleFenno>();
  fenno.PlayWave();
  world.Run(1.5);
  fenno.PlayWave();
  world.Run(1.5);
  EXPECT_TRUE(fenno.fennoWave->IsActive() && !fenno.fennoWait->IsActive());
  world.Run(0.6);
  EXPECT_TRUE(fenno.fennoWait->IsActive() && !fenno.fennoWave->IsActive());
}

TEST_F(PoemParts, CardsThatDontFitTheirPoemStayAsTheyAre) {
  auto& game = Build(R"({ "use": "speaking/PoemMatchingActivity", "PoemMatchingActivity": {
    "poemAsset": { "poemData": { "PoemLines": [ { "text": "鹅鹅鹅" } ] } } } })")
                   .Need<PoemMatchingActivity>();
  Begin(game);
  EXPECT_EQ(Named(game.Object(), "Line1/Visual/Text").Need<engine::Text>().text, "");
  log.Take();
}

}  // namespace
}  // namespace Inkleaf
