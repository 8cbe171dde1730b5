#include "engine/window/WindowManager.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <glm/common.hpp>

#include <algorithm>
#include <optional>

namespace engine::WindowManager {
namespace {

#ifdef SDL_VIDEO_DRIVER_X11
struct X11Window {
  Display* display;
  ::Window window;

  /// Empty on other systems, such as Wayland.
  static std::optional<X11Window> Of(SDL_Window* window) {
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (!SDL_GetWindowWMInfo(window, &info) || info.subsystem != SDL_SYSWM_X11) return {};
    return X11Window{info.info.x11.display, info.info.x11.window};
  }
};

/// SDL has loaded the library already.
template <class Function>
Function* FromX11(const char* name) {
  static void* const library = SDL_LoadObject("libX11.so.6");
  return library ? reinterpret_cast<Function*>(SDL_LoadFunction(library, name)) : nullptr;
}
#endif

/// If SDL requests a size, it assumes that it gets it. X11 may ignore the request without an error; pictures and mouse
/// positions would then be cut off. So X11 is called directly, and SDL only learns the real size.
bool AskX11([[maybe_unused]] SDL_Window* window, [[maybe_unused]] glm::ivec2 size) {
#ifdef SDL_VIDEO_DRIVER_X11
  const auto x11 = X11Window::Of(window);
  const auto resize = x11 ? FromX11<decltype(XResizeWindow)>("XResizeWindow") : nullptr;
  if (resize) resize(x11->display, x11->window, size.x, size.y);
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
    SDL_PumpEvents();                          // a new window learns of its frame by an event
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

void Raise(SDL_Window* window) {
  if (SDL_GetWindowFlags(window) & SDL_WINDOW_MINIMIZED) SDL_RestoreWindow(window);
  SDL_RaiseWindow(window);
#ifdef SDL_VIDEO_DRIVER_X11
  // SDL names the time of the last touch. If another window was used since, GNOME only marks this one as waiting.
  const auto x11 = X11Window::Of(window);
  const auto atom = x11 ? FromX11<decltype(XInternAtom)>("XInternAtom") : nullptr;
  const auto root = x11 ? FromX11<decltype(XDefaultRootWindow)>("XDefaultRootWindow") : nullptr;
  const auto send = x11 ? FromX11<decltype(XSendEvent)>("XSendEvent") : nullptr;
  if (!atom || !root || !send) return;
  constexpr long kByPerson = 2;
  XEvent event{.xclient = {.type = ClientMessage,
                           .window = x11->window,
                           .message_type = atom(x11->display, "_NET_ACTIVE_WINDOW", False),
                           .format = 32,
                           .data = {.l = {kByPerson}}}};
  send(x11->display, root(x11->display), False, SubstructureNotifyMask | SubstructureRedirectMask, &event);
#endif
}

}  // namespace engine::WindowManager
