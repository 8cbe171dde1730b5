#include "parents/centre/PoppingEntry.h"

#include "engine/ui/Button.h"
#include "tween/ZMTweenTransform.h"

namespace Inkleaf {

using namespace ZM::Base;

void PoppingEntry::Show(bool instantly) {
  Object().SetActive(true);
  ScaleTo(true, instantly);
}
void PoppingEntry::Hide(bool instantly) {
  if (Object().IsActive()) ScaleTo(false, instantly);
}

void PoppingEntry::ScaleTo(bool shown, bool instantly) {
  constexpr float kDuration = 1;
  ZMTweenTransform::StopAll(Object());
  ToggleInteractable(false);
  const glm::vec3 scale(shown ? 1 : 0);
  const engine::Callback<> finish =
      Bind(this, [this, shown] { shown ? ToggleInteractable(true) : Object().SetActive(false); });
  if (!instantly) {
    const auto ease = shown ? ZMTweenEaseType::StrongOut : ZMTweenEaseType::StrongIn;
    return ZMTweenTransform::ZMScale(Object(), scale, kDuration, ease, finish);
  }
  Object().transform.SetLocalScale(scale);
  finish();
}

void PoppingEntry::ToggleInteractable(bool on) {
  for (auto* button : Object().GetAllBelow<engine::Button>(engine::Include::Inactive)) {
    button->interactable = on;
    button->colors.disabled = button->colors.normal;  // disabled only for a moment, so it shouldn't look disabled
  }
}

}  // namespace Inkleaf
