#pragma once

#include "engine/animation/Curve.h"
#include "engine/stage/Graphic.h"

namespace ZM::LK::Core {

/// The white flash of a photo.
class LessonShutterEffect : public engine::Component {
 public:
  engine::Ref<engine::Graphic> flashRender;  // left out: the first on its object or below
  engine::Curve curve;                       // its alpha

  void Play();

 private:
  engine::Routine Flash();
};
ENGINE_DESCRIBE(LessonShutterEffect, (engine::Component), (flashRender, curve, Play))

}  // namespace ZM::LK::Core
