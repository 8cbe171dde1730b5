#pragma once

#include "engine/base/Box.h"
#include "engine/base/Color.h"
#include "engine/window/WindowEvent.h"

#include <glm/vec2.hpp>

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

struct WindowSettings {
  std::string title;
  std::string name = title;  // identifies the application to the desktop: the same in every language
  glm::ivec2 size{1280, 720};
  bool grows = false;  // opens larger on a large screen, in the same shape
  bool fullScreen = false;
  bool headless = false;  // works without a screen; the window is invisible
  bool openGl = false;    // uses OpenGL even without a graphics card, like OPENGL=1 in the environment
};

/// The program's one window, with a drawing context where there is a graphics card.
class Window {
 public:
  /// Throws std::runtime_error when the system gives no window.
  explicit Window(const WindowSettings& settings);
  ~Window();
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  /// The size of the largest portrait or landscape picture in a window of this size. A wide one has a shape between a
  /// tablet's 4 to 3 and a phone's 20 to 9: nothing is drawn for others.
  static glm::ivec2 Shaped(glm::ivec2 window, bool upright);
  static glm::ivec2 Shaped(glm::ivec2 window);

  /// What has happened since the last call, in order.
  std::vector<WindowEvent> Poll();
  /// Sets whether the system keeps the screen on while there is no input.
  void KeepScreenOn(bool on);
  /// Sleeps until something happens, at most for this long. True when something did.
  bool Wait(double seconds);
  /// Whether the window is drawn with OpenGL. If not, Fill and Put set its pixels.
  bool HasCard() const;
  void Fill(Color color);
  /// Packed colours in rows from the bottom, `stride` pixels apart. The corner counts from the window's own.
  void Put(const std::uint32_t* pixels, int stride, glm::ivec2 corner, glm::ivec2 size);
  /// Shows what was drawn.
  void Present();

  /// Sets the icon for the desktop's window lists: rows of packed colours from the top, not premultiplied.
  void SetIcon(const std::uint8_t* pixels, glm::ivec2 size);

  /// The picture's size in pixels. All positions here are relative to its lower left corner.
  glm::ivec2 Size() const;
  /// The position of that corner in the window; empty while the picture fills the window.
  std::optional<glm::ivec2> Inset() const;
  /// Requests a window size. A Resized event follows when it has changed. The picture fills the window again.
  void Resize(glm::ivec2 size);
  /// Makes the picture portrait or landscape. The window takes that shape where the desktop lets it; until then, and
  /// elsewhere, the picture stands in its middle.
  void Turn(bool upright);
  /// False while the window is minimised or covered by the system, so that drawing is useless.
  bool Visible() const;
  /// Brings the window to the front, also if it is minimised.
  void Raise();
  float DotsPerInch() const;
  /// The part that no notch or rounded corner hides.
  Box SafeArea() const;

  /// Between these two, keys arrive as text too. An input method puts its suggestions beside `field`.
  void StartTextInput(const Box& field);
  void StopTextInput();

 private:
  struct Platform;
  std::unique_ptr<Platform> platform;
};

}  // namespace engine
