#pragma once

#include "common/objects/CommonLayout.h"
#include "engine/scene/Component.h"
#include "lesson/props/tweens/TransformInfo.h"

#include <optional>

namespace Inkleaf {
class ZMDrag2D;
}
namespace ZM::LK::Core {
class LessonAnimal;
}

namespace ZM::LK::Lesson {

/// Returns the character on an object or below it, which has its own hints; null if there is none.
Core::LessonAnimal* AnimalOn(const engine::SceneObject& visual);
/// Returns the place on `target`, with its size. The scale is calculated for the item's current parent.
Inkleaf::TransformInfo PlaceOn(engine::SceneObject& target, const engine::SceneObject& item);
/// Returns how long an item takes to move to a position in the world.
double GlideSeconds(const engine::SceneObject& item, glm::vec3 to);
/// Moves a dropped item down a little, so that it seems to settle.
engine::Tween Sink(engine::SceneObject& item);

/// Something that can be dragged in an exercise, on the same object as a ZMDrag2D. It pulsates while it waits, grows
/// under the finger, and returns to its place.
class DraggableItem : public engine::Component, public Inkleaf::KeepsOrigin {
 public:
  bool scaleUp = true;              // it grows a little under the finger
  int sortingGroupOrderOffset = 0;  // added to its order while it is dragged
  bool showVisualHint = true;       // it pulsates and hops as a hint
  double extraHomeSeconds = 0;      // added to the time of its return, which looks like a jump over short distances

  void ResetOriginPos() override { originalLocalPosition.emplace(Object(), Inkleaf::Space::Self); }
  /// Sets whether it can be dragged, and ends a running drag.
  void ToggleDrag(bool on);
  /// Ends a running drag, and lets the item return.
  void ForceStopDragging();
  bool WasOnlyTapped() const;
  virtual void MoveBack(engine::Callback<> arrived = {});
  void ResetSortingOrder() { SetOrder(originalSortingOrder); }
  void KillTween();

  /// Starts or stops its pulsating. A character shows its own hint instead.
  void ToggleHint(bool on);
  /// Shows or hides ripples that invite a touch.
  void ToggleUIHint(bool on);
  /// Hops, if it is at its place.
  void ShowInteractHint(double delay);

  void OnDestroyed() override { ToggleUIHint(false); }

 protected:
  /// Finds its ZMDrag2D, and subscribes to the events.
  void SetupDrag();
  virtual void Drag_OnDragStart();
  virtual void Drag_OnDragEnd();

  engine::Ref<Inkleaf::ZMDrag2D> drag;

 private:
  void SetOrder(int order);
  void ScaleBy(float factor);

  std::optional<Inkleaf::TransformInfo> originalLocalPosition;
  int originalSortingOrder = 0;
  bool inHint = false;
  bool atHome = true;
  int uiHintID = -1;
};
ENGINE_DESCRIBE(DraggableItem, (engine::Component),
                (scaleUp, sortingGroupOrderOffset, showVisualHint, extraHomeSeconds))

}  // namespace ZM::LK::Lesson
