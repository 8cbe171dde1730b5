#pragma once

#include "input/drag/ZMDrag2D.h"
#include "input/gestures/ZMHold.h"
#include "input/gestures/ZMPinch.h"
#include "input/gestures/ZMSwipe.h"

#include <array>
#include <string>
#include <vector>

namespace Inkleaf {

/// Eight things to touch, each in its own way: ./run --scene Touch. The references are set to the objects of the same
/// name.
class TouchPlayground : public engine::Component {
 public:
  TouchPlayground();

  engine::Ref<ZMDrag2D> ladybird, ball, sunflower, pinwheel, owl;
  std::vector<engine::Ref<engine::SceneObject>> pupils;  // the owl's pupils
  engine::Ref<engine::SceneObject> bloom, pond, fish, pot, shoot;

  void OnStarted() override;
  void OnFrame() override;
  void OnDestroyed() override;

 private:
  void PickUp(ZMDrag& toy);
  void PutDown(ZMDrag& toy);
  void BringHome(ZMDrag& toy);
  void Click(ZMDrag& dial);
  void FallIntoPlace(ZMDrag& dial);
  void Look();
  void FollowTwoFingers();
  void Grow(const ZMPinchResult& result);
  void ShrinkBack();
  void SwimAway(const ZMSwipeResult& result);
  void Sprout(float seconds);
  void Wither(float seconds);

  ZMPinch pinch;
  ZMSwipe swipe;
  ZMHold hold;
  std::array<ZMTouch, 2> fingers;  // for the pinch
  glm::vec3 home{0};               // the ladybird's place
  float notch = 0;                 // the angle at which the sunflower has clicked last
};
ENGINE_DESCRIBE(TouchPlayground, (engine::Component),
                (ladybird, ball, sunflower, pinwheel, owl, pupils, bloom, pond, fish, pot, shoot))

}  // namespace Inkleaf
