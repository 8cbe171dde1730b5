/*
 * Declares a component with two methods for an animator: testInit selects the animation, and
 * testNextFrame advances it.
 */
#pragma once

#include "lesson/props/frames/SVGAnimatorBase.h"

#include <string>

namespace ZM::LK::Core {

/// Steps through a flip-book by hand.
class SVGAnimatorTester : public engine::Component {
 public:
  engine::Ref<SVGAnimator> svgAnimator;
  // Read only by testInit, so a new name has no effect before that.
  std::string AnimationName;

  void testInit();
  void testNextFrame();
};
ENGINE_DESCRIBE(SVGAnimatorTester, (engine::Component), (svgAnimator, AnimationName, testInit, testNextFrame))

}  // namespace ZM::LK::Core
