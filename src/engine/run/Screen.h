#pragma once

#include "engine/base/Box.h"
#include "engine/base/Event.h"

#include <glm/vec2.hpp>

namespace engine {

/// The screen on which the application is shown, in pixels with y up. Without a window it is what was set.
struct Screen {
  static glm::ivec2 Size();
  static bool IsPortrait() { return Size().y > Size().x; }
  /// The part that no notch or rounded corner covers.
  static Box SafeArea();
  /// Pixels an inch; 0 where nobody knows.
  static float Density();
  /// Heard in the frame after the screen has changed its size or safe area.
  static Event<>& OnChanged();

  /// Asks for another size, such as that of a turned screen. OnChanged tells when it is there.
  static void Resize(glm::ivec2 size);
  /// Who reshapes the window then. Without anybody the size is simply taken.
  static Event<glm::ivec2>& OnResizeAsked();

  /// For the window, tests and scripts. Without a safe area all of it is safe.
  static void Set(glm::ivec2 size, float density = 0, Box safeArea = {});
};

}  // namespace engine
