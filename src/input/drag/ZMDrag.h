#pragma once

#include "engine/base/Event.h"
#include "input/drag/ZMDragAreaController2D.h"
#include "input/drag/ZMDragSettings.h"

#include <memory>
#include <optional>
#include <vector>

namespace Inkleaf {

class ZMDragMode;

/// Lets fingers drag its object after they have touched one of its receivers.
class ZMDrag : public engine::Component {
 public:
  using DragHandler = engine::Callback<ZMDrag&>;
  enum class DragState { Idle, Dragging };

  ZMDrag();
  ~ZMDrag() override;

  ZMDragSettings settings;

  engine::Event<ZMDrag&> OnDragStart;
  engine::Event<ZMDrag&> OnDragging;  // each frame; each fixed step where physics moves the object
  engine::Event<ZMDrag&> OnDragEnd;

  DragState State() const { return dragState; }
  /// Whether the last finger was lifted where it had started.
  bool WasOnlyTapped() const { return onlyTapped; }
  virtual ZMDragAreaController2D& DragAreaController() = 0;

  void StartDragging();
  void StopDragging();
  /// Simulates a touch on a receiver.
  void ForceStartDragging(const ZMRaycastHit& hit);
  /// Ends the drag as if all fingers were lifted.
  void ForceStopDragging();
  /// Ends the drag at the current position, and ignores all further touches.
  void RemoveAllListeners();

  /// The modes with physics need a body.
  void SetMode(ZMDragModeType type);
  virtual bool HasRigidbody() const = 0;

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  friend class ZMDragManager;

  /// Whether it waits for a finger that may have slipped off.
  bool HasSlipped() const { return slippedUntil > 0; }
  void HandleTouchUp(ZMTouch& touch);
  void ZMUpdate();
  void ZMFixedUpdate();
  const engine::Camera& RaycastCamera();
  std::optional<ZMDragTarget> FindTarget();

  DragState dragState = DragState::Idle;
  std::unique_ptr<ZMDragMode> dragMode;
  std::vector<engine::Ref<ZMTouch>> touches;
  glm::vec3 initialOffset{0};  // from the finger to the object; in world units, because the window's size may change
  float totalDistance = 0;     // how far the finger has moved before the drag starts, in pixels
  glm::vec2 downPosition{0};   // where the first finger came down, in pixels
  double downAt = 0;           // when it did
  glm::vec2 movedTo{0};        // the last place to which the finger has clearly moved
  double movedAt = 0;          // when it did
  double slippedUntil = 0;
  bool onlyTapped = false;
  std::optional<ZMDragTarget> target;
};
ENGINE_DESCRIBE(ZMDrag, (engine::Component),
                (settings, StartDragging, StopDragging, ForceStopDragging, RemoveAllListeners))

}  // namespace Inkleaf
