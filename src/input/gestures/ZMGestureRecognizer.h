#pragma once

#include "input/gestures/ZMGesture.h"

#include <vector>

namespace Inkleaf {

/// Feeds all gestures that were added with the touches of ZMInput.
class ZMGestureRecognizer : public engine::Owner {
 public:
  static constexpr float inchesToCentimeters = 2.54f;

  ZMGestureRecognizer();

  static void AddGesture(ZMGesture& gesture);
  static void RemoveGesture(ZMGesture& gesture);
  static void RemoveAllGestures();

  static float ScreenPixelsToCM(float pixels);

 private:
  void Feed(ZMTouch& touch, void (ZMGesture::*call)(ZMTouch&));

  std::vector<engine::Ref<ZMGesture>> gestures;
};

}  // namespace Inkleaf
