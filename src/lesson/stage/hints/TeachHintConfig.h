#pragma once

#include <glm/vec3.hpp>

namespace ZM::LK::Core {

enum class TeachState { DragMove, TapScale, RecordScale, TurntableMove, PaintingMove };

/// What the finger shows a child who doesn't know the gesture yet.
struct TeachHintConfig {
  TeachState teachState = TeachState::DragMove;
  glm::vec3 originPos{0};
  glm::vec3 endPos{0};       // of a finger that slides
  glm::vec3 originScale{0};  // to which a finger that pulses swings
  float duration = 2;        // of a slide, or of half a pulse
  int loopTimes = -1;        // slides, or pulses in a row; -1 is endless
  float interval = 1.5f;     // the pause after a slide or a row of pulses
};

}  // namespace ZM::LK::Core
