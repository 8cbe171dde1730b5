#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

namespace ZM::LK::Core {

/// For an object on a canvas that stands below an object of the world: it is seen where that one is, as large as in the
/// world, but over everything.
class OverCanvases : public engine::Component {
 public:
  void OnLateFrame() override;
};
ENGINE_DESCRIBE(OverCanvases, (engine::Component), ())

}  // namespace ZM::LK::Core
