#pragma once

#include <glm/vec3.hpp>

namespace ZM::LK::Core {

enum class TeachState { DragMove, TapScale, RecordScale, TurntableMove, PaintingMove };

/// How the finger demonstrates a gesture.
struct TeachHintConfig {
  TeachState teachState = TeachState::DragMove;
  glm::vec3 originPos{0};
  glm::vec3 endPos{0};       // for a sliding finger
  glm::vec3 originScale{0};  // the size to which a pulsing finger changes
  float duration = 2;        // of a slide, or of half a pulse
  int loopTimes = -1;        // number of slides, or of pulses in a row; -1: endless
  float interval = 1.5f;     // pause after a slide or a row of pulses
};

}  // namespace ZM::LK::Core
