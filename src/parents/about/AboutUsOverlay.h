#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "parents/about/ChinaPrivacyPolicyPanels.h"

namespace Inkleaf {

/// The versions of the application and its modules, for whoever helps a parent.
class AboutUsVersionInfoPopup : public engine::Component {
 public:
  engine::Ref<engine::Text> title, content;
  engine::Ref<engine::Image> paw;  // takes its colour once the backend has answered
  engine::Color backendDataReceivedColor;

  void Show();
  void Hide() { Object().SetActive(false); }
  void SetPawToBackendDataReceivedColor() { paw->SetTint(backendDataReceivedColor); }

  void OnCreated() override;
  /// "MC" for "ZMMyCenter".
  static std::string Identifier(std::string_view moduleKey);

 private:
  static std::string Versions();
};
ENGINE_DESCRIBE(AboutUsVersionInfoPopup, (engine::Component), (title, content, paw, backendDataReceivedColor))

/// The page about us: a button for each of its pages, and the version.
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

  /// The cards that lie over another one of these pages, as they are. Before Initialize.
  void TakeOver(AboutUsOverlay& before);
  /// Hidden, and kept for the run.
  void Initialize();

 private:
  void SetUpPrivacyLabel();
};
ENGINE_DESCRIBE(AboutUsOverlay, (engine::Component),
                (closeButton, brandIntroductionButton, writeReviewButton, privacyPolicyButton, newsletterButton,
                 termOfServiceButton, howToDeleteAccountButton, versionNumberButton, versionNumberText, appIconRawImage,
                 ChinaPrivacyPolicySettingOverlay, popup))

}  // namespace Inkleaf
