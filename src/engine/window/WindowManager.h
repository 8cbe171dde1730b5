#pragma once

#include <glm/vec2.hpp>

struct SDL_Window;

namespace engine::WindowManager {

/// Requests a window size in points, reduced if it doesn't fit on the screen. The desktop may refuse or choose another
/// size: the window's events report the result.
void AskForSize(SDL_Window* window, glm::ivec2 size);

}  // namespace engine::WindowManager
