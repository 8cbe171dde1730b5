#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "parents/about/ChinaPrivacyPolicyPanels.h"

namespace Inkleaf {

/// Lists the versions of the application and its modules, for customer service.
class AboutUsVersionInfoPopup : public engine::Component {
 public:
  engine::Ref<engine::Text> title, content;
  engine::Ref<engine::Image> paw;  // coloured when the backend's data has arrived
  engine::Color backendDataReceivedColor;

  void Show();
  void Hide() { Object().SetActive(false); }
  void SetPawToBackendDataReceivedColor() { paw->SetTint(backendDataReceivedColor); }

  void OnCreated() override;
  /// Returns a module's abbreviation: "MC" for "ZMMyCenter".
  static std::string Identifier(std::string_view moduleKey);

 private:
  static std::string Versions();
};
ENGINE_DESCRIBE(AboutUsVersionInfoPopup, (engine::Component), (title, content, paw, backendDataReceivedColor))

/// The page "About us": buttons that open its subpages, and the application's version.
class AboutUsOverlay : public engine::Component {
 public:
  engine::Ref<engine::Button> closeButton, brandIntroductionButton, writeReviewButton, privacyPolicyButton,
      newsletterButton, termOfServiceButton, howToDeleteAccountButton, versionNumberButton;
  engine::Ref<engine::Text> versionNumberText;
  engine::Ref<engine::Image> appIconRawImage;
  engine::Ref<ChinaPrivacyPolicySettingsOverlay> ChinaPrivacyPolicySettingOverlay;
  engine::Ref<AboutUsVersionInfoPopup> popup;

  engine::Event<> OnOverlayHidden;

  void Show() { Object().SetActive(true); }
  void Hide();
  void SetAppIconImage(const std::string& pathInResources);
  void SetBackendDataIndicatorStateToReceived() { popup->SetPawToBackendDataReceivedColor(); }

  /// Takes over the open cards of the previous overlay, which was made for the other screen orientation. Call it before
  /// Initialize.
  void TakeOver(AboutUsOverlay& before);
  /// Hides the page, and keeps it across scene loads.
  void Initialize();

 private:
  void SetUpPrivacyLabel();
};
ENGINE_DESCRIBE(AboutUsOverlay, (engine::Component),
                (closeButton, brandIntroductionButton, writeReviewButton, privacyPolicyButton, newsletterButton,
                 termOfServiceButton, howToDeleteAccountButton, versionNumberButton, versionNumberText, appIconRawImage,
                 ChinaPrivacyPolicySettingOverlay, popup))

}  // namespace Inkleaf
