#pragma once

#include "engine/fields/WiredEvent.h"
#include "engine/tween/Ease.h"
#include "engine/tween/Tween.h"
#include "lesson/touch/TapChecker.h"

namespace Inkleaf {

enum class eTapTween { Scale, Shake, None };
ENGINE_DESCRIBE_ENUM(eTapTween, Scale, Shake, None)

/// How long a motion lasts, and how it eases.
struct TweenAttributes {
  float TweenDuration = 0;
  engine::Ease TweenEase = engine::Ease::OutQuad;
};
ENGINE_DESCRIBE(TweenAttributes, (), (TweenDuration, TweenEase))

/// A picture in the scene that works as a button. Needs a TapChecker on the same object.
class SvgButton : public engine::Component {
 public:
  eTapTween tapTween = eTapTween::Scale;
  engine::WiredEvent<> eventTrigger;

  /// Makes the current size the one to which the button returns.
  void UpdateOrgScale();
  void TryKillTweens();

  void OnCreated() override;

 private:
  void OnTap();

  engine::Tween tween;
  glm::vec3 orgScale{1};
};
ENGINE_DESCRIBE(SvgButton, (engine::Component), (tapTween, eventTrigger, UpdateOrgScale))

}  // namespace Inkleaf
