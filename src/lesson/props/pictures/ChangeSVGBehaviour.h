#pragma once

#include "engine/stage/Picture.h"
#include "lesson/chains/FinishListener.h"

namespace Inkleaf {

/// A step that gives a picture another drawing, and finishes after a while.
class ChangeSVGBehaviour : public ZM::LK::Core::InteractBehaviourTrigger {
 public:
  engine::Ref<engine::Picture> target;  // default: the one on its object
  engine::Asset<engine::VectorPicture> svgAsset;
  float duration = 0;

  void DoMyInteractLogic() override {
    if (!target) target = &Object().Need<engine::Picture>();
    target->SetPicture(svgAsset);
    FinishAfter(duration);
  }
};
ENGINE_DESCRIBE(ChangeSVGBehaviour, (ZM::LK::Core::InteractBehaviourTrigger), (target, svgAsset, duration))

/// Marks a drawing for its author.
class SVGDebugMesh : public engine::Component {};
ENGINE_DESCRIBE(SVGDebugMesh, (engine::Component), ())

}  // namespace Inkleaf
