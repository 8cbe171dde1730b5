#pragma once

#include "engine/base/Owner.h"
#include "engine/input/Touches.h"
#include "engine/window/WindowEvent.h"

#include <vector>

namespace engine {

/// Converts window events into touches. Allocates no memory while it works.
class TouchReader : public Owner {
 public:
  TouchReader();
  static TouchReader& Instance();

  std::vector<Touch> touches;
  glm::vec2 lastPosition{0};
  bool multiTouch = true;

 private:
  /// An event that waits for its frame.
  struct Waiting {
    WindowEvent::Kind kind;
    int finger;
    glm::vec2 position;
  };
  void Hear(const WindowEvent& event);
  void BeginFrame();
  /// Returns false if the finger has already changed in this frame.
  bool Take(const Waiting& event);

  /// Called when the screen was turned or resized, because other things are under the fingers now.
  void CancelAll();

  std::vector<Waiting> waiting;
  std::vector<int> fingers;  // the window's number of each touch
  glm::ivec2 screen;
};

}  // namespace engine
