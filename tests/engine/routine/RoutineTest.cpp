#include "engine/scene/World.h"

#include <gtest/gtest.h>

#include <string>

using namespace engine;

namespace {

struct Bird : Component {
  std::string song;
  Ref<Bird> other;
  RoutineHandle singing;
  int frames = 0;

  Routine Sing() {
    song += "a";
    co_await NextFrame();
    song += "b";
    co_await Seconds(1);
    song += "c";
    co_await Seconds(0);
    song += "d";
  }
  Routine Answer(std::string what) {
    co_await Frames(2);
    song += what;
  }
  Routine Duet() {
    co_await Answer("x");
    song += "y";
    if (other) co_await other->Answer("z");
    song += "!";
  }
  Routine StopsItself() {
    song += "1";
    co_await NextFrame();
    singing.Stop();
    song += "2";
    co_await NextFrame();
    song += "3";
  }
  Routine Waits(RoutineHandle before) {
    co_await before;
    song += "2";
    co_await Until([this] { return frames == 100; });
    song += "3";
  }
  Routine Falls() {
    co_await NextFrame();
    throw std::runtime_error("out of the nest");
  }
  Routine Catches() {
    try {
      co_await Falls();
    } catch (const std::exception&) {
      song += "caught";
    }
  }
  void OnFrame() override {
    if (frames++ == 0) singing = Start(StopsInFrame());
  }
  Routine StopsInFrame() {
    co_await NextFrame();
    song += "f" + std::to_string(frames);
  }
};

struct RoutineTest : testing::Test {
  World world;
  Bird& MakeBird() {
    return SceneObject::Make("bird").Add<Bird>([](Bird& bird) { bird.frames = 1; });
  }
};

TEST_F(RoutineTest, RunsAtOnceToItsFirstWaitAndGoesOnInTime) {
  Bird& bird = MakeBird();
  const RoutineHandle handle = bird.Start(bird.Sing());
  EXPECT_EQ(bird.song, "a");
  world.Frame(0.5);
  EXPECT_EQ(bird.song, "ab");
  world.Frame(0.5);
  EXPECT_EQ(bird.song, "ab");
  world.Frame(0.5);
  EXPECT_EQ(bird.song, "abc");
  EXPECT_TRUE(handle);
  world.Frame(0);
  EXPECT_EQ(bird.song, "abcd");
  EXPECT_FALSE(handle);
}

TEST_F(RoutineTest, TheNextFrameIsNeverThisOne) {
  Bird& bird = SceneObject::Make("bird").Add<Bird>();
  world.Frame(0.01);
  EXPECT_EQ(bird.song, "");
  world.Frame(0.01);
  EXPECT_EQ(bird.song, "f2");
}

TEST_F(RoutineTest, AwaitsAnotherAndOutlivesItsComponent) {
  Bird& bird = MakeBird();
  Bird& other = MakeBird();
  bird.other = &other;
  bird.Start(bird.Duet());
  for (int i = 0; i < 3; ++i) world.Frame(0.01);
  EXPECT_EQ(bird.song, "xy");
  other.Object().Destroy();  // in the middle of its part; the duet must not wait for ever
  for (int i = 0; i < 2; ++i) world.Frame(0.01);
  EXPECT_EQ(bird.song, "xy!");

  Bird& leaving = MakeBird();
  bird.other = &leaving;
  bird.Start(bird.Duet());
  world.Frame(0.01);
  leaving.Object().Destroy();  // it can still be called in the next frame, at whose end its memory is freed
  for (int i = 0; i < 2; ++i) world.Frame(0.01);
  EXPECT_EQ(bird.song, "xy!xy!");
}

TEST_F(RoutineTest, EndsWithItsHostAndWithItsComponent) {
  Bird& host = MakeBird();
  Bird& author = MakeBird();
  const RoutineHandle hosted = host.Start(author.Sing());
  host.Object().SetActive(false);
  EXPECT_FALSE(hosted);
  host.Object().SetActive(true);
  const RoutineHandle again = host.Start(author.Sing());
  host.SetEnabled(false);
  EXPECT_TRUE(again);
  author.Object().Destroy();
  EXPECT_FALSE(again);
}

TEST_F(RoutineTest, StoppedFromInsideItFinishesItsStep) {
  Bird& bird = MakeBird();
  bird.singing = bird.Start(bird.StopsItself());
  world.Frame(0.01);
  world.Frame(0.01);
  EXPECT_EQ(bird.song, "12");
  EXPECT_FALSE(bird.singing);
}

TEST_F(RoutineTest, AnErrorReachesWhoAwaitsIt) {
  Bird& bird = MakeBird();
  bird.Start(bird.Catches());
  bird.Start(bird.Falls());
  world.Frame(0.01);
  EXPECT_EQ(bird.song, "caught");
}

TEST_F(RoutineTest, ConditionsAndHandlesAreAwaited) {
  Bird& bird = MakeBird();
  const RoutineHandle first = bird.Start(bird.Answer("1"));
  bird.Start(bird.Waits(first));
  for (int i = 0; i < 4; ++i) world.Frame(0.01);
  EXPECT_EQ(bird.song, "12");
  bird.frames = 99;  // its own frame makes it 100
  world.Frame(0.01);
  EXPECT_EQ(bird.song, "123");
}

TEST_F(RoutineTest, DelayedCallsCanBeCancelledAndOutlastInactivity) {
  Bird& bird = MakeBird();
  bird.CallAfter(1, Bind(&bird, [&bird] { bird.song += "1"; }));
  const DelayedCall second = bird.CallAfter(1, Bind(&bird, [&bird] { bird.song += "2"; }));
  bird.CallAfter(0, Bind(&bird, [&bird] { bird.song += "0"; }));
  EXPECT_EQ(bird.song, "");
  bird.Object().SetActive(false);
  world.Frame(0.5);
  DelayedCall(second).Cancel();
  EXPECT_EQ(bird.song, "0");
  world.Frame(0.5);
  EXPECT_EQ(bird.song, "01");
}

}  // namespace
