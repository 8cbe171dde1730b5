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
    Live,  // one frame of many: photos are shown once they are decoded, and what creeps is moved in steps
  };

  /// False when the list looks like the one before: nothing was drawn, and nothing has to be presented. One that
  /// shows nothing, as between two scenes, keeps the picture too.
  /// Without a graphics card, only the parts of the screen that have changed are drawn.
  bool Draw(const DrawList& list, glm::ivec2 screen, Manner manner = Manner::Exact);
  /// Where the screen's lower left corner lies in a window that is larger than it. What is around it is dark.
  void SetInset(std::optional<glm::ivec2> corner);
  /// Whether the last list will look better when it is drawn again.
  bool AwaitsPhotos() const;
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
    int pixels = 0;  // of the screen
  };
  Costs LastCosts() const;

 private:
  struct State;
  Window& window;
  std::unique_ptr<State> state;
};

}  // namespace engine
