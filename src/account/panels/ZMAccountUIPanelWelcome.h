#pragma once

#include "account/panels/ZMAccountUIPanel.h"
#include "account/panels/ZMAccountWelcomeUIButtons.h"
#include "engine/assets/Template.h"

namespace ZM::Account {

/// The look of a product's welcome page: assets/data/ZMAccount/ZMAccountWelcomeUIConfig.json.
class ZMAccountWelcomeUIConfig : public engine::DataAsset {
 public:
  engine::Asset<engine::Template> WelcomeUITemplate;
  engine::Color btnSkipDefaultColor, btnSkipPressedColor;
};
ENGINE_DESCRIBE(ZMAccountWelcomeUIConfig, (engine::DataAsset),
                (WelcomeUITemplate, btnSkipDefaultColor, btnSkipPressedColor))

/// The first page that a parent sees. Its content is the product's, with the usual buttons or with its own.
class ZMAccountUIPanelWelcome : public ZMAccountUIPanel {
 public:
  engine::Asset<ZMAccountWelcomeUIConfig> config;

  engine::Ref<ZMAccountWelcomeUIButtons> AccountWelcomeUiButtons;  // null where the product has its own
  // The buttons that the page uses. Null if there is none, or none is needed.
  engine::Ref<ZMAccountWelcomePageCustomButton> CustomSkipButton, CustomLoginButton, CustomSignUpButton,
      CustomLoginSignUpButton, CustomHuaweiButton, CustomXiaomiButton;
  std::vector<engine::Ref<ZMAccountWelcomePageCustomButton>> CustomAccountButtons;

  engine::Event<> OnCustomButtonSetup;

  void Initialize() override;
  /// Call this before the panel opens, with the kind of account and the supported phone makers.
  void ConfigureForLoginType(int loginType, std::vector<std::string> supportedThirdPartyLoginProviders);
  /// Call this after a product has changed its buttons.
  void SetupCustomButtons();

 private:
  void CollectCustomButtons();
  void PickCustomButtons();
  template <class Role>
  void Pick(engine::Ref<ZMAccountWelcomePageCustomButton>& into);

  int _loginType = 0;
  std::vector<std::string> _supportedThirdPartyLoginProviders;
};
ENGINE_DESCRIBE(ZMAccountUIPanelWelcome, (ZMAccountUIPanel), (config))

}  // namespace ZM::Account
