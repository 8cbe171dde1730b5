#pragma once

#include "engine/stage/Collider.h"
#include "input/drag/ZMDrag2D.h"
#include "lesson/props/tweens/TransformInfo.h"

#include <optional>

namespace Inkleaf::Activity::StampMark {

/// A stamp that can be used repeatedly: parts/Stamp. It can't be dragged while it is moving.
class StampDragItem : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> markTemplate;  // the mark that it leaves
  engine::Ref<engine::SceneObject> markPoint;     // the position of the mark; default: its own
  engine::Ref<ZMDrag2D> drag;                     // default: the one on its object

  /// Stores its current position, to which it returns.
  void Setup(engine::Callback<StampDragItem&> onDragEnd);
  void RefreshDragEnable();
  void MoveBack();
  void PlayWrongAndMoveBack();
  /// Stamps at a position, and returns. The mark is attached to the area.
  void PlayStampMark(engine::SceneObject& area, glm::vec3 place, engine::Callback<> callback);
  /// Ends a running drag, and lets the stamp return without judging the drop.
  void ForceStopDragging();
  bool IsMoving() const { return isMoving; }

 private:
  void Drag_OnDragStart(ZMDrag&);
  void Drag_OnDragEnd(ZMDrag&) { onDragEndCallback(*this); }
  void SetMoving(bool moving);
  void GoHome(engine::Callback<> callback);
  engine::Routine CorPlayStampMark(engine::Ref<engine::SceneObject> area, glm::vec3 place,
                                   engine::Callback<> onAllDone);

  engine::Callback<StampDragItem&> onDragEndCallback;
  std::optional<TransformInfo> originTransformInfo;
  engine::Tween shake;
  bool isMoving = false;
};
ENGINE_DESCRIBE(StampDragItem, (engine::Component), (markTemplate, markPoint, drag))

}  // namespace Inkleaf::Activity::StampMark
