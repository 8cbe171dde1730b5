#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Looks.h"
#include "engine/tween/Tween.h"

namespace ZM::LK::Core {

/// Lets a picture's colour swing between its own and another.
class SVGTween : public engine::Component {
 public:
  engine::Color EndColor;
  float Duration = 1;
  bool Yoyo = false;  // otherwise the colour only returns to its own
  engine::Ease EaseType = engine::Ease::Linear;
  bool AutoPlay = true;

  void DoStart();

  void OnCreated() override;
  void OnStarted() override;

 private:
  engine::Ref<engine::Tinted> svg;
  engine::Color StartColor;
  bool yoyoForward = true;
  engine::Tween tc;
};
ENGINE_DESCRIBE(SVGTween, (engine::Component), (EndColor, Duration, Yoyo, EaseType, AutoPlay, DoStart))

}  // namespace ZM::LK::Core
