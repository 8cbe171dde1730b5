#pragma once

#include "common/math/DataStatistics.h"
#include "engine/base/Box.h"

#include <glm/vec2.hpp>

namespace ZMCommon {

enum class ScrollerState { Idle, Scrolling, Decelerating };

/// How far a container may be pulled past each edge; a negative value sets no limit.
struct Padding {
  float Left = -1, Right = -1, Bottom = -1, Top = -1;
};

/// Calculates how a scrolled container moves: with the finger, on by itself after the release, more slowly past an
/// edge, and back to the edge. It moves no objects: the caller moves the container by the result of DoUpdate. Any unit
/// of length will do.
class Scroller {
 public:
  static constexpr float EndZoneRollBackEase = 4;  // the part of a gap that is closed in a second
  static constexpr float EndZoneSpeedPercentage = 0.25f;
  static constexpr int SpeedSampleLenght = 5;

  Scroller(const engine::Box& viewportBounds, const engine::Box& containerBounds, float maxReleaseSpeed,
           float decelerationSpeed, Padding padding = {});

  void DoTouch(glm::vec2 position);
  /// Returns how far the container moves in this frame. The position counts only while a finger is down.
  glm::vec2 DoUpdate(glm::vec2 position, float deltaTime);
  void DoUntouch();

  ScrollerState State() const { return scrollerState; }

 private:
  /// The distance from the container's nearer edge to the same edge of the viewport, after a move.
  glm::vec2 Gap(glm::vec2 move = {0, 0}) const;
  glm::vec2 PaddingCorrection(glm::vec2 gap) const;
  glm::vec2 Corrected(glm::vec2 delta) const;
  glm::vec2 Drag(glm::vec2 position, float deltaTime);
  glm::vec2 Decelerate(float deltaTime);

  engine::Box viewportBounds, containerBounds;
  float maxReleaseSpeed, decelerationSpeed;
  ScrollerState scrollerState = ScrollerState::Idle;
  glm::vec2 lastTouchPosition{0}, speed{0};
  Padding padding;
  Inkleaf::DataStatistics<glm::vec2> touchSpeedQueue{SpeedSampleLenght};
};

}  // namespace ZMCommon
