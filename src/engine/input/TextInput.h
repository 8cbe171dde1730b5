#pragma once

#include "engine/base/Box.h"
#include "engine/base/Event.h"

namespace engine {

/// The keyboard as a source of text. The window listens here and turns the system's text input on.
struct TextInput {
  /// Starts text input: keys then also arrive as text (WindowEvent::TextTyped). An input method puts its suggestions
  /// beside the field, given in pixels.
  static void Begin(const Box& field);
  static void End();
  static Event<const Box&>& OnBegun();
  static Event<>& OnEnded();
};

}  // namespace engine
