#include "engine/window/Window.h"

#include "engine/window/WindowManager.h"

#include <GLES3/gl3.h>
#include <SDL.h>
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <utility>

namespace engine {
namespace {

using Kind = WindowEvent::Kind;

constexpr Uint32 kAtOnce = 200;  // milliseconds between two buttons that one hand presses together

bool IsUpright(glm::ivec2 size) { return size.y > size.x; }

std::string KeyName(SDL_Keycode code) { return code == SDLK_AC_BACK ? "Escape" : SDL_GetKeyName(code); }

bool IsDriver(std::string_view name) { return SDL_GetCurrentVideoDriver() == name; }

/// Whether there may be a graphics card. Trying OpenGL takes much time and memory on a machine without one.
bool MayHaveCard() {
  const auto exists = [](const char* device) {
    std::error_code ignored;
    return std::filesystem::exists(device, ignored);
  };
  const bool desktop = IsDriver("x11") || IsDriver("offscreen");
  return !desktop || std::ranges::any_of(std::array{"/dev/dri", "/dev/nvidiactl", "/dev/dxg"}, exists);
}

/// Whether the current OpenGL context is emulated by the processor.
bool IsImitated() {
  const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  return name && std::string_view(name).starts_with("llvmpipe");
}

/// Gives each finger on the screen the lowest free number.
class Fingers {
 public:
  struct Finger {
    SDL_FingerID system;
    bool down = false;
    bool primary = false;
    glm::vec2 position{0};
  };

  int Down(SDL_FingerID id, glm::vec2 position) {
    const bool alone = std::ranges::none_of(fingers, &Finger::down);
    auto free = std::ranges::find(fingers, false, &Finger::down);
    if (free == fingers.end()) free = fingers.insert(free, Finger{});
    *free = {id, true, alone, position};
    return static_cast<int>(free - fingers.begin());
  }

  /// Returns -1 if the finger isn't on the screen.
  int Find(SDL_FingerID id) const {
    auto found = std::ranges::find_if(fingers, [id](const Finger& f) { return f.down && f.system == id; });
    return found == fingers.end() ? -1 : static_cast<int>(found - fingers.begin());
  }

  std::vector<Finger> fingers;
};

}  // namespace

struct Window::Platform {
  SDL_Window* window = nullptr;
  SDL_GLContext context = nullptr;
  Uint32 flags = 0;
  std::string title;
  bool headless = false;
  std::vector<SDL_Rect> fresh;  // areas with new pixels that aren't shown yet

  std::vector<WindowEvent> events;
  Fingers touch;
  Uint8 mouseButton = 0;                              // the pressed one, which counts as a finger
  Uint32 pressedSince = 0;                            // in milliseconds
  glm::vec2 pointed{0};                               // where the mouse is, as the system counts
  std::optional<bool> upright;                        // the shape requested by Turn
  std::array<std::optional<glm::ivec2>, 2> sizeWhen;  // the last sizes of the window in landscape and in portrait
  std::optional<glm::ivec2> maximised;                // its size when it should turn, but was maximised

  ~Platform() {
    Close();
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
  }

  void Close() {
    if (context) SDL_GL_DeleteContext(std::exchange(context, nullptr));
    if (window) SDL_DestroyWindow(std::exchange(window, nullptr));
  }

  void Open(glm::ivec2 size) {
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y, flags);
    if (!window) throw std::runtime_error(fmt::format("Window: the system gives none: {}", SDL_GetError()));
  }

  /// Returns false, and leaves no window, if the system has no OpenGL ES 3.
  bool OpenWithContext(glm::ivec2 size) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // a Renderer has a target of its own for what needs more than colours
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                              flags | SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
    if (window) context = SDL_GL_CreateContext(window);
    if (!context) Close();
    return context != nullptr;
  }

  /// Returns the window's pixels; null if the window is invisible.
  SDL_Surface* Surface() const { return headless ? nullptr : SDL_GetWindowSurface(window); }

  glm::ivec2 Whole() const {
    glm::ivec2 size{0};
    SDL_GL_GetDrawableSize(window, &size.x, &size.y);
    return size;
  }

  glm::ivec2 Size() const { return upright ? Shaped(Whole(), *upright) : Whole(); }
  glm::ivec2 Corner() const { return (Whole() - Size()) / 2; }

  void AskFor(glm::ivec2 size) {
    if (!IsDriver("offscreen")) {
      return WindowManager::AskForSize(window, glm::vec2(size) / PixelsPerPoint());
    }
    if (size == Whole() || (flags & SDL_WINDOW_FULLSCREEN)) return;
    // The picture of a window without a screen keeps its size, but the context can move to a new one.
    SDL_Window* old = std::exchange(window, nullptr);
    Open(size);
    if (context) SDL_GL_MakeCurrent(window, context);
    SDL_DestroyWindow(old);
  }

  bool IsMaximised() const { return SDL_GetWindowFlags(window) & SDL_WINDOW_MAXIMIZED; }

  /// On high-density screens the system's unit is a point, which is several pixels wide.
  float PixelsPerPoint() const {
    int width = 0;
    SDL_GetWindowSize(window, &width, nullptr);
    return width > 0 ? static_cast<float>(Whole().x) / static_cast<float>(width) : 1;
  }

  glm::vec2 Pixels(float x, float y) const {
    const float scale = PixelsPerPoint();
    return glm::vec2(x * scale, static_cast<float>(Whole().y) - y * scale) - glm::vec2(Corner());
  }

  glm::vec2 Mouse() const { return Pixels(pointed.x, pointed.y); }

  WindowEvent& Add(Kind kind) { return events.emplace_back(WindowEvent{.kind = kind}); }

  void AddTouch(Kind kind, int finger, bool primary, glm::vec2 position) {
    WindowEvent& event = Add(kind);
    event.finger = finger, event.primary = primary, event.position = position;
  }

  void CancelTouches() {
    if (std::exchange(mouseButton, 0)) AddTouch(Kind::TouchCancel, WindowEvent::kMouse, true, Mouse());
    for (std::size_t i = 0; i < touch.fingers.size(); ++i) {
      Fingers::Finger& finger = touch.fingers[i];
      if (std::exchange(finger.down, false)) {
        AddTouch(Kind::TouchCancel, static_cast<int>(i), finger.primary, finger.position);
      }
    }
  }

  void OnFinger(const SDL_TouchFingerEvent& event) {
    const glm::vec2 position = glm::vec2(event.x, 1 - event.y) * glm::vec2(Whole()) - glm::vec2(Corner());
    const int number = event.type == SDL_FINGERDOWN ? touch.Down(event.fingerId, position) : touch.Find(event.fingerId);
    if (number < 0) return;
    Fingers::Finger& finger = touch.fingers[number];
    finger.position = position;
    finger.down = event.type != SDL_FINGERUP;
    AddTouch(event.type == SDL_FINGERDOWN ? Kind::TouchDown
             : event.type == SDL_FINGERUP ? Kind::TouchUp
                                          : Kind::TouchMove,
             number, finger.primary, position);
  }

  /// Each of the three buttons does the same. Small children press any, or two at once, and two fingers on a laptop's
  /// pad press the right one. A hand may also keep one pressed by accident: then the left one takes over.
  void OnMouseButton(const SDL_MouseButtonEvent& event) {
    const bool down = event.type == SDL_MOUSEBUTTONDOWN;
    const bool counts = down ? !mouseButton || event.button < mouseButton : event.button == mouseButton;
    if (!counts || event.button > SDL_BUTTON_RIGHT) return;
    pointed = {event.x, event.y};
    const bool takesOver = down && mouseButton;
    mouseButton = down ? event.button : 0;
    if (takesOver && event.timestamp - pressedSince < kAtOnce) return;  // the touch goes on
    if (takesOver) AddTouch(Kind::TouchCancel, WindowEvent::kMouse, true, Mouse());
    pressedSince = event.timestamp;
    AddTouch(down ? Kind::TouchDown : Kind::TouchUp, WindowEvent::kMouse, true, Mouse());
  }

  void OnKey(const SDL_KeyboardEvent& event) {
    WindowEvent& added = Add(event.type == SDL_KEYDOWN ? Kind::KeyDown : Kind::KeyUp);
    added.key = KeyName(event.keysym.sym);
    added.repeat = event.repeat != 0;
    added.shift = event.keysym.mod & KMOD_SHIFT;
    added.control = event.keysym.mod & (KMOD_CTRL | KMOD_GUI);
    added.alt = event.keysym.mod & KMOD_ALT;
  }

  void Resized() {
    Add(Kind::Resized).size = Size();
    // Pixels are counted from the lower edge. It has moved, so the mouse has a new position although it stands still.
    if (mouseButton) AddTouch(Kind::TouchMove, WindowEvent::kMouse, true, Mouse());
  }

  void OnWindow(const SDL_WindowEvent& event) {
    switch (event.event) {
      case SDL_WINDOWEVENT_SIZE_CHANGED: Resized(); break;
      case SDL_WINDOWEVENT_EXPOSED: Add(Kind::Exposed); break;
      case SDL_WINDOWEVENT_FOCUS_GAINED: Add(Kind::FocusGained); break;
      case SDL_WINDOWEVENT_FOCUS_LOST:
        CancelTouches();
        Add(Kind::FocusLost);
        break;
      case SDL_WINDOWEVENT_MINIMIZED: Pause(); break;
      case SDL_WINDOWEVENT_RESTORED: Resume(); break;
    }
  }

  // A phone reports both its own events and those of the window.
  bool paused = false;
  void Pause() {
    if (std::exchange(paused, true)) return;
    CancelTouches();
    Add(Kind::Paused);
  }
  void Resume() {
    if (std::exchange(paused, false)) Add(Kind::Resumed);
  }

  void On(const SDL_Event& event) {
    switch (event.type) {
      case SDL_FINGERDOWN:
      case SDL_FINGERMOTION:
      case SDL_FINGERUP: OnFinger(event.tfinger); break;
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP: OnMouseButton(event.button); break;
      case SDL_MOUSEMOTION:
        pointed = {event.motion.x, event.motion.y};
        AddTouch(mouseButton ? Kind::TouchMove : Kind::Hover, WindowEvent::kMouse, true, Mouse());
        break;
      case SDL_MOUSEWHEEL:
        AddTouch(Kind::Wheel, WindowEvent::kMouse, true, Mouse());
        events.back().wheel = {event.wheel.preciseX, event.wheel.preciseY};
        break;
      case SDL_KEYDOWN:
      case SDL_KEYUP: OnKey(event.key); break;
      case SDL_TEXTINPUT: Add(Kind::TextTyped).text = event.text.text; break;
      case SDL_TEXTEDITING:
        Add(Kind::TextComposing).text = event.edit.text;
        events.back().caret = event.edit.start;
        break;
      case SDL_TEXTEDITING_EXT:
        Add(Kind::TextComposing).text = event.editExt.text;
        events.back().caret = event.editExt.start;
        SDL_free(event.editExt.text);
        break;
      case SDL_WINDOWEVENT: OnWindow(event.window); break;
      case SDL_RENDER_DEVICE_RESET: Add(Kind::ContextLost); break;
      case SDL_APP_WILLENTERBACKGROUND: Pause(); break;
      case SDL_APP_DIDENTERFOREGROUND: Resume(); break;
      case SDL_QUIT: Add(Kind::Quit); break;
    }
  }
};

Window::Window(const WindowSettings& settings) : platform(std::make_unique<Platform>()) {
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
  SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // otherwise the click that raises the window is lost
  // The program's name on the desktop; otherwise it would be that of its file.
  SDL_SetHint(SDL_HINT_APP_NAME, settings.title.c_str());
  for (const char* name : {"SDL_VIDEO_X11_WMCLASS", "SDL_VIDEO_WAYLAND_WMCLASS"}) {
    setenv(name, settings.name.c_str(), false);
  }
  if (settings.headless) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
    throw std::runtime_error(fmt::format("Window: no screen to open one on: {}", SDL_GetError()));
  }
  if (!settings.headless && IsDriver("offscreen") && !std::getenv("SDL_VIDEODRIVER")) {
    throw std::runtime_error("Window: there is no screen to open one on");  // SDL's fallback driver shows no window
  }

  platform->title = settings.title;
  platform->headless = settings.headless;
  platform->flags =
      SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | (settings.fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
  const glm::ivec2 size = settings.grows ? WindowManager::EnlargedForScreen(settings.size) : settings.size;
  const bool insists = settings.openGl || std::getenv("OPENGL");
  if ((insists || MayHaveCard()) && platform->OpenWithContext(size) && (insists || !IsImitated())) {
    platform->flags |= SDL_WINDOW_OPENGL;
    SDL_ShowWindow(platform->window);
    SDL_GL_SetSwapInterval(1);
  } else {
    if (insists) throw std::runtime_error(fmt::format("Window: no OpenGL ES 3: {}", SDL_GetError()));
    platform->Close();
    // SDL_GetWindowSurface has a pixel for each point. On a dense screen the desktop enlarges it.
    platform->flags &= ~SDL_WINDOW_ALLOW_HIGHDPI;
    // Otherwise SDL would present the pixels with OpenGL. On Wayland it has no other way.
    if (!IsDriver("wayland")) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    platform->Open(size);
  }
  SDL_StopTextInput();  // on a desktop it is on by default
}

Window::~Window() = default;

glm::ivec2 Window::Shaped(glm::ivec2 window, bool upright) {
  if (!upright && !IsUpright(window)) {
    return {std::min(window.x, window.y * 20 / 9), std::min(window.y, window.x * 3 / 4)};
  }
  if (IsUpright(window) == upright) return window;
  return upright ? glm::ivec2(window.y * 9 / 16, window.y) : glm::ivec2(window.x, window.x * 9 / 16);
}

glm::ivec2 Window::Shaped(glm::ivec2 window) { return Shaped(window, IsUpright(window)); }

std::vector<WindowEvent> Window::Poll() {
  SDL_Event event;
  while (SDL_PollEvent(&event)) platform->On(event);
  const std::optional<glm::ivec2>& maximised = platform->maximised;
  if (maximised && !platform->IsMaximised() && platform->Whole() != *maximised) Turn(*platform->upright);
  return std::exchange(platform->events, {});
}

bool Window::Wait(double seconds) {
  return !platform->events.empty() || SDL_WaitEventTimeout(nullptr, static_cast<int>(std::ceil(seconds * 1000)));
}

void Window::KeepScreenOn(bool on) { on ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }

bool Window::HasCard() const { return platform->context != nullptr; }

void Window::Fill(Color color) {
  SDL_Surface* surface = platform->Surface();
  if (!surface) return;
  const std::uint32_t packed = color.Packed();
  SDL_FillRect(surface, nullptr, SDL_MapRGB(surface->format, packed & 0xFF, packed >> 8 & 0xFF, packed >> 16 & 0xFF));
  platform->fresh.push_back({0, 0, surface->w, surface->h});
}

void Window::Put(const std::uint32_t* pixels, int stride, glm::ivec2 corner, glm::ivec2 size) {
  SDL_Surface* surface = platform->Surface();
  if (!surface) return;
  size = glm::min(size, glm::ivec2(surface->w, surface->h) - corner);  // the window may just have become smaller
  if (size.x < 1 || size.y < 1) return;
  const SDL_Rect box{corner.x, surface->h - corner.y - size.y, size.x, size.y};
  const SDL_PixelFormat& format = *surface->format;
  for (int row = box.y + box.h - 1; row >= box.y; --row, pixels += stride) {
    void* to = static_cast<char*>(surface->pixels) + row * surface->pitch + box.x * format.BytesPerPixel;
    if (format.format == SDL_PIXELFORMAT_XRGB8888) {  // the usual format, for which SDL's own conversion is slow
      std::transform(pixels, pixels + box.w, static_cast<std::uint32_t*>(to), [](std::uint32_t pixel) {
        return (pixel & 0xFF) << 16 | (pixel & 0xFF00) | (pixel >> 16 & 0xFF);
      });
    } else {
      SDL_ConvertPixels(box.w, 1, SDL_PIXELFORMAT_XBGR8888, pixels, box.w * 4, format.format, to, surface->pitch);
    }
  }
  platform->fresh.push_back(box);
}

void Window::Present() {
  if (HasCard()) return SDL_GL_SwapWindow(platform->window);
  if (platform->fresh.empty()) return;
  SDL_UpdateWindowSurfaceRects(platform->window, platform->fresh.data(), static_cast<int>(platform->fresh.size()));
  platform->fresh.clear();
}

void Window::SetIcon(const std::uint8_t* pixels, glm::ivec2 size) {
  SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(pixels), size.x, size.y, 32,
                                                         size.x * 4, SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(platform->window, icon);
  SDL_FreeSurface(icon);
}

glm::ivec2 Window::Size() const { return platform->Size(); }

std::optional<glm::ivec2> Window::Inset() const {
  return Size() == platform->Whole() ? std::nullopt : std::optional(platform->Corner());
}

void Window::Resize(glm::ivec2 size) {
  platform->upright.reset();
  platform->maximised.reset();
  platform->AskFor(size);
  platform->Resized();
}

void Window::Turn(bool upright) {
  const glm::ivec2 now = platform->Whole();
  platform->upright = upright;
  platform->maximised = platform->IsMaximised() ? std::optional(now) : std::nullopt;
  if (!platform->maximised) platform->sizeWhen[IsUpright(now)] = now;
  // Requests the size even if the window has that shape already, because an earlier turn may not be finished.
  platform->AskFor(platform->sizeWhen[upright].value_or(Shaped({now.y, now.x}, upright)));
  platform->Resized();
}

bool Window::Visible() const {
  return !platform->paused && !(SDL_GetWindowFlags(platform->window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN));
}

void Window::Raise() { WindowManager::Raise(platform->window); }

float Window::DotsPerInch() const {
  float dpi = 0;
  const int display = std::max(0, SDL_GetWindowDisplayIndex(platform->window));
  return SDL_GetDisplayDPI(display, &dpi, nullptr, nullptr) == 0 && dpi > 0 ? dpi : 96;
}

Box Window::SafeArea() const { return Box::At({0, 0}, Size()); }

void Window::StartTextInput(const Box& field) {
  const float scale = platform->PixelsPerPoint();
  const glm::ivec2 corner = platform->Corner() + glm::ivec2(field.min.x, field.max.y);
  const glm::ivec2 place = glm::vec2(corner.x, platform->Whole().y - corner.y) / scale, size = field.Size() / scale;
  const SDL_Rect rect{place.x, place.y, size.x, size.y};
  SDL_SetTextInputRect(&rect);
  if (!SDL_IsTextInputActive()) SDL_StartTextInput();
}

void Window::StopTextInput() { SDL_StopTextInput(); }

}  // namespace engine
