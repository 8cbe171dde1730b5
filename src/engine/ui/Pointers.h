#pragma once

#include "engine/base/Owner.h"
#include "engine/ui/Pointer.h"
#include "engine/window/WindowEvent.h"

#include <vector>

namespace engine {

struct Touch;

/// Passes touches to the interface. Each goes to the front object under it, or to its nearest parent with a component
/// that handles it.
class Pointers : public Owner {
 public:
  /// The longest time between the two taps of a child's double tap, in seconds.
  static constexpr double kDoubleTap = 0.5;

  Pointers();
  static Pointers& Instance();

  /// Whether a touch is on the interface, so that the world behind must ignore it. Already known when the frame's first
  /// component is notified of the touch.
  static bool IsOverInterface(int touch);
  /// The interface objects under a pixel, the front one first. The list is reused for the next call.
  static void AllAt(glm::vec2 pixel, std::vector<SceneObject*>& found);
  static SceneObject* At(glm::vec2 pixel);
  /// Whether the object that handles presses there has just replaced the one that was clicked, as when a new page shows
  /// its back button in the same place. The second tap of a double tap must not press it.
  static bool HasJustTakenOver(glm::vec2 pixel);

 private:
  struct Finger {
    Pointer pointer;
    Ref<SceneObject> presses, drags;  // the objects that handle the press and the drag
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
    double opensUntil = 0, echoesUntil = 0;
  } lastClick;
};

}  // namespace engine
