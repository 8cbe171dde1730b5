#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

#include <glm/vec3.hpp>

#include <vector>

namespace ZM::LK::Core {

enum class TeachState { DragMove, TapScale, RecordScale, TurntableMove, PaintingMove };
ENGINE_DESCRIBE_ENUM(TeachState, DragMove, TapScale, RecordScale, TurntableMove, PaintingMove)

constexpr bool IsTap(TeachState gesture) {
  return gesture == TeachState::TapScale || gesture == TeachState::RecordScale;
}

/// How the finger demonstrates a gesture.
struct TeachHintConfig {
  TeachState teachState = TeachState::DragMove;
  glm::vec3 originPos{0};
  glm::vec3 endPos{0};                             // for a sliding finger
  std::vector<glm::vec3> via{};                    // the corners of its way, if that isn't straight
  glm::vec3 originScale{0};                        // the size to which a pulsing finger changes
  float duration = 2;                              // of a slide, or of half a pulse
  int loopTimes = -1;                              // number of slides, or of pulses in a row; -1: endless
  float interval = 0.9f;                           // pause after a slide or a row of pulses
  engine::Ref<const engine::SceneObject> thing{};  // the object to tap, if it is known
};

}  // namespace ZM::LK::Core
