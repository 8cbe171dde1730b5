#include "engine/window/WindowManager.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <glm/common.hpp>

#include <algorithm>

namespace engine::WindowManager {
namespace {

/// If SDL requests a size, it assumes that it gets it. X11 may ignore the request without an error; pictures and mouse
/// positions would then be cut off. So X11 is called directly, and SDL only learns the real size.
bool AskX11([[maybe_unused]] SDL_Window* window, [[maybe_unused]] glm::ivec2 size) {
#ifdef SDL_VIDEO_DRIVER_X11
  SDL_SysWMinfo info;
  SDL_VERSION(&info.version);
  if (!SDL_GetWindowWMInfo(window, &info) || info.subsystem != SDL_SYSWM_X11) return false;
  static void* const library = SDL_LoadObject("libX11.so.6");
  const auto resize =
      library ? reinterpret_cast<decltype(&XResizeWindow)>(SDL_LoadFunction(library, "XResizeWindow")) : nullptr;
  if (resize) resize(info.info.x11.display, info.info.x11.window, size.x, size.y);
  return resize != nullptr;
#else
  return false;
#endif
}

}  // namespace

glm::ivec2 EnlargedForScreen(glm::ivec2 size) {
  constexpr float kMost = 0.8f;
  SDL_Rect screen;
  if (SDL_GetDisplayUsableBounds(0, &screen) != 0) return size;
  const glm::vec2 share = kMost * glm::vec2(screen.w, screen.h) / glm::vec2(size);
  return glm::vec2(size) * std::max(1.f, std::min(share.x, share.y));
}

void AskForSize(SDL_Window* window, glm::ivec2 size) {
  if (SDL_GetWindowFlags(window) & (SDL_WINDOW_MAXIMIZED | SDL_WINDOW_FULLSCREEN)) return;
  SDL_Rect screen;
  if (SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window), &screen) == 0) {
    glm::ivec2 before{0}, after{0}, place{0};  // sizes of the window's frame: left and top, right and bottom
    SDL_GetWindowBordersSize(window, &before.y, &before.x, &after.y, &after.x);
    const glm::ivec2 room = glm::max(glm::ivec2(screen.w, screen.h) - before - after, 1);
    const glm::vec2 share = glm::vec2(room) / glm::vec2(size);
    size = glm::clamp(glm::ivec2(glm::vec2(size) * std::min({1.f, share.x, share.y})), glm::ivec2(1), room);
    SDL_GetWindowPosition(window, &place.x, &place.y);
    const glm::ivec2 first = glm::ivec2(screen.x, screen.y) + before,
                     inside = glm::clamp(place, first, first + room - size);
    if (inside != place) SDL_SetWindowPosition(window, inside.x, inside.y);
  }
  if (!AskX11(window, size)) SDL_SetWindowSize(window, size.x, size.y);
}

}  // namespace engine::WindowManager
