#include "engine/stage/Camera.h"
#include "engine/window/WindowEvents.h"
#include "lesson/runner/practice/HelpingHand.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/StageTest.h"

namespace ZM::LK::Core {
namespace {

using namespace engine;

struct Game : Inkleaf::PracticeActivity, KnowsNextMove {
  std::optional<NextMove> next = NextMove{.way = {glm::vec3(1)}};
  bool hasCards = false;
  Callback<> asks;

  std::optional<NextMove> FindNextMove() const override { return next; }
  int AsksBeforeShowing() const override { return hasCards; }
  float AskAgain() override { return asks(), 0; }
};

class HelpingHandTest : public StageTest {
 protected:
  Game& Begun(bool hasCards = false) {
    Game& game = SceneObject::Make("Game").Add<Game>();
    game.hasCards = hasCards;
    game.asks = Note("asked");
    game.doReward = false;
    game.SetUtils(holder.Get());
    game.InitializeActivity();
    world.Run(20);  // it waits for the exercises before it
    game.StartActivity({});
    return game;
  }
  static void Touch(WindowEvent::Kind kind, glm::vec2 at = {10, 10}) {
    WindowEvents::Instance().Add({.kind = kind, .position = at});
  }
  void Tap(glm::vec2 at = {10, 10}) {
    Touch(WindowEvent::Kind::TouchDown, at);
    world.Run(0.1);
    Touch(WindowEvent::Kind::TouchUp, at);
  }
  /// After how many seconds the finger comes, for a child that does this every two seconds.
  int SecondsToFinger(const std::function<void()>& child = [] {}) {
    for (int seconds = 0; seconds < 100; seconds += 2) {
      if (PointedAt::Now()) return seconds;
      child();
      world.Run(2);
    }
    return 100;
  }
};

TEST_F(HelpingHandTest, EachMoveThatAChildDoesNotFindIsShownToIt) {
  Game& game = Begun();
  EXPECT_NEAR(SecondsToFinger(), 16, 2);
  EXPECT_THAT(told, testing::StartsWith("asked"));
  EXPECT_EQ(PointedAt::Now()->way, std::vector{glm::vec2(1)});
  told.clear();
  world.Run(28);
  EXPECT_EQ(told, "");
  EXPECT_TRUE(PointedAt::Now());
  world.Run(5);
  EXPECT_THAT(told, testing::StartsWith("asked")) << "and so on every half minute";

  for (int done = 1; done < 3; ++done) {
    game.next = {.way = {glm::vec3(2)}, .done = done};
    world.Run(0.5);
    EXPECT_FALSE(PointedAt::Now());
    EXPECT_NEAR(SecondsToFinger([this] { Tap(); }), 30, 4) << "taps that bring nothing don't put it off";
  }

  game.next->done = 3;
  world.Run(0.5);
  const auto undoesAndRepeats = [&] { game.next->done = game.next->done == 3 ? 2 : 3; };
  EXPECT_NEAR(SecondsToFinger(undoesAndRepeats), 30, 4);

  game.next.reset();
  world.Run(0.5);
  EXPECT_FALSE(PointedAt::Now()) << "the child has to wait";
}

TEST_F(HelpingHandTest, AfterAMistakeAChildHearsAgainWhatIsLookedFor) {
  Game& game = Begun();
  game.AskAfterMistake();
  EXPECT_EQ(Told(0.4), "") << "a word that has just ended, and the question, would sound like one sentence";
  EXPECT_THAT(Told(1), testing::StartsWith("asked"));
  EXPECT_EQ(Told(2), "") << "once is enough";

  game.AskAfterMistake();
  game.next->done = 1;
  EXPECT_EQ(Told(2), "") << "it has found the answer meanwhile";

  world.Run(31);
  ASSERT_TRUE(PointedAt::Now());
  Told(10);
  game.AskAfterMistake();
  game.TeachAfter(4);
  EXPECT_THAT(Told(10), testing::Not(testing::ContainsRegex("asked.*asked"))) << "the finger comes without a question";
}

TEST_F(HelpingHandTest, WhereWrongCardsVanishTheAnswerIsNotToldTooSoon) {
  Game& game = Begun(true);
  world.Run(35);
  EXPECT_THAT(told, testing::StartsWith("asked"));
  EXPECT_NEAR(SecondsToFinger(), 25, 4);

  game.next.reset();
  Build(R"({ "LeadsOn": {}, "CircleCollider": 1 })").SetParent(&game.Object());
  world.Run(0.5);
  EXPECT_NEAR(SecondsToFinger(), 30, 4) << "but the button that leads on is no answer";
}

TEST_F(HelpingHandTest, AChildThatHearsNothingIsShownTheCardAtOnce) {
  ZMCommon::SoundPlayer::ToggleSoundsMute(true);
  Begun(true);
  EXPECT_NEAR(SecondsToFinger(), 30, 2);
}

TEST_F(HelpingHandTest, AFingerPointsOnlyWhereATapArrives) {
  const auto& button = Build(R"({ "LeadsOn": {}, "CircleCollider": 1 })").Need<LeadsOn>();
  world.Run(0.1);
  EXPECT_TRUE(button.FindNextMove());
  Build(R"({ "Canvas": {}, "children": [ { "name": "Bar", "anchor": "stretch", "TouchArea": {} } ] })");
  world.Run(0.1);
  EXPECT_FALSE(button.FindNextMove()) << "it lies under the bar";
}

TEST_F(HelpingHandTest, TheFingerFollowsWhatMovesAndWaitsWhileItIsOutOfSight) {
  Game& game = Begun();
  auto& balloon = Build(R"({ "CircleCollider": 1 })").Need<CircleCollider>();
  world.Run(0.1);
  game.next = NextMove::Tap(balloon);
  SecondsToFinger();
  const float height = PointedAt::Now()->way.front().y;
  for (int step = 1; step <= 3; ++step) {
    balloon.GetTransform().SetPosition({0, step, 0});
    game.next = NextMove::Tap(balloon);
    world.Run(0.05);
    ASSERT_NEAR(PointedAt::Now()->way.front().y, height + step, 0.001);
  }
  game.next->way.clear();
  world.Run(5);
  EXPECT_FALSE(PointedAt::Now());
  game.next = NextMove::Tap(balloon);
  world.Run(0.5);
  EXPECT_TRUE(PointedAt::Now()) << "this was no new turn";
}

TEST_F(HelpingHandTest, TheFingerLeavesWhenTheChildTapsWhatItShows) {
  Game& game = Begun();
  const auto& ball = Build(R"({ "CircleCollider": 1, "Picture": "words/ball" })").Need<CircleCollider>();
  world.Run(0.1);
  game.next = NextMove::Tap(ball);
  SecondsToFinger();
  Tap(Camera::Main()->ToScreen(ball.GetTransform().Position()));
  EXPECT_FALSE(PointedAt::Now());
  EXPECT_NEAR(SecondsToFinger(), 4, 2) << "it returns if that brings nothing";
}

TEST_F(HelpingHandTest, ATouchEndsTheSpokenHintUntilTheChildIsAskedAgain) {
  Begun();
  const auto speaks = [] { return ActivitySoundManager::IsSoundPlaying("TapGameHintSound"); };
  SecondsToFinger();
  for (int tenth = 0; tenth < 60 && !speaks(); ++tenth) world.Run(0.1);
  ASSERT_TRUE(speaks());
  Tap();
  EXPECT_FALSE(speaks());
  EXPECT_TRUE(PointedAt::Now());
  int seconds = 0;
  for (; seconds < 60 && !speaks(); ++seconds) world.Run(1);
  EXPECT_NEAR(seconds, 27, 5);
}

TEST_F(HelpingHandTest, AFingerIsNotInTheWayOfAHandThatMovesSomething) {
  Game& game = Begun();
  game.next->gesture = TeachState::DragMove;
  game.next->way.emplace_back(3);
  SecondsToFinger();
  Touch(WindowEvent::Kind::TouchDown);
  world.Run(1);
  EXPECT_FALSE(PointedAt::Now());
  Touch(WindowEvent::Kind::TouchUp);
  EXPECT_NEAR(SecondsToFinger([this] { Tap(); }), 4, 2) << "it returns, whatever the child tries";

  int longest = 0;
  std::optional<NextMove> held;
  for (int tenth = 0, inARow = 0; tenth < 150; ++tenth, world.Run(0.1)) {
    if (tenth % 9 == 0) {
      Touch(WindowEvent::Kind::TouchDown);
      held = std::exchange(game.next, {});  // what the child holds can't be taken
    }
    if (tenth % 9 == 6) {
      Touch(WindowEvent::Kind::TouchUp);
      game.next = held;
    }
    inARow = PointedAt::Now() ? inARow + 1 : 0;
    longest = std::max(longest, inARow);
  }
  EXPECT_GT(longest, 20) << "a child that tries without a pause sees the whole gesture all the same";

  Touch(WindowEvent::Kind::TouchDown);
  game.next = held;
  world.Run(15);
  for (int frame = 0; frame < 30; ++frame, world.Run(0.1))
    ASSERT_TRUE(PointedAt::Now()) << "a hand that rests on the screen isn't moving anything";
}

TEST_F(HelpingHandTest, AChildThatFollowsAtOnceIsNeverInTheFingersWay) {
  Game& game = Begun();
  game.next->gesture = TeachState::DragMove;
  game.next->way.emplace_back(3);
  for (int move = 1; move <= 3; ++move) {
    EXPECT_LT(SecondsToFinger(), 40);
    Touch(WindowEvent::Kind::TouchDown);
    world.Run(0.5);
    EXPECT_FALSE(PointedAt::Now()) << move;
    Touch(WindowEvent::Kind::TouchUp);
    game.next->done = move;
    world.Run(0.5);
  }
}

}  // namespace
}  // namespace ZM::LK::Core
