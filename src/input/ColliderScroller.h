#pragma once

#include "common/scrolling/Scroller.h"
#include "engine/scene/Component.h"
#include "engine/stage/Camera.h"

#include <optional>

namespace Inkleaf {

/// Lets a finger or the mouse pull its object, whose BoxCollider always covers what a camera shows. It also works while
/// the ZMInput is disabled.
class ColliderScroller : public engine::Component {
 public:
  engine::Ref<engine::Camera> camera;

  void OnStarted() override;
  void OnFrame() override;

 private:
  std::optional<ZMCommon::Scroller> scroller;
  bool isTouched = false;
};
ENGINE_DESCRIBE(ColliderScroller, (engine::Component), (camera))

}  // namespace Inkleaf
