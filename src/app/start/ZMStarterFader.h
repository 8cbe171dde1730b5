#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Ease.h"

namespace Inkleaf {

/// Fades its object and all children in and out.
class ZMStarterFader : public engine::Component {
 public:
  engine::Ease ease = engine::Ease::Linear;

  void Show() { Object().SetActive(true); }
  void Hide() { Object().SetActive(false); }
  engine::Routine FadeIn(float time) { return Fade(true, time); }
  engine::Routine FadeOut(float time) { return Fade(false, time); }

 private:
  engine::Routine Fade(bool isFadeIn, float time);
};
ENGINE_DESCRIBE(ZMStarterFader, (engine::Component), (ease))

}  // namespace Inkleaf
