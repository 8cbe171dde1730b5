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

/// The character on an object or below it, which has its own hints; null if there is none.
Core::LessonAnimal* AnimalOn(const engine::SceneObject& visual);
/// What `item` has to move to, under the parent that it has, to lie on `target` in that one's size.
Inkleaf::TransformInfo PlaceOn(engine::SceneObject& target, const engine::SceneObject& item);
/// How long a thing takes to glide to a place in the world.
double GlideSeconds(const engine::SceneObject& item, glm::vec3 to);
/// A thing that is let go settles a little lower.
engine::Tween Sink(engine::SceneObject& item);

/// Something that can be dragged in an exercise, on the same object as a ZMDrag2D. It pulsates while it waits, grows
/// under the finger, and returns to its place.
class DraggableItem : public engine::Component, public Inkleaf::KeepsOrigin {
 public:
  bool scaleUp = true;              // it grows a little under the finger
  int sortingGroupOrderOffset = 0;  // added to its order while it is dragged
  bool showVisualHint = true;       // it breathes and hops
  double extraHomeSeconds = 0;      // added to its flight home, of which a short one is else a jump

  void ResetOriginPos() override { originalLocalPosition.emplace(Object(), Inkleaf::Space::Self); }
  /// Whether a finger can take it. One that holds it lets go.
  void ToggleDrag(bool on);
  /// A finger that holds it lets go, and it flies home.
  void ForceStopDragging();
  bool WasOnlyTapped() const;
  virtual void MoveBack(engine::Callback<> arrived = {});
  void ResetSortingOrder() { SetOrder(originalSortingOrder); }
  void KillTween();

  /// It breathes.
  void ToggleHint(bool on);
  /// Ripples invite a touch.
  void ToggleUIHint(bool on);
  /// Hops, if it is at its place.
  void ShowInteractHint(double delay);

  void OnDestroyed() override { ToggleUIHint(false); }

 protected:
  /// Finds its drag and listens to it.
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
