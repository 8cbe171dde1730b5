#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "input/ZMRaycastHit.h"

namespace Inkleaf {

/// Beside a collider: hears of the touches on it. A camera needs a ZMRaycastCamera for that.
class ZMRaycastReceiver : public engine::Component {
 public:
  using TouchHandler = engine::Callback<const ZMRaycastHit&>;

  engine::Event<const ZMRaycastHit&> OnTouch;            // a finger came down on it
  engine::Event<const ZMRaycastHit&> OnTouching;         // one is over it in this frame, wherever it came down
  engine::Event<const ZMRaycastHit&> OnRelease;          // one was lifted over it
  engine::Event<const ZMRaycastHit&> OnTouchAndRelease;  // one that had come down on it, too

  // For those who hand on hits, or make them up.
  void OnReceiverTouch(const ZMRaycastHit& hit) { OnTouch(hit); }
  void OnReceiverTouching(const ZMRaycastHit& hit) { OnTouching(hit); }
  void OnReceiverRelease(const ZMRaycastHit& hit) { OnRelease(hit); }
  void OnReceiverTouchAndRelease(const ZMRaycastHit& hit) { OnTouchAndRelease(hit); }

  void OnCreated() override;
};
ENGINE_DESCRIBE(ZMRaycastReceiver, (engine::Component), ())

}  // namespace Inkleaf
