/*
 * Connects the three steps to the popup's own events and controls which one is visible. LoadUI
 * must run first, as it subscribes to the steps and shows the first one.
 */
#include "framework/legal/ZMPrivacyPolicyPopupUI.h"

#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "engine/stage/Groups.h"
#include "engine/tween/Tween.h"

namespace ZM::Base {

void ZMPrivacyPolicyPopupUI::LoadUI(const engine::Asset<engine::Template>& background) {
  for (const Step& step : Steps()) {
    step->OnAgreeButtonTapped.Add(this, [this] { OnAgreePrivacyPolicy(); });
    // The step is captured so that HandleCancel can tell which one was declined.
    step->OnQuitButtonTapped.Add(this, [this, step] { HandleCancel(step); });
    step->OnHrefTextTapped.Add(this, [this](const std::string& link) { OnHrefTextTapped(link); });
  }
  if (background) background->Make(&*customBackground);
  engine::World::Get().scenes.Keep(Object());
  backgroundContainer->Need<engine::Fade>().alpha = 0;
  engine::Tween::Fade(*backgroundContainer, 1, 0.5);
  firstStepPanel->Show(false);
}

void ZMPrivacyPolicyPopupUI::StartFlowFromUpdatePrivacyPopup() {
  firstStepPanel->Hide();
  secondStepPanel->Hide();
  updatePrivacyStepPanel->Show(true);
}

// Declining the first or the update step hides it and, after 0.3 seconds by default, brings up the
// second; declining the second is final.
void ZMPrivacyPolicyPopupUI::HandleCancel(const Step& step) {
  if (step == secondStepPanel) return OnDisagreePrivacyPolicy();
  step->Hide();
  CallAfter(delayToShowPopupTime, Bind(this, [this] { secondStepPanel->Show(true); }));
}

}  // namespace ZM::Base
