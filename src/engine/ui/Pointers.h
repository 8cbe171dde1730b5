#pragma once

#include "engine/base/Owner.h"
#include "engine/ui/Pointer.h"
#include "engine/window/WindowEvent.h"

#include <vector>

namespace engine {

struct Touch;

/// Carries touches to the interface: each goes to what lies in front under it, and from there upwards to the
/// first object with a component that takes it.
class Pointers : public Owner {
 public:
  Pointers();
  static Pointers& Instance();

  /// Whether something of the interface is under a touch: then it is none for the world behind. Known before
  /// the frame's first component hears of the touch.
  static bool IsOverInterface(int touch);
  /// The interface objects under a pixel, the front one first. The list is reused for the next call.
  static void AllAt(glm::vec2 pixel, std::vector<SceneObject*>& found);
  static SceneObject* At(glm::vec2 pixel);
  /// Whether what takes presses there has only just come into the place of what was clicked, like the back key of
  /// the page before. The second half of a double tap isn't meant for it, and presses nothing.
  static bool HasJustTakenOver(glm::vec2 pixel);

 private:
  struct Finger {
    Pointer pointer;
    Ref<SceneObject> presses, drags;  // who takes it
    std::vector<Ref<SceneObject>> entered;
    bool down = false, dragging = false;
  };

  void Step();
  void Hear(const WindowEvent& event);
  Finger& FingerOf(int id);
  void Begin(Finger& finger, const Touch& touch);
  void Move(Finger& finger);
  void End(Finger& finger, bool canceled);
  void Hover(Finger& finger, SceneObject* over);

  std::vector<Finger> fingers;
  struct {
    Ref<SceneObject> taker;
    glm::vec2 pixel{0};
    double echoesUntil = 0;
  } lastClick;
};

}  // namespace engine
