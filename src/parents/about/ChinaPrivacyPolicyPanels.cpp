#include "parents/about/ChinaPrivacyPolicyPanels.h"

#include "engine/native/Desktop.h"
#include "framework/legal/ZMPrivacyPolicy.h"
#include "parents/about/LearningReminders.h"

namespace Inkleaf {
namespace {
void OpenPolicy() { engine::Desktop::OpenAddress(ZM::Base::ZMPrivacyPolicy::GetURL()); }
}  // namespace

void ChinaPrivacyPolicyPanel::OnCreated() {
  btnClose->onClick.Add(this, &ChinaPrivacyPolicyPanel::Hide);
  privacyClickableText->OnLinkClicked().Add(this, [](const std::string& link) {
    if (link == "privacy" || link == ZM::Base::ZMPrivacyPolicyDataHelper::PrivacyHrefText) OpenPolicy();
  });
}

void ChinaPrivacyPolicySettingsOverlay::OnCreated() {
  btnClose->onClick.Add(this, &ChinaPrivacyPolicySettingsOverlay::Hide);
  personalisedNotificationToggle->SetOnQuietly(LearningReminders::AreOn());
  personalisedNotificationToggle->onChanged.Add(this, LearningReminders::Switch);
  btnPrivcyPolicyPanel->onClick.Add(OpenPolicy);
  btnPrivacyPolicyOptOutPanel->onClick.Add(privacyPolicyOptOutPanel.Get(), &ChinaPrivacyPolicyPanel::Show);
  privacyPolicyOptOutPanel->btnOptOut->onClick.Add(this, [this] {
    privacyPolicyCancelPanel->Show();
    privacyPolicyOptOutPanel->Hide();
  });
}

void ChinaPrivacyPolicySettingsOverlay::Show() {
  privacyPolicyCancelPanel->Hide();
  privacyPolicyOptOutPanel->Hide();
  Object().SetActive(true);
}

}  // namespace Inkleaf
