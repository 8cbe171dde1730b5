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
  engine::Ref<ZMDrag2D> drag;                     // left out: that of its object

  /// Where it is now is its home.
  void Setup(engine::Callback<StampDragItem&> onDragEnd);
  void RefreshDragEnable();
  void MoveBack();
  void PlayWrongAndMoveBack();
  /// Up, down at that place, a mark under the area, and home.
  void PlayStampMark(engine::SceneObject& area, glm::vec3 place, engine::Callback<> callback);
  /// A finger that holds it lets go, and it flies home without being judged.
  void ForceStopDragging();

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
