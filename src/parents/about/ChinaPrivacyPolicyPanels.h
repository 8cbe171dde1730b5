#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "ui-services/text/UIClickableText.h"

namespace Inkleaf {

/// A card about withdrawing consent. Its text has a link to the privacy policy, which opens in the user's browser.
class ChinaPrivacyPolicyPanel : public engine::Component {
 public:
  engine::Ref<ZM::Base::UIClickableText> privacyClickableText;
  engine::Ref<engine::Button> btnClose;

  void Show() { Object().SetActive(true); }
  void Hide() { Object().SetActive(false); }

  void OnCreated() override;
};
ENGINE_DESCRIBE(ChinaPrivacyPolicyPanel, (engine::Component), (privacyClickableText, btnClose))

/// The first card. Its button opens the second one, which explains how to withdraw consent.
class ChinaPrivacyPolicyOptOutPanel : public ChinaPrivacyPolicyPanel {
 public:
  engine::Ref<engine::Button> btnOptOut;
};
ENGINE_DESCRIBE(ChinaPrivacyPolicyOptOutPanel, (ChinaPrivacyPolicyPanel), (btnOptOut))

/// The page with the privacy settings, shown in China.
class ChinaPrivacyPolicySettingsOverlay : public engine::Component {
 public:
  engine::Ref<ChinaPrivacyPolicyPanel> privacyPolicyCancelPanel;
  engine::Ref<ChinaPrivacyPolicyOptOutPanel> privacyPolicyOptOutPanel;
  engine::Ref<engine::Toggle> personalisedNotificationToggle;
  engine::Ref<engine::Button> btnClose, btnPrivcyPolicyPanel, btnPrivacyPolicyOptOutPanel;

  void Show();
  void Hide() { Object().SetActive(false); }

  void OnCreated() override;
};
ENGINE_DESCRIBE(ChinaPrivacyPolicySettingsOverlay, (engine::Component),
                (privacyPolicyCancelPanel, privacyPolicyOptOutPanel, personalisedNotificationToggle, btnClose,
                 btnPrivcyPolicyPanel, btnPrivacyPolicyOptOutPanel))

}  // namespace Inkleaf
