#include "engine/base/Log.h"
#include "engine/run/BackKey.h"
#include "engine/run/PageChange.h"
#include "engine/run/RunErrors.h"
#include "engine/run/Screen.h"
#include "engine/run/ScriptPlayer.h"
#include "engine/run/ShownText.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Graphic.h"
#include "engine/ui/MonkeyCommands.h"
#include "engine/ui/SightCommands.h"
#include "engine/ui/TouchCommands.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

struct Sign : Component, ShownText {
  std::string TextOnScreen() const override { return "你好"; }
};

struct Spot : Graphic {
  Box LocalBounds() const override { return {{-1, -1}, {1, 1}}; }
  void Draw(DrawList&, const Place&) const override {}
};

/// A garden with a gate, a sign, and a snail that comes out after two seconds.
struct ScriptTest : testing::Test {
  std::string heard;
  World world;
  SceneObject& garden = SceneObject::Make("Garden");
  SceneObject& snail = SceneObject::Make("Snail", &garden);
  int backPresses = 0;

  ScriptTest() {
    AddSightCommands();
    SceneObject::Make("Gate", &garden).Add<BackKey>().onPressed.Add(&snail, [this] { ++backPresses; });
    SceneObject::Make("Sign", &garden).Add<Sign>();
    snail.SetActive(false);
    garden.Add<Sign>().CallAfter(2, Bind(&snail, [this] { snail.SetActive(true); }));
  }

  /// Where the run broke.
  std::string Play(const std::string& script) {
    ScriptPlayer& player = ScriptPlayer::Instance();
    player.Play(Script::Parse(script, "garden.run"));
    while (!player.IsOver()) World::Get().Step();
    return player.Failure();
  }
};

TEST_F(ScriptTest, PlaysAChildsMoves) {
  EXPECT_EQ(Play(R"(
    # A comment, and a blank line

    see "Garden/Snail" 3   # comes after two seconds
    text Sign "你好"
    key Escape
    wait 0.5)"),
            "");
  EXPECT_EQ(backPresses, 1);
  EXPECT_NEAR(Time::Now(), 2.5, 0.2);
}

TEST_F(ScriptTest, TellsWhereItBrokeAndWhatWasThere) {
  const std::pair<const char*, const char*> cases[] = {
      {"wait 0.1\nsee Snail 1",
       "garden.run:2: see Snail 1: expected it on the screen within 1 s: Garden/Snail is there, but Snail is switched "
       "off"},
      {"see Snale 0.1",
       "garden.run:1: see Snale 0.1: expected it on the screen within 0.1 s: there is none; similar: Garden/Snail"},
      {"hops Sign 1", "garden.run:1: hops Sign 1: Garden/Sign didn't rise within 1 s"},
      {"text Gate x", "garden.run:1: text Gate x: Garden/Gate shows no text at all"},
      {"text Sign 再见", "garden.run:1: text Sign 再见: it shows \"你好\""},
      {"wait long", "garden.run:1: wait long: expected a number, got \"long\""},
  };
  for (const auto& [script, failure] : cases) EXPECT_EQ(Play(script), failure);
}

TEST_F(ScriptTest, HoldsTheLoggedErrorsAgainstThoseItExpects) {
  const RunErrors errors;
  log::Warning("the gate creaks");
  EXPECT_EQ(errors.Against(Script::Parse("", "garden.run")), "");
  Callback<>(&snail, [] { throw std::runtime_error("the snail fell"); })();
  EXPECT_EQ(errors.Against(Script::Parse("expect fell", "garden.run")), "");
  EXPECT_EQ(errors.Against(Script::Parse("expect flew", "garden.run")),
            "garden.run:1: expect flew: no such error was logged\n"
            "garden.run: an error that it doesn't expect: the snail fell [Garden/Snail]");
}

TEST_F(ScriptTest, RefusesWhatCouldNeverBePlayed) {
  try {
    Script::Parse("sea Snail\nsee\nwait 1\nkey \"Escape", "garden.run");
    FAIL() << "it was taken";
  } catch (const ScriptError& error) {
    EXPECT_STREQ(
        error.what(),
        "garden.run:1: there is no command \"sea\"; the commands are key, wait, pause, unfocus, size, turn, scene, "
        "expect, ended, quit, see, gone, hops, text\n"
        "garden.run:2: expected see OBJECT [SECONDS], got see\n"
        "garden.run:4: a quote is not closed");
  }
}

TEST_F(ScriptTest, SeesOnlyWhatShowsOnTheScreen) {
  SceneObject::Make("Camera").Add<Camera>().size = 5;
  SceneObject& cloud = SceneObject::Make("Cloud");
  Spot& spot = cloud.Add<Spot>();
  EXPECT_EQ(Play("see Cloud 0.1"), "");
  cloud.transform.SetPosition({20, 0, 0});
  EXPECT_THAT(Play("see Cloud 0.1"), testing::EndsWith("Cloud is there, but outside the screen"));
  cloud.transform.SetPosition({0, 0, 0});
  spot.tint.a = 0;
  EXPECT_THAT(Play("see Cloud 0.1"), testing::EndsWith("Cloud is there, but shows nothing"));
}

TEST_F(ScriptTest, SeesNothingWhileAPageChanges) {
  snail.SetActive(true);
  std::optional<PageChange> fade("the fade to the garden");
  EXPECT_THAT(Play("see Snail 0.5"), testing::EndsWith("the fade to the garden is still running"));
  garden.Need<Sign>().CallAfter(1, Bind(&snail, [&] { fade.reset(); }));
  EXPECT_EQ(Play("see Snail"), "");
}

TEST_F(ScriptTest, TheApplicationGoesAwayAndTheScreenIsTurned) {
  world.onPause.Add(&garden, [&](bool paused) { heard += paused ? "away;" : "back;"; });
  Screen::OnChanged().Add(&garden, [&] { heard += Screen::IsPortrait() ? "portrait;" : "landscape;"; });
  const auto before = WallClock::Now();
  EXPECT_EQ(Play("pause 3600\nsize 720 1280\nwait 0.1"), "");
  EXPECT_EQ(heard, "away;back;portrait;");
  EXPECT_GE(WallClock::Now() - before, std::chrono::hours(1));
}

TEST_F(ScriptTest, NoGameTimePassesWhileWorkIsUnderWay) {
  const World::Pending upload("the upload of a drawing");
  try {
    world.Step(0.05);
    FAIL() << "it went on";
  } catch (const StalledRun& stalled) {
    EXPECT_STREQ(stalled.what(), "waited 0.05 s for: the upload of a drawing");
  }
  EXPECT_EQ(Time::Frame(), 0);
}

TEST_F(ScriptTest, AMonkeyDoesNotHideWhatItBrokeByLeavingThePage) {
  AddMonkeyCommands();
  AddTouchCommands();
  // The snail gets stuck half way through, and going back would bring it out again.
  world.Run(3);
  garden.Add<Sign>().CallAfter(30, Bind(&snail, [this] { snail.SetActive(false); }));
  garden.Find("Gate")->Need<BackKey>().onPressed.Add(&snail, [this] { snail.SetActive(true); });
  EXPECT_THAT(Play("monkey 60 1\nuntil Snail \"tap 1 1\""), testing::HasSubstr("didn't lead there"));
  EXPECT_GT(backPresses, 0);

  EXPECT_EQ(Play("until Snail \"key Escape\""), "");
  EXPECT_THAT(Play("until Street \"key Escape\""), testing::HasSubstr("didn't lead there"));  // it can't be left
}

}  // namespace
