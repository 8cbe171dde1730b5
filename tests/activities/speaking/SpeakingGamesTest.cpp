#include "activities/speaking/race/HurdlesRaceGame.h"
#include "activities/speaking/wheel/SpinningWheel.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "input/TouchWorld.h"
#include "lesson/props/views/ScrollBackground.h"

#include <gtest/gtest.h>

namespace Inkleaf {
namespace {

using namespace engine;

TEST(SpinningWheel, ThePetalUnderThePointerIsChosen) {
  for (const auto& [angle, count, sector] :
       {std::tuple(22.9f, 8, 0), {23, 8, 1}, {359.6f, 8, 0}, {29.9f, 6, 0}, {30, 6, 1}, {314, 4, 3}}) {
    EXPECT_EQ(SpinningWheel::SectorAt(angle, count), sector) << angle;
  }
}

TEST(SpinningWheel, SectorsThatPassQuicklyFadeSoThatTheyDontFlash) {
  World world;
  auto& wheel = SceneObject::Make("Wheel").Add<SpinningWheel>();
  wheel.sectors = &SceneObject::Make("Sectors", &wheel.Object()).Add<Fade>();
  for (const auto& [degrees, alpha] : {std::pair(1, 1.f), {9, 0.08f}, {0, 1.f}}) {
    for (int i = 0; i < 60; ++i) {
      wheel.GetTransform().SetLocalAngles({0, 0, wheel.GetTransform().LocalAngles().z + degrees});
      world.Step();
    }
    EXPECT_NEAR(wheel.sectors->alpha, alpha, 0.01f) << degrees << " degrees a frame";
  }
  wheel.Reset();
  world.Frame(0.1);
  EXPECT_EQ(wheel.sectors->alpha, 1) << "a jump isn't a spin";
}

struct SpinningWheelTest : TouchWorld {};

TEST_F(SpinningWheelTest, SectorsStayFadedWhileTheHandLetsGo) {
  Make(
      R"({ "name": "Wheel", "SpinningWheel": { "sectors": "Sectors" }, "children": [{ "name": "Sectors", "Fade": {} }] })");
  auto& wheel = The<SpinningWheel>("Wheel");
  wheel.Prepare();
  const auto at = [](int degrees) {
    const float angle = glm::radians(static_cast<float>(degrees));
    return glm::vec2(500, 250) + 200.f * glm::vec2(std::cos(angle), std::sin(angle));
  };
  Send(Kind::TouchDown, at(0));
  for (int degrees = 0; degrees < 110; degrees += 8) Send(Kind::TouchMove, at(degrees));
  const float faded = wheel.sectors->alpha;
  EXPECT_LT(faded, 0.5f);
  Send(Kind::TouchUp, at(104));
  EXPECT_LE(wheel.sectors->alpha, faded);
}

TEST(HurdlesRace, WhereTheWordIsSaidDecidesTheJump) {
  struct Case {
    float speed, distance;
    int falls;
  };
  // On the sand; a hop that lands in time; one that doesn't; too late.
  for (const auto [speed, distance, falls] : {Case{5, 4, 0}, {5, 6.5f, 0}, {10, 6.5f, 1}, {5, 1.5f, 1}}) {
    World world;
    SceneObject& track = SceneObject::Make("Track");
    auto& race = track.Add<HurdlesRaceGame>();
    race.raceTrack.blockNum = 1;
    race.trackGroup = &track;
    race.blockTemplate = &SceneObject::Make("Hurdle");
    auto& model = SceneObject::Make("Runner", &track).Add<HurdlesRunner>();
    model.animator = &model.Object().Add<Animator>();
    model.haloEffect = &SceneObject::Make("Halo");
    race.Init({{{.minSpeed = speed, .maxSpeed = speed}, &model}});
    race.StartGame();

    while (race.GetBlockPos(0) - race.Player().Position() > distance) world.Step();
    race.InputPlayerJump();
    world.Run(10);
    EXPECT_EQ(race.Player().playerFailTimes, falls) << distance << " before it at " << speed;
    EXPECT_TRUE(race.IsAllFinished());
    EXPECT_NEAR(race.Player().Position(), race.EndPos() + race.raceTrack.phaseDistance, 1) << "it runs out";
  }
}

TEST(ScrollBackground, TilesFillTheViewWhereverTheCameraIs) {
  World world;
  const float half = SceneObject::Make("Camera").Add<Camera>().HalfView().x;
  SceneObject& row = SceneObject::Make("Row");
  auto& background = row.Add<ScrollBackground>();
  background.scroller = &row;
  background.tileTemplate = &SceneObject::Make("Tile", &row);
  background.itemWidth = 5;
  background.ratio = 0.5f;
  background.CreateTemplate();

  for (float camera = -40; camera < 200; camera += 1.7f) {
    background.SetPosition(camera);
    EXPECT_FLOAT_EQ(row.transform.Position().x, camera / 2);
    for (float x = camera - half; x < camera + half; x += 0.5f) {
      const auto covers = [x](const SceneObject* tile) {
        return tile->IsActive() && std::abs(tile->transform.Position().x - x) <= 2.501f;
      };
      ASSERT_TRUE(std::ranges::any_of(row.Children(), covers)) << x << " with the camera at " << camera;
    }
  }
}

}  // namespace
}  // namespace Inkleaf
