#pragma once

#include "engine/stage/Camera.h"

namespace Inkleaf {

enum class ScreenAlignMode { RelativeToScreenSizeBased, DistanceToEdgeBased };
ENGINE_DESCRIBE_ENUM(ScreenAlignMode, RelativeToScreenSizeBased, DistanceToEdgeBased)

/// Helps authors to place something across the width of a screen. It does nothing while the application runs.
class ScreenAlign : public engine::Component {
 public:
  engine::Ref<engine::Camera> cameraToAlignTo;
  ScreenAlignMode mode = ScreenAlignMode::DistanceToEdgeBased;
  float distanceFromLeftEdge = 0.5f;                   // as a part of the screen's width
  float oldScreenWidth = 1024, oldScreenHeight = 768;  // for which it was placed before, for the other mode

  void Align();

  void OnStarted() override { SetEnabled(false); }
};
ENGINE_DESCRIBE(ScreenAlign, (engine::Component),
                (cameraToAlignTo, mode, distanceFromLeftEdge, oldScreenWidth, oldScreenHeight, Align))

}  // namespace Inkleaf
