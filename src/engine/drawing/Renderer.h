#pragma once

#include "engine/drawing/DrawList.h"

#include <glm/vec2.hpp>

#include <memory>
#include <optional>

namespace engine {

class Window;

/// Draws lists into a window, or into render targets: by the graphics card if there is one, else by the processor.
///
///     if (renderer.Draw(list, window.Size())) window.Present();
class Renderer {
 public:
  /// Throws std::runtime_error when the graphics card refuses the shaders.
  explicit Renderer(Window& window);
  ~Renderer();
  Renderer(const Renderer&) = delete;
  Renderer& operator=(const Renderer&) = delete;

  enum class Manner {
    Exact,
    Live,  // one frame of many: photos appear once they are decoded, very slow movements are drawn in steps
  };

  /// False when the list looks like the one before: nothing was drawn, and nothing has to be presented. One that
  /// shows nothing, as between two scenes, keeps the picture too.
  /// Without a graphics card, only the parts of the screen that have changed are drawn.
  bool Draw(const DrawList& list, glm::ivec2 screen, Manner manner = Manner::Exact);
  /// Sets the position of the screen's lower left corner in a larger window. The area around the screen is dark.
  void SetInset(std::optional<glm::ivec2> corner);
  /// Whether photos of the last list are still being decoded, so that it should be drawn again.
  bool AwaitsPhotos() const;
  /// Call this when the window has lost its picture: the next list is then drawn even if it looks like the previous
  /// one.
  void Invalidate();
  /// Call this when the graphics card has lost its data (WindowEvent::Kind::ContextLost): everything is then uploaded
  /// again.
  void Reset();

  /// Returns the pixels of the last Draw: of the screen, before it is presented, or of a target.
  Texture ReadScreen() const;
  Texture Read(const std::shared_ptr<const RenderTarget>& target) const;

  /// The amount of work for the last drawn list.
  struct Costs {
    int calls = 0;
    int triangles = 0;
    int pixels = 0;  // of the screen
  };
  Costs LastCosts() const;

 private:
  struct State;
  Window& window;
  std::unique_ptr<State> state;
};

}  // namespace engine
