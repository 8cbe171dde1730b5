#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

namespace ZM::LK::Core {

/// For an object on a canvas that is below an object of the scene. Shows it where that scene object is, as large as it
/// would be in the scene, but in front of everything.
class OverCanvases : public engine::Component {
 public:
  void OnEnabled() override { OnLateFrame(); }
  void OnLateFrame() override;
};
ENGINE_DESCRIBE(OverCanvases, (engine::Component), ())

}  // namespace ZM::LK::Core
