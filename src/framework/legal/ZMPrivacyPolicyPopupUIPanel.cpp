/*
 * Passes on the taps of one agreement step, but only while isInteractive is true. OnCreated
 * connects buttons and links, Show opens the step and Hide blocks it again.
 */
#include "framework/legal/ZMPrivacyPolicyPopupUIPanel.h"

#include "engine/run/PageChange.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace ZM::Base {

void ZMPrivacyPolicyPopupUIPanel::OnCreated() {
  agreeButton->onClick.Add(this, [this] {
    if (!isInteractive) return;
    // Set before the event, because its listeners read WasAgreed for analytics during the call.
    wasAgreed = true;
    OnAgreeButtonTapped();
  });
  cancelButton->onClick.Add(this, [this] {
    if (isInteractive) OnQuitButtonTapped();
  });
  for (engine::Text* text : Object().GetAllBelow<engine::Text>(engine::Include::Inactive)) {
    text->onLink.Add(this, [this](const std::string& link) {
      if (isInteractive) OnHrefTextTapped(link);
    });
  }
}

// An instant panel takes taps at once; otherwise AnimateIn allows them after the box has grown
// from 0 to full size.
void ZMPrivacyPolicyPopupUIPanel::Show(bool instantly) {
  Object().SetActive(true);
  isInteractive = instantly;
  if (!instantly) Start(AnimateIn());
}

engine::Routine ZMPrivacyPolicyPopupUIPanel::AnimateIn() {
  const engine::PageChange change("the coming of the agreement");
  popup->transform.SetLocalScale(glm::vec3(0));
  co_await engine::Tween::Scale(*popup, 1.f, animateInDuration).Ease(engine::Ease::OutBack);
  isInteractive = true;
}

void ZMPrivacyPolicyPopupUIPanel::Hide() {
  isInteractive = false;
  Object().SetActive(false);
}

}  // namespace ZM::Base
