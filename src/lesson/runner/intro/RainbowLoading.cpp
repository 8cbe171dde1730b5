#include "lesson/runner/intro/RainbowLoading.h"

#include "engine/tween/Sequence.h"

namespace Inkleaf {

void RainbowLoading::DoStart() {
  using engine::Tween;
  Tween::Sequence()
      .Append(Tween::TurnLocal(*rainbowTransform, centralAngle, rainbowSpeed))
      .Call(Bind(this, &RainbowLoading::DoFinish))
      .Wait(dealyRainbowAtCenter)
      .Append(Tween::TurnLocal(*rainbowTransform, rightAngle, rainbowSpeed))
      .Call(Bind(this, [this] { rainbowTransform->SetActive(false); }));
}

}  // namespace Inkleaf
