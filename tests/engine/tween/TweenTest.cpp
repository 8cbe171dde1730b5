#include "engine/fields/Enum.h"
#include "engine/scene/Looks.h"
#include "engine/scene/World.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Rectangle.h"

#include <gtest/gtest.h>

#include <functional>
#include <stdexcept>
#include <string>

using namespace engine;

namespace {

struct Leaf : Component, Tinted {
  std::string log;
  Color color;
  glm::vec3 size{0};

  Color Tint() const override { return color; }
  void SetTint(Color to) override { color = to; }

  Callback<> Note(std::string what) {
    return Bind(this, [this, what] { log += what; });
  }
  Routine Fall() {
    Tween::MoveLocal(Object(), {0, -1, 0}, 0.5);
    co_await Seconds(0.5);
    log += Place().y == -1 ? "landed " : "still in the air ";
    co_await Tween::MoveLocal(Object(), {3, -1, 0}, 0.25);
    log += Place().x == 3 ? "slid" : "still sliding";
  }
  void SetNumber(float to) { size.x = to; }
  glm::vec3 Size() const { return size; }
  void SetSize(glm::vec3 to) { size = to; }
  glm::vec3 Place() const { return GetTransform().LocalPosition(); }
};

class TweenTest : public testing::Test {
 protected:
  World world;
  SceneObject& object = SceneObject::Make("Leaf");
  Leaf& leaf = object.Add<Leaf>();

  float X() const { return leaf.Place().x; }
  static void ExpectNear(glm::vec3 a, glm::vec3 b) {
    EXPECT_LT(glm::distance(a, b), 1e-3f) << a.x << ' ' << a.y << ' ' << a.z;
  }
};

TEST(Ease, EveryEaseGoesFromStartToEndAndTheLibraryOnesPassTheirKnownMiddle) {
  for (const Ease ease : EnumValues<Ease>()) {
    EXPECT_EQ(Eased(ease, 0), 0) << EnumName(ease);
    EXPECT_EQ(Eased(ease, 1), 1) << EnumName(ease);
    EXPECT_NEAR(Eased(ease, 0.001f), 0, 0.05) << EnumName(ease);
    EXPECT_NEAR(Eased(ease, 0.999f), 1, 0.05) << EnumName(ease);
    EXPECT_NEAR(Eased(ease, 0.4999f), Eased(ease, 0.5001f), 0.03) << EnumName(ease);
  }
  const struct {
    Ease ease;
    float at, is;
  } known[] = {{Ease::OutQuad, 0.5f, 0.75f},       {Ease::InOutCubic, 0.25f, 0.0625f},
               {Ease::OutBack, 0.5f, 1.0877f},     {Ease::OutElastic, 0.5f, 1.0156f},
               {Ease::OutBounce, 0.5f, 0.765625f}, {Ease::InOutBack, 0.25f, -0.0996f},
               {Ease::InExpo, 0.5f, 0.03125f},     {Ease::InOutElastic, 0.25f, 0.01197f}};
  for (const auto& [ease, at, is] : known) EXPECT_NEAR(Eased(ease, at), is, 1e-3) << EnumName(ease);
}

TEST_F(TweenTest, MovesTurnsScalesAndTintsTheObject) {
  struct {
    const char* what;
    std::function<Tween()> begin;
    std::function<glm::vec3()> value;
    glm::vec3 half, end;
  } const cases[] = {
      {"in the world",
       [&] { return Tween::Move(object, {4, 5, 6}, 1); },
       [&] { return object.transform.Position(); },
       {2, 3.5, 4.5},
       {4, 5, 6}},
      {"one axis",
       [&] { return Tween::MoveLocal(object, Axis::Y, 4, 1); },
       [&] { return leaf.Place(); },
       {-1, 3, 3},
       {-1, 4, 3}},
      {"the short way round",
       [&] { return Tween::TurnLocal(object, {0, 0, 270}, 1); },
       [&] { return object.transform.LocalAngles(); },
       {0, 0, 315},
       {0, 0, 270}},
      {"twice round",
       [&] { return Tween::TurnFully(object, {0, 0, 720 + 90}, 1); },
       [&] { return object.transform.LocalAngles(); },
       {0, 0, 45},
       {0, 0, 90}},
      {"on by a turn and a half",
       [&] { return Tween::TurnBy(object, {0, 0, 540}, 1); },
       [&] { return object.transform.LocalAngles(); },
       {0, 0, 270},
       {0, 0, 180}},
      {"scale",
       [&] { return Tween::Scale(object, 3, 1); },
       [&] { return object.transform.LocalScale(); },
       {2, 2, 2},
       {3, 3, 3}},
      {"in an arc",
       [&] { return Tween::Jump(object, {2, 2, 3}, 1, 1, 1); },
       [&] { return object.transform.Position(); },
       {1, 3, 3},
       {2, 2, 3}},
      {"colour",
       [&] { return Tween::Tint(object, {0, 1, 1, 1}, 1); },
       [&] { return glm::vec3(leaf.color.Vector()); },
       {0.5, 1, 1},
       {0, 1, 1}},
      {"alpha", [&] { return Tween::Fade(object, 0, 1); }, [&] { return glm::vec3(leaf.color.a); }, glm::vec3(0.5),
       glm::vec3(0)},
      {"a property",
       [&] { return Tween::Property(leaf, &Leaf::Size, &Leaf::SetSize, {4, 6, 0}, 1); },
       [&] { return leaf.size; },
       {2, 3, 0},
       {4, 6, 0}},
      {"a value", [&] { return Tween::Value(&leaf, 10, 10.5, 1, [&](float to) { leaf.size.x = to; }); },
       [&] { return glm::vec3(leaf.size.x); }, glm::vec3(10.25), glm::vec3(10.5)},
  };
  SceneObject& branch = SceneObject::Make("Branch");
  branch.transform.SetLocalPosition({1, 0, 0});
  object.SetParent(&branch, false);
  for (const auto& [what, begin, value, half, end] : cases) {
    SCOPED_TRACE(what);
    object.transform.SetLocalPosition({-1, 2, 3});
    object.transform.SetLocalAngles({0, 0, 0});
    object.transform.SetLocalScale({1, 1, 1});
    leaf.color = {};
    begin().Ease(Ease::Linear);
    world.Frame(0);
    world.Frame(0.5);
    ExpectNear(value(), half);
    world.Frame(0.5);
    ExpectNear(value(), end);
  }
}

TEST_F(TweenTest, MovesAndSizesRectangles) {
  SceneObject& panel = SceneObject::Make("Panel");
  Rectangle& rectangle = Rectangle::Of(panel);
  rectangle.SetSize({100.f, 50.f});
  Tween::Resize(panel, {200, 100}, 1).Ease(Ease::Linear);
  Tween::MoveOffset(panel, {40, 20}, 1).Ease(Ease::Linear);
  world.Frame(0.5);
  ExpectNear({rectangle.Size(), 0}, {150, 75, 0});
  ExpectNear({rectangle.Offset(), 0}, {20, 10, 0});
}

TEST_F(TweenTest, ARoutineThatWaitsAsLongFindsTheTweenDone) {
  for (const double frame : {1.0 / 60, 0.0371, 0.25}) {
    leaf.log.clear();
    object.transform.SetLocalPosition({0, 0, 0});
    leaf.Start(leaf.Fall());
    world.Run(2, frame);
    EXPECT_EQ(leaf.log, "landed slid") << frame;
  }
}

TEST_F(TweenTest, RunsInRounds) {
  const struct {
    Loop loop;
    int rounds;
    float after[5];  // half rounds
  } cases[] = {
      {Loop::Restart, 2, {1, 2, 1, 2, 2}},
      {Loop::BackAndForth, 2, {1, 2, 1, 0, 0}},
      {Loop::Onward, 2, {1, 2, 3, 4, 4}},
      {Loop::BackAndForth, Tween::Endless, {1, 2, 1, 0, 1}},
  };
  for (const auto& [loop, rounds, after] : cases) {
    object.transform.SetLocalPosition({0, 0, 0});
    const Tween tween = Tween::MoveLocal(object, {2, 0, 0}, 1)
                            .Ease(Ease::Linear)
                            .Loops(rounds, loop)
                            .Delay(0.25)
                            .OnDone(leaf.Note("done"));
    world.Frame(0.2);
    world.Frame(0.05 - 1e-6);
    EXPECT_EQ(X(), 0);
    for (int i = 0; i < 5; ++i) {
      world.Frame(0.5 + (i == 0 ? 1e-6 : 0));
      // A round that is just over shows its end only where another frame doesn't begin the next.
      const bool turning = loop == Loop::Restart && i == 1;
      EXPECT_NEAR(X(), turning ? 0 : after[i], 1e-4) << EnumName(loop) << ' ' << i;
    }
    EXPECT_EQ(tween.IsActive(), rounds == Tween::Endless);
    tween.Kill();
  }
  EXPECT_EQ(leaf.log, "donedonedone");
}

TEST_F(TweenTest, OnlyWhatComesToItsEndIsDone) {
  const auto begin = [&] {
    leaf.log.clear();
    object.transform.SetLocalPosition({0, 0, 0});
    return Tween::MoveLocal(object, {2, 0, 0}, 1)
        .Ease(Ease::Linear)
        .OnDone(leaf.Note("done"))
        .OnKill(leaf.Note("killed"));
  };
  Tween tween = begin();
  tween.OnDone(leaf.Note("replaced"));
  world.Run(1);
  EXPECT_EQ(leaf.log, "replaced");
  EXPECT_FALSE(tween);

  tween = begin();
  world.Run(0.5);
  tween.Kill();
  tween.Kill();
  world.Run(1);
  EXPECT_EQ(leaf.log, "killed");
  EXPECT_NEAR(X(), 1, 0.05);

  tween = begin().Delay(3);
  tween.Complete();
  EXPECT_EQ(leaf.log, "done");
  EXPECT_EQ(X(), 2);
  EXPECT_FALSE(tween.IsPlaying());

  tween = begin();
  Tween::Value(&leaf, 0, 1, 1, &Leaf::SetNumber).OnDone(leaf.Note("done too"));
  const Tween bound = Tween::MoveLocal(SceneObject::Make("Other"), {1, 1, 1}, 1).BoundTo(object);
  const Tween other = Tween::MoveLocal(SceneObject::Make("Other"), {1, 1, 1}, 1);
  EXPECT_TRUE(Tween::IsPlayingOn(object));
  Tween::CompleteAll(object);
  EXPECT_EQ(leaf.log, "donedone too");
  EXPECT_FALSE(Tween::IsPlayingOn(object));
  EXPECT_TRUE(other.IsPlaying());
  EXPECT_FALSE(bound.IsPlaying());
}

TEST_F(TweenTest, EndsWithItsObjectAndRunsOnWhileThatIsInactive) {
  const Tween moving = Tween::MoveLocal(object, {2, 0, 0}, 1).OnDone(leaf.Note("done"));
  const Tween asleep = Tween::Scale(object, 2, 1).OnlyWhileActive();
  object.SetActive(false);
  world.Run(1);
  EXPECT_EQ(X(), 2);
  EXPECT_EQ(object.transform.LocalScale().x, 1);
  object.SetActive(true);
  world.Run(0.5);
  EXPECT_TRUE(asleep.IsPlaying());

  SceneObject& owner = SceneObject::Make("Owner");
  std::string log;
  SceneObject& doomed = SceneObject::Make("Doomed");
  const Tween last = Tween::MoveLocal(doomed, {2, 0, 0}, 1).OnDone(Bind(&owner, [&log] { log += "done"; }));
  const Tween endless = Tween::Sequence().Append(Tween::Scale(doomed, 2, 1)).Loops(Tween::Endless);
  Tween::Sequence()
      .Append(Tween::Scale(doomed, 2, 1))
      .Call(Bind(&owner, [&log] { log += "called "; }))
      .OnDone(Bind(&owner, [&log] { log += "next question"; }));
  Tween::Move(doomed, {1, 1, 1}, 0.1).OnUpdate(Bind(&doomed, [&doomed] { doomed.DestroyNow(); }));
  world.Run(0.5);
  EXPECT_FALSE(last || endless);
  world.Run(1);
  EXPECT_EQ(log, "called next question") << "a sequence goes on without what is gone";

  SceneObject& leaving = SceneObject::Make("Leaving");
  const Tween late = Tween::MoveLocal(leaving, {2, 0, 0}, 1).OnDone(Bind(&owner, [&log] { log = "done"; }));
  leaving.Destroy();
  late.Complete();
  EXPECT_NE(log, "done");
}

TEST_F(TweenTest, TimeMayStandStill) {
  Time::SetScale(0);
  const Tween scaled = Tween::MoveLocal(object, {2, 0, 0}, 1);
  Tween::Scale(object, 2, 1).Unscaled().OnDone(leaf.Note("unscaled "));
  Tween::Fade(object, 0, 0).OnDone(leaf.Note("at once "));
  world.Frame(0.1);
  EXPECT_EQ(leaf.log, "at once ");
  EXPECT_EQ(leaf.color.a, 0);
  world.Run(1);
  EXPECT_EQ(leaf.log, "at once unscaled ");
  EXPECT_EQ(X(), 0);
  EXPECT_TRUE(scaled.IsPlaying());
}

TEST_F(TweenTest, CallbacksMayBeginAndEndTweens) {
  // A tween without a length that begins the next one goes on by one a frame.
  std::function<void()> again = [&] {
    leaf.log += '.';
    Tween::Fade(object, 1, 0).OnDone(Bind(&leaf, again));
  };
  again();
  world.Frame(0.1);
  world.Frame(0.1);
  EXPECT_EQ(leaf.log, "...");
  Tween::KillAll(object);

  leaf.log.clear();
  Tween first = Tween::MoveLocal(object, {1, 0, 0}, 0.2);
  Tween second = Tween::Scale(object, 2, 5).OnDone(leaf.Note("second "));
  Tween third = Tween::Fade(object, 0, 5).OnDone(leaf.Note("third "));
  first.OnDone(Bind(&leaf, [&] {
    leaf.log += "first ";
    first.Complete();
    Tween::CompleteAll(object);
    Tween::KillAll(object);
  }));
  second.OnDone(Bind(&leaf, [&] {
    leaf.log += "second ";
    third.Kill();
    for (int i = 0; i < 100; ++i) Tween::MoveLocal(object, {9, 0, 0}, 1);
  }));
  world.Run(0.5);
  EXPECT_EQ(leaf.log, "first second ");
  EXPECT_FALSE(Tween::IsPlayingOn(object));

  Tween::Value(&leaf, 0, 1, 1, [](float) { throw std::runtime_error("no such value"); }).OnDone(leaf.Note("never"));
  world.Run(2);
  EXPECT_EQ(leaf.log, "first second ");
}

TEST_F(TweenTest, AKeptTweenCanBeginAgain) {
  const Tween tween = Tween::MoveLocal(object, {2, 0, 0}, 1).Ease(Ease::Linear).Keep().OnDone(leaf.Note("done "));
  world.Run(0.5);
  tween.Pause();
  world.Run(1);
  EXPECT_NEAR(X(), 1, 0.05);
  tween.Resume();
  world.Run(1);
  EXPECT_EQ(X(), 2);
  tween.Rewind();
  world.Run(1);
  EXPECT_EQ(X(), 0);
  EXPECT_FALSE(tween.IsPlaying());
  tween.Restart();
  world.Run(1.1);
  EXPECT_EQ(leaf.log, "done done ");
}

TEST_F(TweenTest, ASequenceLeadsItsPartsInEachRound) {
  SceneObject& cloud = SceneObject::Make("Cloud");
  const auto make = [&] {
    return Tween::Sequence()
        .Call(leaf.Note("a"))
        .Append(Tween::MoveLocal(object, {1, 0, 0}, 1).Ease(Ease::Linear).OnDone(leaf.Note("b")))
        .Join(Tween::MoveLocal(cloud, {0, 4, 0}, 2).Ease(Ease::Linear))
        .Wait(1)
        .Append(
            Tween::Sequence().Append(Tween::MoveLocal(object, {3, 0, 0}, 1).Ease(Ease::Linear)).Call(leaf.Note("c")))
        .Call(leaf.Note("d"));
  };
  make().OnDone(leaf.Note("!"));
  const float x[] = {0.5, 1, 1, 1, 1, 1, 2, 3};
  for (int half = 0; half < 8; ++half) {
    world.Frame(0.5);
    EXPECT_NEAR(X(), x[half], 1e-4) << half;
    EXPECT_NEAR(cloud.transform.LocalPosition().y, std::min(half + 1, 4), 1e-4);
  }
  EXPECT_EQ(leaf.log, "abcd!");

  for (const Loop loop : {Loop::Restart, Loop::BackAndForth}) {
    leaf.log.clear();
    object.transform.SetLocalPosition({0, 0, 0});
    const Tween twice = make().Loops(2, loop).OnDone(leaf.Note("!"));
    world.Run(8.1);
    EXPECT_EQ(leaf.log, loop == Loop::Restart ? "abcdabcd!" : "abcda!");
    EXPECT_NEAR(X(), loop == Loop::Restart ? 3 : 0, 1e-4);
    EXPECT_FALSE(twice);
  }

  // Ending what moves one object leaves the rest of the sequence running.
  object.transform.SetLocalPosition({0, 0, 0});
  leaf.log.clear();
  const Tween sequence = make().OnDone(leaf.Note("!"));
  world.Run(0.5);
  Tween::KillAll(object);
  EXPECT_TRUE(sequence.IsPlaying());
  world.Run(4);
  EXPECT_NEAR(X(), 0.5, 0.05);
  EXPECT_EQ(leaf.log, "ad!");
  make().Complete();
  EXPECT_EQ(leaf.log, "ad!abcd");
}

TEST_F(TweenTest, ShakesAndPunchesComeToRestWhereTheyBegan) {
  const struct {
    Tween tween;
    glm::vec3 strength;
  } cases[] = {
      {Tween::ShakePosition(object, {1, 0, 0}, 1), {1, 0, 0}},
      {Tween::ShakePosition(object, {1, 0.5, 0}, 1, {.randomness = 0, .fadeOut = false}), {1, 0.5, 0}},
      {Tween::PunchPosition(object, {0.2, 0.2, 0}, 0.25, 10, 0), {0.2, 0.2, 0}},
  };
  for (const auto& one : cases) one.tween.Pause();
  for (const auto& [tween, strength] : cases) {
    object.transform.SetLocalPosition({5, 5, 5});
    tween.Resume();
    glm::vec3 least(0), most(0);
    while (tween) {
      world.Frame(1.0 / 120);
      least = glm::min(least, leaf.Place() - 5.f);
      most = glm::max(most, leaf.Place() - 5.f);
    }
    ExpectNear(leaf.Place(), {5, 5, 5});
    for (int axis = 0; axis < 3; ++axis) {
      EXPECT_LE(most[axis], strength[axis] + 1e-4);
      EXPECT_GE(most[axis], strength[axis] * 0.5f);
      EXPECT_GE(least[axis], -strength[axis] - 1e-4);
    }
  }
}

TEST_F(TweenTest, APathIsFollowedEvenlyAndLooksAhead) {
  Tween::Path(object, {{0, 0, 0}, {1, 0, 0}, {1, 3, 0}}, 4, {.straight = true, .lookAhead = 0.01f}).Ease(Ease::Linear);
  world.Frame(0.5);
  ExpectNear(leaf.Place(), {0.5, 0, 0});
  ExpectNear(object.transform.Angles(), {0, 0, 0});
  world.Frame(1.5);
  ExpectNear(leaf.Place(), {1, 1, 0});
  ExpectNear(object.transform.Angles(), {0, 0, 90});
  world.Frame(2);
  ExpectNear(leaf.Place(), {1, 3, 0});

  object.transform.SetLocalPosition({0, 0, 0});
  Tween::Path(object, {{2, 2, 0}, {4, 0, 0}}, 1).Ease(Ease::Linear);
  glm::vec3 before = leaf.Place();
  float least = 10, most = 0;
  for (int i = 0; i < 50; ++i) {
    world.Frame(0.02);
    const float step = glm::distance(before, leaf.Place());
    least = std::min(least, step);
    most = std::max(most, step);
    before = leaf.Place();
    if (i == 24) ExpectNear(before, {2, 2, 0});
  }
  ExpectNear(before, {4, 0, 0});
  EXPECT_LT(most / least, 1.1f);
}

}  // namespace
