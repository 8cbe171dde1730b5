#pragma once

#include "engine/fields/Describe.h"
#include "input/gestures/ZMGesture.h"

namespace Inkleaf {

/// A swipe goes in one of the first eight; the others are several of them together.
enum class SwipeDirection {
  Left = 1,
  Right = 2,
  Up = 4,
  Down = 8,
  UpLeft = 16,
  DownLeft = 32,
  UpRight = 64,
  DownRight = 128,
  Horizontal = Left | Right,
  Vertical = Up | Down,
  Cardinal = Horizontal | Vertical,
  DiagonalUp = UpLeft | UpRight,
  DiagonalDown = DownLeft | DownRight,
  DiagonalLeft = UpLeft | DownLeft,
  DiagonalRight = UpRight | DownRight,
  Diagonal = DiagonalLeft | DiagonalRight,
  RightSide = Right | DiagonalRight,
  LeftSide = Left | DiagonalLeft,
  TopSide = Up | DiagonalUp,
  BottomSide = Down | DiagonalDown,
  All = Cardinal | Diagonal,
};
ENGINE_DESCRIBE_ENUM(SwipeDirection, Left, Right, Up, Down, UpLeft, DownLeft, UpRight, DownRight, Horizontal, Vertical,
                     Cardinal, DiagonalUp, DiagonalDown, DiagonalLeft, DiagonalRight, Diagonal, RightSide, LeftSide,
                     TopSide, BottomSide, All)

struct ZMSwipeResult {
  SwipeDirection swipeDirection;
  float velocity;  // in centimetres a second
  glm::vec2 startPoint, endPoint;
};

/// A quick straight stroke.
class ZMSwipe : public ZMGesture {
 public:
  static constexpr float trueSwipeRatio = 1.1f;  // a stroke that is so many times as long as its chord is bent

  /// A time of 0 sets no limit.
  ZMSwipe(float minDistance, float maxTime) : minDistance(minDistance), maxTime(maxTime) {}

  engine::Event<const ZMSwipeResult&> OnSwipe;
  SwipeDirection swipeDirection = SwipeDirection::Left;  // of the last one

  void TouchDown(ZMTouch& touch) override;
  void Touching(ZMTouch& touch) override;
  void TouchUp(ZMTouch& touch) override;

 private:
  void TriggerEvent() override;
  /// Whether it has become a swipe with this move.
  bool Follow(const ZMTouch& touch);

  float minDistance, maxTime;
  double startTime = 0;
  glm::vec2 startPoint{0}, endPoint{0};
  float path = 0;  // in pixels
  float velocity = 0;
};

}  // namespace Inkleaf
