#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"

#include <glm/vec2.hpp>

#include <span>

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };
ENGINE_DESCRIBE_ENUM(TouchPhase, Began, Moved, Stationary, Ended, Canceled)

/// A finger on the screen, or the mouse with its button pressed.
struct Touch {
  int id = 0;  // from 0; free again once the touch has ended
  TouchPhase phase = TouchPhase::Began;
  glm::vec2 position{0};  // in pixels from the lower left corner
  glm::vec2 delta{0};     // since the last frame

  bool IsOver() const { return phase == TouchPhase::Ended || phase == TouchPhase::Canceled; }
};

/// The touches of this frame, in the order in which they began. Each begins in one frame and ends in a later
/// one, however short it was. They come from WindowEvents, so scripts and tests touch in the same way.
struct Touches {
  static std::span<const Touch> All();
  /// Null if there is no such touch.
  static const Touch* Find(int id);

  /// Without it only one finger counts at a time: the first, unless that only rests on the screen, or has come down
  /// beside everything and the next one hasn't. On from the start.
  static bool IsMultiTouch();
  static void SetMultiTouch(bool on);

  /// Asks whether a finger finds something to press at a pixel. Handlers set the flag if they know of something.
  static Event<glm::vec2, bool&>& OnTargetAsked();

  /// The position of the first finger or of the mouse. If nothing touches the screen, the last position.
  static glm::vec2 LastPosition();
};

}  // namespace engine
