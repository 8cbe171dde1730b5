#pragma once

#include "engine/stage/Collider.h"
#include "input/drag/ZMDrag2D.h"
#include "lesson/props/tweens/TransformInfo.h"

#include <optional>

namespace Inkleaf::Activity::StampMark {

/// A stamp that can be used again and again: parts/Stamp. No finger takes it while it moves by itself.
class StampDragItem : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> markTemplate;  // what it leaves
  engine::Ref<engine::SceneObject> markPoint;     // and where; left out: where it stands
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
