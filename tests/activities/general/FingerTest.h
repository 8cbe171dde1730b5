#pragma once

#include "activities/general/ActivityTest.h"
#include "engine/stage/Camera.h"
#include "input/ZMInput.h"

namespace ZM::LK::Lesson {

/// One finger, in the world's units.
class FingerTest : public ActivityTest {
 protected:
  FingerTest() { world.Step(); }

  void Press(glm::vec2 at) { Touch(engine::TouchPhase::Began, at), world.Step(); }
  void Move(glm::vec2 to, double seconds = 0.6) { Touch(engine::TouchPhase::Moved, to), world.Run(seconds); }
  void Lift() { Touch(engine::TouchPhase::Ended, last); }
  void Drag(const engine::SceneObject& thing, glm::vec2 to) { Press(At(thing)), Move(to), Lift(); }

  template <class T>
  T& Begun(std::string_view json) {
    T& activity = Build(json).Need<T>();
    Begin(activity);
    return activity;
  }

 private:
  void Touch(engine::TouchPhase phase, glm::vec2 at) {
    finger.Init(1, phase, stage->MainCamera()->ToScreen({last = at, 0}), {0, 0}, 0, false, true);
    Inkleaf::ZMInput::Instance().HandleFakeTouch(finger);
  }

  Inkleaf::ZMTouch finger;
  glm::vec2 last{0};
};

}  // namespace ZM::LK::Lesson
