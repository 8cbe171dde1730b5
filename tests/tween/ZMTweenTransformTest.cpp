/*
 * Moves a card through ZMTweenTransform and checks where it is after a counted number of frames.
 * Motions of one object queue up in its ZMTweenObjManager, and their callbacks write names into
 * heard, so that string shows which ones ended and in what order. The frame counts are exact: a
 * motion takes its first step when it is asked for, and its callback comes one frame after the
 * last step.
 */
#include "engine/scene/World.h"
#include "tween/ZMTweenTransform.h"

#include <gtest/gtest.h>

using namespace engine;

namespace ZM::Base {
namespace {

// Members are built in the order they are declared, so the world stands before the card is made.
struct ZMTweenTransformTest : testing::Test, Owner {
  World world;
  SceneObject& card = SceneObject::Make("Card");
  std::string heard;

  // 50 frames make a second, so a Slide over 10 units in one second moves 0.2 per frame.
  static constexpr double kFrame = 0.02;
  void Frames(int count) {
    for (int i = 0; i < count; ++i) world.Frame(kFrame);
  }
  Callback<> Note(const std::string& what) {
    return Bind(this, [this, what] { heard += what + " "; });
  }
  float X() const { return card.transform.LocalPosition().x; }
  void Slide(float to, const std::string& name, float duration = 1) {
    ZMTweenTransform::ZMMoveLocal(card, {to, 0, 0}, duration, ZMTweenEaseType::LinearNone, Note(name));
  }
};

TEST_F(ZMTweenTransformTest, MotionsOfAnObjectWaitForEachOther) {
  Frames(1);
  ZMTweenTransform::ZMScale(card, glm::vec3(2), 0.4f, ZMTweenEaseType::BackOut, Note("grown"));
  ZMTweenTransform::ZMScale(card, glm::vec3(0), 0.2f, ZMTweenEaseType::StrongIn, Note("gone"));
  EXPECT_GT(card.transform.LocalScale().x, 1) << "it begins at once";
  Frames(12);
  EXPECT_GT(card.transform.LocalScale().x, 2) << "and swings too far";
  // 0.4 seconds are 20 steps: one at the call, 12 and 7 here. The card has its final size, but the
  // callback is still to come.
  Frames(7);
  EXPECT_EQ(card.transform.LocalScale(), glm::vec3(2));
  EXPECT_EQ(heard, "");
  // This one frame calls back and also takes the first step of the next motion.
  Frames(1);
  EXPECT_EQ(heard, "grown ");
  EXPECT_LT(card.transform.LocalScale().x, 2);
  Frames(10);
  EXPECT_EQ(card.transform.LocalScale(), glm::vec3(0));
  EXPECT_EQ(heard, "grown gone ");
}

TEST_F(ZMTweenTransformTest, StoppingLeavesTheObjectWhereItIs) {
  struct Case {
    void (ZMTweenObjManager::*stop)(bool);
    bool fire;
    const char* heard;
    float later;  // half a second on
  };
  const Case cases[] = {
      {&ZMTweenObjManager::StopAll, false, "", 5},
      {&ZMTweenObjManager::StopAll, true, "one ", 5},
      {&ZMTweenObjManager::StopCurrent, false, "", 2.5},  // the second has begun
      {&ZMTweenObjManager::Stop, false, "", 5},
  };
  Frames(1);
  for (const Case& one : cases) {
    SCOPED_TRACE(&one - cases);
    card.transform.SetLocalPosition({0, 0, 0});
    heard.clear();
    Slide(10, "one");
    Slide(0, "two");
    // With the step taken at the call these are 25 of 50, which is half the way.
    Frames(24);
    EXPECT_NEAR(X(), 5, 1e-3);
    (card.Need<ZMTweenObjManager>().*one.stop)(one.fire);
    // Even with fire set, just the running motion calls back; the waiting "two" is dropped
    // silently.
    EXPECT_EQ(heard, one.heard);
    // After StopCurrent the second motion starts from 5, where the card stands, and not from 10,
    // so half a second brings it to 2.5.
    Frames(24);
    EXPECT_NEAR(X(), one.later, 1e-3);
    // Clears what StopCurrent left running, which would otherwise reach into the next case.
    ZMTweenTransform::StopAll(card);
  }
}

TEST_F(ZMTweenTransformTest, ACallbackMayAskForMore) {
  ZMTweenTransform::ZMMoveLocal(card, {1, 0, 0}, 0, ZMTweenEaseType::LinearNone, Bind(this, [this] {
                                  // The callback empties the queue it was called from, so "never"
                                  // is dropped, and the motion it adds afterwards must still run.
                                  ZMTweenTransform::StopAll(card);
                                  Slide(2, "two", 0);
                                }));
  Slide(9, "never");
  EXPECT_EQ(X(), 1) << "no time at all, before the first frame";
  Frames(3);
  EXPECT_EQ(X(), 2);
  EXPECT_EQ(heard, "two ");
}

TEST_F(ZMTweenTransformTest, TheQueueStandsEveryInterruption) {
  Frames(1);
  Slide(1, "one", 0.2f);
  auto& manager = card.Need<ZMTweenObjManager>();
  manager.SetEnabled(false);
  manager.SetEnabled(true);
  Frames(20);
  EXPECT_EQ(heard, "one ");

  ZMTweenTransform::ZMMoveLocal(card, {9, 0, 0}, 1, ZMTweenEaseType::LinearNone,
                                Bind(this, [this] { Slide(2, "two", 0.2f); }));
  // The callback adds "two" while StopAll is at work, and that new motion must not be swept away
  // with the old ones.
  manager.StopAll(true);
  Frames(20);
  EXPECT_EQ(heard, "one two ");

  Slide(3, "three", 0);
  Slide(4, "four", 0.2f);
  Frames(20);
  EXPECT_EQ(heard, "one two three four ");
  EXPECT_EQ(X(), 4);

  Slide(9, "killed");
  // Stops the motion through Tween and not through the manager. "killed" is not heard, yet the
  // queue must go on with "five".
  Tween::KillAll(card);
  Slide(5, "five", 0.2f);
  Frames(20);
  EXPECT_EQ(heard, "one two three four five ");
}

TEST_F(ZMTweenTransformTest, AMotionStandsStillWhileItsObjectIsInactive) {
  card.SetActive(false);
  Slide(10, "there");
  Frames(10);
  EXPECT_EQ(X(), 0);
  card.SetActive(true);
  Frames(24);
  card.SetActive(false);
  Frames(10);
  // The tolerance allows for one frame's step of 0.2 more or less.
  EXPECT_NEAR(X(), 5, 0.21);
  card.SetActive(true);
  // 24 and 30 active frames cover the 50 needed; the frames spent inactive don't count.
  Frames(30);
  EXPECT_EQ(X(), 10);
  EXPECT_EQ(heard, "there ");
}

TEST_F(ZMTweenTransformTest, EachMotionChangesItsOwnValue) {
  SceneObject& table = SceneObject::Make("Table");
  table.transform.SetPosition({100, 0, 0});
  card.SetParent(&table, false);
  Rectangle& place = Rectangle::Of(card);
  ZMTweenTransform::ZMScale(place, {200, 100}, 0);
  ZMTweenTransform::ZMMoveLocal(place, {7, 8}, 0);
  ZMTweenTransform::ZMRotate(card, {0, 0, 350}, 0);
  // Motions without a duration still pass through the queue one after another, so three of them
  // get a few frames.
  Frames(4);
  EXPECT_EQ(place.Size(), glm::vec2(200, 100));
  EXPECT_EQ(place.Offset(), glm::vec2(7, 8));
  EXPECT_NEAR(card.transform.LocalAngles().z, 350, 0.01);
  // Scaling a Rectangle changes its size and leaves the scale of the transform at 1.
  EXPECT_EQ(card.transform.LocalScale(), glm::vec3(1));

  ZMTweenTransform::ZMRotate(card, {0, 0, 10}, 1);
  ZMTweenTransform::ZMMove(card, {1, 2, 3}, 0);
  Frames(24);
  // The angle runs through the numbers from 350 down to 10, so its middle is 180; the short way
  // round would pass 0.
  EXPECT_NEAR(card.transform.LocalAngles().z, 180, 0.1);
  Frames(30);
  // ZMMove aims at a place in the world, although the parent stands at x = 100.
  EXPECT_LT(glm::distance(card.transform.Position(), glm::vec3(1, 2, 3)), 1e-3);
}

TEST_F(ZMTweenTransformTest, AShakeDiesAwayAndEndsAtHome) {
  Frames(1);
  card.transform.SetLocalPosition({3, 4, 5});
  ZMTweenTransform::ZMShake(card, Axis::X, 0.5f, 70, Note("over"));
  float furthest = 0;
  for (int frame = 1; frame < 25; ++frame) {
    const float away = std::abs(X() - 3);
    furthest = std::max(furthest, away);
    // Half a second has 25 steps, and from the 14th on the card rests at home, well before the
    // callback.
    if (frame > 13) EXPECT_EQ(away, 0) << frame;
    EXPECT_EQ(card.transform.LocalPosition().y, 4);
    Frames(1);
  }
  EXPECT_GT(furthest, 2);
  // The swing stays within half of the 70 asked for.
  EXPECT_LE(furthest, 35);
  Frames(1);
  EXPECT_EQ(card.transform.LocalPosition(), glm::vec3(3, 4, 5));
  EXPECT_EQ(heard, "over ");
}

}  // namespace
}  // namespace ZM::Base
