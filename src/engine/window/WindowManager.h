#pragma once

#include <glm/vec2.hpp>

struct SDL_Window;

namespace engine::WindowManager {

/// Asks the desktop for a size in points, made smaller where the screen has no room for it. It may refuse, or give
/// another one: only the window's events tell.
void AskForSize(SDL_Window* window, glm::ivec2 size);

}  // namespace engine::WindowManager
