/*
 * Runs the lock that is passed by dragging a slider to its end. OnPointerUp judges each release:
 * far enough closes the panel as passed, anything less starts SpringBack, which shakes the card
 * and moves the slider back to zero. A new press interrupts that, and ForceClose reports how many
 * releases had passed the middle.
 */
#include "ui-services/lock/ZMParentsLockChinaEasy.h"

#include "engine/scene/Time.h"
#include "engine/ui/PointerEvents.h"
#include "tween/ZMTweenTransform.h"

#include <cmath>

namespace Inkleaf {
namespace {

constexpr float kShakeDuration = 0.5f, kMagnitude = 70;
constexpr float kWrongBackSpeed = 6;  // slider lengths a second

}  // namespace

using ZM::Base::ZMTweenTransform;

void ZMParentsLockChinaEasy::HandleOnShow() {
  ZMParentsLockBase::HandleOnShow();
  AnalyticsHelper.TriggerAnalyticsAccessEvent(ShowData.AccessPoint);
  // Listens for touches separately, because the slider ignores them while the panel shakes. A touch ends the shaking.
  auto& fingers = slider->Object().GetOrAdd<engine::PointerEvents>();
  fingers.onPressed.Add(this, &ZMParentsLockChinaEasy::OnPointDown);
  fingers.onReleased.Add(this, &ZMParentsLockChinaEasy::OnPointerUp);
}

void ZMParentsLockChinaEasy::OnPointDown() {
  if (isPassed) return;
  StopRoutines();
  ZMTweenTransform::StopAll(*scaleAnimationTarget);
  // The opening or the shake may have been cut off halfway, so the card is put in its final place
  // and size by hand.
  scaleAnimationTarget->transform.SetLocalPosition(glm::vec3(0));
  scaleAnimationTarget->transform.SetLocalScale(glm::vec3(1));
}

void ZMParentsLockChinaEasy::OnPointerUp() {
  if (isPassed) return;
  const float value = std::nearbyint(slider->Value());
  // Both sides are rounded: if the slider ends at 100, the limit is 96, and a release at 95.6
  // passes.
  if (value >= std::nearbyint(slider->to * FaultTolerance)) {
    isPassed = true;
    slider->interactable = false;
    return Close(true);
  }
  // On a slider up to 100, a release at 60 counts as a wrong try, but one at 50 does not.
  if (slider->to * 0.5f < value) ++wrongTimes;
  Start(SpringBack());
}

engine::Routine ZMParentsLockChinaEasy::SpringBack() {
  IsInteractable = slider->interactable = false;
  ZMTweenTransform::ZMShake(*scaleAnimationTarget, engine::Axis::X, kShakeDuration, kMagnitude);
  co_await engine::Seconds(kShakeDuration);
  while (slider->Value() > 0) {
    // Scaled by the frame time, so a full length takes about a sixth of a second at any frame
    // rate.
    slider->SetValue(slider->Value() - slider->to * kWrongBackSpeed * engine::Time::Delta());
    co_await engine::NextFrame();
  }
  IsInteractable = slider->interactable = true;
}

void ZMParentsLockChinaEasy::ForceClose() {
  if (!HasAnswered()) AnalyticsHelper.TriggerAnalyticsFailedEvent(wrongTimes);
  ZMParentsLockBase::ForceClose();
}

}  // namespace Inkleaf
