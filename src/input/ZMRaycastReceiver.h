#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "input/ZMRaycastHit.h"

namespace Inkleaf {

/// On the same object as a collider: reports the touches on it. The camera needs a ZMRaycastCamera.
class ZMRaycastReceiver : public engine::Component {
 public:
  using TouchHandler = engine::Callback<const ZMRaycastHit&>;

  engine::Event<const ZMRaycastHit&> OnTouch;            // a finger came down on it
  engine::Event<const ZMRaycastHit&> OnTouching;         // one is over it in this frame, wherever it came down
  engine::Event<const ZMRaycastHit&> OnRelease;          // one was lifted over it
  engine::Event<const ZMRaycastHit&> OnTouchAndRelease;  // released on the object on which it started

  // For code that passes on touches or creates them.
  void OnReceiverTouch(const ZMRaycastHit& hit) { OnTouch(hit); }
  void OnReceiverTouching(const ZMRaycastHit& hit) { OnTouching(hit); }
  void OnReceiverRelease(const ZMRaycastHit& hit) { OnRelease(hit); }
  void OnReceiverTouchAndRelease(const ZMRaycastHit& hit) { OnTouchAndRelease(hit); }

  void OnCreated() override;
};
ENGINE_DESCRIBE(ZMRaycastReceiver, (engine::Component), ())

}  // namespace Inkleaf
