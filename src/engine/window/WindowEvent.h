#pragma once

#include <glm/vec2.hpp>

#include <cstdint>
#include <string>

namespace engine {

/// Something that happened to the window. Places are in pixels, from the lower left corner, y up.
struct WindowEvent {
  enum class Kind : std::uint8_t {
    TouchDown,
    TouchMove,
    TouchUp,
    TouchCancel,  // the touch ended without being let go: the window lost the focus, or another mouse button took over
    Hover,        // the mouse moved without a pressed button
    Wheel,        // `wheel` lines to the right and up
    KeyDown,
    KeyUp,
    TextTyped,      // insert `text`
    TextComposing,  // `text` is shown at the caret while an input method is at work; empty when it is done
    Resized,
    Exposed,      // the system forgot what the window showed: draw it again
    ContextLost,  // the graphics card forgot everything: Renderer::Reset, then draw again
    FocusGained,
    FocusLost,
    Paused,
    Resumed,
    Quit,
  };
  static constexpr int kMouse = -1;  // the mouse with a pressed button is a finger with this number

  Kind kind;
  int finger = 0;        // 0 for the first finger on the screen, then 1, …; numbers are reused
  bool primary = false;  // the mouse, or the finger that came down while no other one was there
  glm::vec2 position{0};
  glm::vec2 wheel{0};
  std::string key{};  // "A", "Escape", "Return", "Left", … The back key of a phone is "Escape"
  bool repeat = false;
  bool shift = false, control = false, alt = false;
  std::string text{};  // UTF-8
  int caret = 0;       // of the composed text, in characters
  glm::ivec2 size{0};  // of a resized window, in pixels
};

}  // namespace engine
