#include "TouchWorld.h"
#include "input/gestures/ZMFingerRotate.h"
#include "input/gestures/ZMGestureRecognizer.h"
#include "input/gestures/ZMHold.h"
#include "input/gestures/ZMPinch.h"
#include "input/gestures/ZMSwipe.h"
#include "input/gestures/ZMTap.h"
#include "input/gestures/ZMTwist.h"

#include <glm/trigonometric.hpp>

using testing::ElementsAre;
using testing::FloatNear;
using testing::IsEmpty;

namespace Inkleaf {
namespace {

/// 100 pixels are a centimetre, and each move takes 0.02 s.
struct GesturesTest : TouchWorld, engine::Owner {
  ~GesturesTest() override { ZMGestureRecognizer::RemoveAllGestures(); }

  void Listen(ZMGesture& gesture) {
    ZMGestureRecognizer::AddGesture(gesture);
    world.Frame(0.02);
  }
  void Stroke(const std::vector<glm::vec2>& points) {
    Send(Kind::TouchDown, points.front());
    for (const glm::vec2 point : points) Send(Kind::TouchMove, point);
    Send(Kind::TouchUp, points.back());
  }
  void Tap(glm::vec2 at, double seconds = 0.06) {
    Send(Kind::TouchDown, at);
    world.Run(seconds, 0.02);
    Send(Kind::TouchUp, at);
  }
};

TEST_F(GesturesTest, PixelsBecomeCentimetres) {
  for (const auto& [density, pixels] : {std::pair(0.f, 62.992126f), {320.f, 125.98425f}}) {
    engine::Screen::Set({1000, 500}, density);
    EXPECT_FLOAT_EQ(ZMGestureRecognizer::ScreenPixelsToCM(pixels), 1);
  }
}

TEST_F(GesturesTest, SwipesAreQuickAndStraight) {
  ZMSwipe swipe(2, 0.5f);
  std::vector<SwipeDirection> seen;
  swipe.OnSwipe.Add(this, [&](const ZMSwipeResult& result) { seen.push_back(result.swipeDirection); });
  Listen(swipe);
  const auto swiped = [&](const std::vector<glm::vec2>& points) {
    Stroke(points);
    return std::exchange(seen, {});
  };
  constexpr glm::vec2 kFrom{500, 250};
  const std::pair<float, SwipeDirection> directions[] = {{0, SwipeDirection::Right},  {45, SwipeDirection::UpRight},
                                                         {90, SwipeDirection::Up},    {135, SwipeDirection::UpLeft},
                                                         {180, SwipeDirection::Left}, {225, SwipeDirection::DownLeft},
                                                         {270, SwipeDirection::Down}, {315, SwipeDirection::DownRight}};
  for (const auto& [angle, direction] : directions) {
    const glm::vec2 way = 210.f * glm::vec2(std::cos(glm::radians(angle)), std::sin(glm::radians(angle)));
    EXPECT_THAT(swiped({kFrom, kFrom + way * 0.5f, kFrom + way}), ElementsAre(direction)) << angle;
  }
  EXPECT_THAT(swiped({kFrom, kFrom + glm::vec2(190, 0)}), IsEmpty()) << "too short";
  EXPECT_THAT(swiped({kFrom, kFrom + glm::vec2(110, 80), kFrom + glm::vec2(220, 0)}), IsEmpty()) << "bent";
  Send(Kind::TouchDown, kFrom);
  world.Run(0.5, 0.02);
  Send(Kind::TouchMove, kFrom + glm::vec2(300, 0));
  Send(Kind::TouchUp, kFrom + glm::vec2(300, 0));
  EXPECT_THAT(seen, IsEmpty()) << "too slow";
}

TEST_F(GesturesTest, TapsAreShortAndStayInPlace) {
  ZMTap tap(2, 0.5f, 0.2f);
  int taps = 0;
  tap.OnTap.Add(this, [&taps](int count) { taps += count; });
  Listen(tap);
  Tap({100, 100});
  EXPECT_EQ(taps, 0);
  Tap({110, 100});
  EXPECT_EQ(taps, 2);
  Tap({100, 100});
  Tap({100, 100}, 0.6);  // too late; the next one is a first again
  Tap({100, 100});
  EXPECT_EQ(taps, 2);
  Tap({100, 100});
  EXPECT_EQ(taps, 4);
  Stroke({{100, 100}, {130, 100}});
  Tap({100, 100});
  EXPECT_EQ(taps, 4);
}

TEST_F(GesturesTest, AHoldTellsOfItsBeginningAndEnd) {
  ZMHold hold(1, 0.3f, 10);
  std::vector<std::string> heard;
  hold.OnHold.Add(this, [&](float seconds) { heard.push_back(fmt::format("hold {:.2f}", seconds)); });
  hold.OnHoldEnd.Add(this, [&](float seconds) { heard.push_back(fmt::format("end {:.2f}", seconds)); });
  Listen(hold);
  Tap({100, 100}, 0.2);
  EXPECT_THAT(heard, IsEmpty());
  Tap({100, 100}, 0.48);
  EXPECT_THAT(std::exchange(heard, {}), ElementsAre("hold 0.32", "end 0.50"));
  Send(Kind::TouchDown, {100, 100});
  world.Run(0.38, 0.02);
  Send(Kind::TouchMove, {111, 100});
  Send(Kind::TouchUp, {111, 100});
  EXPECT_THAT(heard, ElementsAre("hold 0.32", "end 0.40"));
}

TEST_F(GesturesTest, AFingerGoesRound) {
  const auto turn = [this](std::optional<RotateDirection> allowed, float degrees) {
    ZMFingerRotate rotate(0.5f, 20, 10, allowed);
    int starts = 0;
    float turned = 0;
    rotate.OnRotateStart.Add(this, [&](const ZMFingerRotateResult&) { ++starts; });
    rotate.OnRotate.Add(this, [&](const ZMFingerRotateResult& result) {
      turned = result.accumulatedAngle;
      EXPECT_EQ(result.rotateDirection, result.deltaAngle > 0 ? RotateDirection::Right : RotateDirection::Left);
    });
    Listen(rotate);
    std::vector<glm::vec2> points;
    for (int i = 0; i <= 20; ++i) {
      const float angle = glm::radians(degrees * static_cast<float>(i) / 20);
      points.push_back(glm::vec2(500, 250) + 100.f * glm::vec2(std::sin(angle), std::cos(angle)));
    }
    Stroke(points);
    EXPECT_EQ(starts, turned != 0);
    return turned;
  };
  // The first move has nothing to turn from.
  EXPECT_THAT(turn(std::nullopt, 200), FloatNear(190, 0.1f));
  EXPECT_THAT(turn(std::nullopt, -200), FloatNear(-190, 0.1f));
  EXPECT_THAT(turn(RotateDirection::Left, -200), FloatNear(-190, 0.1f));
  EXPECT_EQ(turn(RotateDirection::Right, -200), 0);
}

TEST_F(GesturesTest, TwoFingersPinchAndTwist) {
  ZMPinch pinch(0.5f);
  ZMTwist twist(10);
  std::vector<std::string> heard;
  const auto scale = [&](const char* what) {
    return [&heard, what](const ZMPinchResult& result) {
      heard.push_back(fmt::format("{} {:.2f} {:.2f}", what, result.deltaScale, result.accumulatedScale));
    };
  };
  const auto angle = [&](const char* what) {
    return [&heard, what](const ZMTwistResult& result) {
      heard.push_back(fmt::format("{} {:.0f} {:.0f}", what, result.deltaAngle, result.accumulatedAngle));
    };
  };
  pinch.OnPinchStart.Add(this, scale("start"));
  pinch.OnPinch.Add(this, scale("pinch"));
  pinch.OnPinchEnd.Add(this, scale("end"));
  twist.OnTwistStart.Add(this, angle("start"));
  twist.OnTwist.Add(this, angle("twist"));
  twist.OnTwistEnd.Add(this, angle("end"));

  ZMTouch still, moving;
  const auto play = [&](ZMGesture& gesture, const std::vector<glm::vec2>& points) {
    still.touchPosition = {500, 250};
    gesture.TouchDown(still);
    moving.touchPosition = points.front();
    gesture.TouchDown(moving);
    for (const glm::vec2 point : points) {
      moving.touchPosition = point;
      gesture.Touching(moving);
    }
    gesture.TouchUp(moving);
    gesture.TouchUp(still);
    return std::exchange(heard, {});
  };
  EXPECT_THAT(play(pinch, {{850, 250}, {900, 250}, {1000, 250}, {1100, 250}}),
              ElementsAre("start 0.00 1.00", "pinch 0.00 1.00", "pinch 0.25 1.25", "pinch 0.25 1.50", "end 0.25 1.50"));
  // Clockwise, past the point where the angle jumps.
  EXPECT_THAT(play(twist, {{500, 150}, {482.6f, 151.5f}, {450, 163.4f}, {400, 250}}),
              ElementsAre("start 0 0", "twist 0 0", "twist 20 20", "twist 60 80", "end 60 80"));
  EXPECT_THAT(play(pinch, {{850, 250}, {890, 250}}), IsEmpty());
}

TEST_F(GesturesTest, ATouchThatItsFirstHandlerEndsIsNoBeginningOfAnother) {
  ZMInput& input = ZMInput::Instance();
  input.OnTouchDown.Add(&input, &ZMInput::DisableInput);
  ZMHold hold(1, 0.3f, 10);
  ZMSwipe swipe(1, 0);
  Listen(hold);
  Listen(swipe);
  Send(Kind::TouchDown, {100, 100});
  EXPECT_EQ(ZMInput::TouchCount(), 0);
  EXPECT_EQ(hold.State(), ZMGestureState::Idle);
  EXPECT_EQ(swipe.State(), ZMGestureState::Idle);
}

}  // namespace
}  // namespace Inkleaf
