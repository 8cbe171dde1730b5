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
  struct Finger {
    int number;  // the window's
    glm::vec2 start;
    double began;
  };
  void Hear(const WindowEvent& event);
  void BeginFrame();
  /// False when the finger has had its change in this frame.
  bool Take(const Waiting& event);

  /// Where only one finger counts, one that has ended or only rests on the screen gives way to the next.
  bool GivesWay(std::size_t index) const;

  /// Of a screen that was turned or resized: what is under a finger now isn't what it was put on.
  void CancelAll();

  std::vector<Waiting> waiting;
  std::vector<Finger> fingers;  // of each touch
  glm::ivec2 screen;
};

}  // namespace engine
