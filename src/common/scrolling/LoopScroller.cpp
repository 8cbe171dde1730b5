#include "common/scrolling/LoopScroller.h"

#include "common/objects/TransformExtensions.h"

#include <algorithm>
#include <cmath>

namespace ZMCommon {

using engine::Ref;
using engine::SceneObject;
using Inkleaf::TransformExtensions::ChangeLocalX;

namespace {
/// Prevents an object that is exactly on a border from jumping back and forth.
constexpr float kMargin = 0.1f;

float X(const Ref<SceneObject>& object) { return object->transform.LocalPosition().x; }
}  // namespace

int LoopScroller::CalculateObjectCount(float objectWidth, float desiredScrollerWidth) {
  return static_cast<int>(std::ceil(desiredScrollerWidth / objectWidth)) + 1;
}

void LoopScroller::SetScrollObjects(const Inkleaf::ObjectList& objects, float width) {
  scrollObjects.assign(objects.begin(), objects.end());
  objectWidth = width;
  scrollerHalfWidth = static_cast<float>(objects.size()) * width / 2;
  leftBoarder = kMargin - scrollerHalfWidth;
  rightBoarder = kMargin + scrollerHalfWidth;
  float x = -scrollerHalfWidth;
  for (SceneObject* object : objects) {
    ChangeLocalX(object->transform, x);
    x += width;
  }
}

void LoopScroller::Scroll(float baseOffset) {
  for (const auto& object : scrollObjects) ChangeLocalX(object->transform, X(object) + scrollFactor * baseOffset);
  for (std::size_t i = 0; i < scrollObjects.size(); ++i) {
    const Ref<SceneObject> object = scrollObjects[i];
    const bool onLeft = X(object) > rightBoarder;
    if (!onLeft && X(object) >= leftBoarder) continue;
    float end = onLeft ? rightBoarder : leftBoarder;
    for (const auto& other : scrollObjects) end = onLeft ? std::min(end, X(other)) : std::max(end, X(other));
    ChangeLocalX(object->transform, onLeft ? end - objectWidth : end + objectWidth);
    OnLoopScroll(onLeft, *object);
  }
}

}  // namespace ZMCommon
