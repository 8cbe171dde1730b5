#pragma once

#include "engine/drawing/DrawList.h"

#include <glm/vec2.hpp>

#include <memory>

namespace engine {

/// Draws lists into the window, or into render targets, with the drawing context of the calling thread.
///
///     if (renderer.Draw(list, window.Size())) window.Present();
class Renderer {
 public:
  /// Throws std::runtime_error when the graphics card refuses the shaders.
  Renderer();
  ~Renderer();
  Renderer(const Renderer&) = delete;
  Renderer& operator=(const Renderer&) = delete;

  /// False when the list looks like the one before: nothing was drawn, and nothing has to be presented.
  bool Draw(const DrawList& list, glm::ivec2 screen);
  /// The next list is drawn even when it looks like the one before: the window has lost its picture.
  void Invalidate();
  /// The graphics card has lost everything (WindowEvent::Kind::ContextLost): the next list is uploaded anew.
  void Reset();

  /// What the last Draw left on the screen, before it is presented, or in a target.
  Texture ReadScreen() const;
  Texture Read(const std::shared_ptr<const RenderTarget>& target) const;

  /// What the last drawn list cost.
  struct Costs {
    int calls = 0;
    int triangles = 0;
  };
  Costs LastCosts() const;

 private:
  struct State;
  std::unique_ptr<State> state;
};

}  // namespace engine
