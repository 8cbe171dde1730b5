#pragma once

#include "common/objects/AnyObject.h"
#include "engine/base/Event.h"
#include "engine/fields/Describe.h"

#include <vector>

namespace ZMCommon {

/// Keeps a row of equally wide objects going round while it is moved sideways.
class LoopScroller : public engine::Component {
 public:
  float scrollFactor = 1;

  /// Called when an object has moved to the other end: true if it now comes in on the left.
  engine::Event<bool, engine::SceneObject&> OnLoopScroll;

  void SetScrollObjects(const Inkleaf::ObjectList& objects, float width);
  void Scroll(float baseOffset);
  float ScrollerHalfWidth() const { return scrollerHalfWidth; }

  /// How many objects cover a width at any position of the row.
  static int CalculateObjectCount(float objectWidth, float desiredScrollerWidth);

 private:
  std::vector<engine::Ref<engine::SceneObject>> scrollObjects;
  float objectWidth = 0, scrollerHalfWidth = 0, leftBoarder = 0, rightBoarder = 0;
};
ENGINE_DESCRIBE(LoopScroller, (engine::Component), (scrollFactor, Scroll))

}  // namespace ZMCommon
