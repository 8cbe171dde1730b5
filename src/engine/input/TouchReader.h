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
  Event<glm::vec2, bool&> onTargetAsked;

 private:
  /// An event that waits for its frame.
  struct Waiting {
    WindowEvent::Kind kind;
    int finger;
    glm::vec2 position;
  };
  struct Finger {
    int number;  // the window's
    glm::vec2 start, stillAt;
    double stillSince;
  };
  void Hear(const WindowEvent& event);
  void BeginFrame();
  /// Returns false if the finger has already changed in this frame.
  bool Take(const Waiting& event);

  /// Where only one finger counts, one that has ended or isn't meant gives way to the next.
  bool GivesWay(std::size_t index, glm::vec2 next) const;
  bool HasTarget(glm::vec2 pixel) const;

  /// For a screen that was turned or resized, because the fingers are now over other things.
  void CancelAll();

  std::vector<Waiting> waiting;
  std::vector<Finger> fingers;  // of each touch
  glm::ivec2 screen;
};

}  // namespace engine
