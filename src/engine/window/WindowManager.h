#pragma once

#include <glm/vec2.hpp>

struct SDL_Window;

namespace engine::WindowManager {

/// Enlarges a size in points to most of the screen, in the same shape. Never reduces it.
glm::ivec2 EnlargedForScreen(glm::ivec2 size);

/// Requests a window size in points, reduced if it doesn't fit on the screen. The desktop may refuse or choose another
/// size: the window's events report the result.
void AskForSize(SDL_Window* window, glm::ivec2 size);

/// Brings a window to the front, also if it is minimised, as a person has asked for. Wayland may refuse.
void Raise(SDL_Window* window);

}  // namespace engine::WindowManager
