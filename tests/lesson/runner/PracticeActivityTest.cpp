#include "content/catalogue/LKDataManager.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "support/LogLines.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using testing::ElementsAre;

namespace Inkleaf {
namespace {

struct Game : PracticeActivity {
  float score = 1;
  float GetScore() override { return score; }
  Game() { keepsFirstTimeFlag = true; }
};

TEST(PracticeActivityTest, StarsFollowTheRule) {
  World world;
  Game& game = SceneObject::Make("Game").Add<Game>();
  game.scoreJudgeValueA = 8, game.scoreJudgeValueB = 4;
  using enum RewardJudge;
  const std::tuple<RewardJudge, float, int> cases[] = {
      {Custom, 8, 3},     {Custom, 4, 2}, {Custom, 1, 1},  {GeneralTap, 0.5f, 2}, {GeneralAttach, 0.49f, 1},
      {Jigsaw, 0.25f, 3}, {Jigsaw, 0, 2}, {Jigsaw, -1, 1}, {Voice, 1, 3},         {Voice, 0.6f, 2},
      {Voice, 0.59f, 1},  {Voice, NAN, 1}};
  for (const auto& [rule, score, stars] : cases) {
    game.rewardJudgeType = rule, game.score = score;
    EXPECT_EQ(game.GetStarNum(), stars) << score;
  }
}

std::vector<std::string> heard;

struct Injecter : DataInjecter {
  Callback<> goOn;
  void Inject(PracticeActivity& activity) override;
  void OnStartPractice() override { heard.push_back("injecter starts"); }
  void OnEndPractice(Callback<> callback) override { heard.push_back("injecter ends"), goOn = callback; }
  void SetAlreadyDoActivity() override { heard.push_back("done once"); }
};
struct Part : ActivityChildComponent {
  void HandleCompEvent(CompEvent event) override {
    heard.push_back(event == CompEvent::PracticeStart ? "part starts" : "part ends");
  }
};
void Injecter::Inject(PracticeActivity& activity) { SceneObject::Make("Card", &activity.Object()).Add<Part>(); }

TEST(PracticeActivityTest, TellsItsPartsInOrderAndEndsOnce) {
  World world;
  heard.clear();
  SceneObject& object = SceneObject::Make("Game");
  Game& game = object.Add<Game>();
  Injecter& injecter = object.Add<Injecter>();
  game.doReward = false;
  game.InitializeActivity();
  game.StartActivity(Bind(&object, [](auto&) { heard.push_back("finished"); }));
  ISkippable* step = SkipStack::Instance().Find(SkippableType::Sub);
  ASSERT_EQ(step, &game);
  step->Skip(SkippableType::Sub);
  step->Skip(SkippableType::Sub);
  world.Run(5);
  EXPECT_THAT(heard, ElementsAre("part starts", "injecter starts", "part ends", "injecter ends"));

  heard.clear();
  injecter.goOn();
  world.Run(5);
  EXPECT_THAT(heard, ElementsAre("done once", "finished"));
  EXPECT_EQ(SkipStack::Instance().Find(SkippableType::Sub), nullptr);
  EXPECT_TRUE(game.IsFirstTimeDoActivity()) << "the injecter keeps the flag in its place";
  game.SetAlreadyDoActivity();
  EXPECT_FALSE(game.IsFirstTimeDoActivity());
}

TEST(PracticeActivityTest, OneThatIsSkippedOrBrokenHoldsNobodyUp) {
  struct Broken : Game {
    void StartPractice() override { throw std::runtime_error("no cards"); }
  };
  struct CannotBegin : Game {
    void Initialize() override { throw std::runtime_error("no crayons"); }
  };
  struct CannotLeave : Game {
    void StartPractice() override { FinishWithTransition(); }
    void OnTransitionIn() override { throw std::runtime_error("no door"); }
  };
  struct BreaksLater : Game {
    void StartPractice() override {
      Game::StartPractice();
      Start(Play());
    }
    Routine Play() {
      co_await Seconds(1);
      throw std::runtime_error("no rockets");
    }
  };
  const auto onlyUploads = [](Game& game) { game.doReward = false, game.uploadData = true; };
  World world;
  LogLines log;
  Game& later = SceneObject::Make("Later").Add<BreaksLater>(onlyUploads);
  Game& stuck = SceneObject::Make("Stuck").Add<CannotLeave>([](Game& game) { game.doReward = false; });
  Game& skipped = SceneObject::Make("Skipped").Add<Game>([](Game& game) { game.skipActivity = true; });
  Game& broken = SceneObject::Make("Broken").Add<Broken>(onlyUploads);
  Game& unready = SceneObject::Make("Unready").Add<CannotBegin>(onlyUploads);
  PracticeActivity& trigger = SceneObject::Make("Trigger").Add<TriggerPracticeActivity>();
  int finished = 0;
  for (PracticeActivity* activity :
       std::initializer_list<PracticeActivity*>{&skipped, &broken, &unready, &stuck, &trigger, &later}) {
    activity->InitializeActivity();
    activity->StartActivity(Bind(activity, [&](auto&) { ++finished; }));
  }
  EXPECT_EQ(finished, 5);
  world.Run(2);
  EXPECT_EQ(finished, 6);
  EXPECT_EQ(::LK::Core::LKDataManager::Instance().CurrentQuestionIndex(), 3)
      << "whatever comes behind the three that broke keeps its exercise id";
  EXPECT_THAT(log.Take(), testing::Contains(testing::HasSubstr("no cards")));
}

}  // namespace
}  // namespace Inkleaf
