#pragma once

#include "engine/base/Box.h"
#include "engine/base/Event.h"

#include <glm/vec2.hpp>

namespace engine {

/// The screen on which the application is shown, in pixels with y up. Without a window its size is set by code.
struct Screen {
  static glm::ivec2 Size();
  static bool IsPortrait() { return Size().y > Size().x; }
  /// The part that no notch or rounded corner covers.
  static Box SafeArea();
  /// Pixels per inch; 0 if unknown.
  static float Density();
  /// Raised in the frame after the screen has changed its size or safe area.
  static Event<>& OnChanged();

  /// Requests another size, which the desktop may refuse. OnChanged is raised when it has changed.
  static void Resize(glm::ivec2 size);
  /// Turns the screen to portrait or landscape within the next frames, on every desktop. Of several calls in a frame
  /// the last one counts.
  static void Turn(bool upright);
  /// The function that resizes the window. Without one, only the screen's size changes.
  static Event<glm::ivec2>& OnResizeAsked();
  static Event<bool>& OnTurnAsked();

  /// For the window, tests and scripts. Without a safe area all of it is safe.
  static void Set(glm::ivec2 size, float density = 0, Box safeArea = {});
};

}  // namespace engine
