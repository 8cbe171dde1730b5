/*
 * Holds the size, density and safe area of the screen in the World and tells listeners when they
 * change. Requests go to the window through the two events for asking; if nobody listens, the
 * stored size is changed directly. Such changes and notifications are posted to the main thread,
 * so they don't happen inside the caller's own call.
 */
#include "engine/run/Screen.h"

#include "engine/base/MainThread.h"
#include "engine/scene/World.h"
#include "engine/window/Window.h"

#include <optional>
#include <utility>

namespace engine {
namespace {

struct State {
  glm::ivec2 size{1280, 720};
  float density = 0;
  Box safeArea;
  Event<> onChanged;
  Event<glm::ivec2> onResizeAsked;
  Event<bool> onTurnAsked;
  std::optional<bool> turning;
};
State& Current() { return World::Get().Part<State>(); }

}  // namespace

glm::ivec2 Screen::Size() { return Current().size; }
float Screen::Density() { return Current().density; }
Event<>& Screen::OnChanged() { return Current().onChanged; }
// An empty area stands for one that was never given, and the whole screen is returned for it.
Box Screen::SafeArea() { return Current().safeArea.Empty() ? Box{{0, 0}, Current().size} : Current().safeArea; }

Event<glm::ivec2>& Screen::OnResizeAsked() { return Current().onResizeAsked; }
Event<bool>& Screen::OnTurnAsked() { return Current().onTurnAsked; }

void Screen::Resize(glm::ivec2 size) {
  if (OnResizeAsked().HasHandlers()) {
    OnResizeAsked().Raise(size);
  } else {
    MainThread::Post([size] { Set(Window::Shaped(size), Density()); });
  }
}

void Screen::Turn(bool upright) {
  // Tests whether a request was already waiting, not whether it was for portrait. If so, its task
  // will pick up the new value and no second one is posted.
  if (std::exchange(Current().turning, upright)) return;
  MainThread::Post([] {
    // Clears the request before acting on it, so that a later Turn posts a task again.
    const auto wanted = std::exchange(Current().turning, std::nullopt);
    if (!wanted) return;
    if (OnTurnAsked().HasHandlers()) return OnTurnAsked().Raise(*wanted);
    const glm::ivec2 size = Size();
    // Swaps the sides: 1280x720 asked upright becomes 720x1280. A square would stay square, so its
    // width is cut to 9/16: 720x720 becomes 405x720.
    if (*wanted != IsPortrait()) Set({size.x == size.y ? size.y * 9 / 16 : size.y, size.x}, Density());
  });
}

void Screen::Set(glm::ivec2 size, float density, Box safeArea) {
  State& state = Current();
  const bool same = state.size == size && state.density == density && state.safeArea == safeArea;
  // Stored at once, while OnChanged follows later. Neither side falls below one pixel.
  state.size = glm::max(size, glm::ivec2(1)), state.density = density, state.safeArea = safeArea;
  if (!same) MainThread::Post([] { OnChanged().Raise(); });
}

}  // namespace engine
