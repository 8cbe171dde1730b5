#include "activities/games/balloons/TapBalloonActivity.h"
#include "activities/general/ActivityTest.h"
#include "engine/fields/Classes.h"
#include "engine/stage/Camera.h"
#include "engine/window/WindowEvents.h"
#include "lesson/stage/hints/PointedAt.h"

namespace ZM::LK::LessonModulize {
namespace {

using Inkleaf::TapBalloonLessonModule;

/// With so many wrong taps in two games, and the stars for that.
class BalloonsTest : public Lesson::ActivityTest, public testing::WithParamInterface<std::pair<int, int>> {};

TEST_P(BalloonsTest, AMistakeAWordCostsOneStar) {
  const auto [mistakes, stars] = GetParam();
  RegisterAllClasses();
  auto module = std::make_shared<TapBalloonLessonModule>();
  module->balloonGameList.resize(2);
  for (auto& game : module->balloonGameList) {
    game.soundText = "ma";
    for (const char* text : {"1", "2", "3", "m", "a"}) game.optionList.push_back({{}, text, "", text[0] > '9'});
  }
  auto& game = engine::Make<TapBalloonActivity>("Inkleaf/Lessons/LessonModulize/TapBalloonActivity");
  game.ReadLessonModule({module, "made"});
  game.doReward = false;
  Begin(game);

  world.Run(20, 0.05);
  // A second tap on the same balloon counts for nothing.
  for (int i = 2; i < 2 + 2 * mistakes; ++i) Tap(game.Object(), fmt::format("Balloon{}", i / 2));
  for (int word = 0; word < 2; ++word) {
    Tap(game.Object(), "Balloonm"), Tap(game.Object(), "Balloona");
    world.Run(0.2);
    Tap(game.Object(), "Balloon3");  // too late
    world.Run(5, 0.05);
  }
  EXPECT_THAT(Told(6), testing::StartsWith("finished"));
  EXPECT_EQ(game.GetStarNum(), stars);
}
INSTANTIATE_TEST_SUITE_P(, BalloonsTest, testing::Values(std::pair(0, 3), std::pair(2, 2), std::pair(3, 1)));

using BalloonPlacesTest = Lesson::ActivityTest;

TEST_F(BalloonPlacesTest, NoneRisesUnderTheArrowInTheCorner) {
  auto module = std::make_shared<TapBalloonLessonModule>();
  module->balloonGameList = {
      {.soundText = "ma", .optionList = std::vector(20, TapBalloonLessonModule::GameOption{{}, "a", "", true})}};
  auto& game = engine::Make<TapBalloonActivity>("Inkleaf/Lessons/LessonModulize/TapBalloonActivity");
  game.ReadLessonModule({module, "made"});
  Begin(game);
  world.Run(20, 0.05);
  const auto balloons = game.Object().GetAllBelow<Inkleaf::Core::Balloon>();
  ASSERT_EQ(balloons.size(), 20u);
  for (const auto* balloon : balloons)
    EXPECT_GT(engine::Camera::Main()->ToScreen({balloon->balloonPic->WorldBounds().min, 0}).x, 112);
}

using BalloonHelpTest = Lesson::ActivityTest;

TEST_F(BalloonHelpTest, ABalloonWaitsWhereTheFingerPointsAtIt) {
  auto module = std::make_shared<TapBalloonLessonModule>();
  module->balloonGameList = {{.soundText = "ma", .optionList = {{{}, "a", "", true}}}};
  auto& game = engine::Make<TapBalloonActivity>("Inkleaf/Lessons/LessonModulize/TapBalloonActivity");
  game.ReadLessonModule({module, "made"});
  Begin(game);
  for (int i = 0; i < 600 && !Core::PointedAt::Now(); ++i) world.Run(0.1);
  world.Run(0.1);
  const glm::vec3 place = Named(game.Object(), "Balloona").transform.Position();
  world.Run(4);
  EXPECT_EQ(Named(game.Object(), "Balloona").transform.Position(), place);
  EXPECT_TRUE(Core::PointedAt::Now());

  engine::WindowEvents::Instance().Add(
      {.kind = engine::WindowEvent::Kind::TouchDown, .position = engine::Camera::Main()->ToScreen(place)});
  world.Run(0.5);
  EXPECT_FALSE(Core::PointedAt::Now());
  EXPECT_EQ(Named(game.Object(), "Balloona").transform.Position(), place) << "nor does it escape the child's finger";
}

}  // namespace
}  // namespace ZM::LK::LessonModulize
