#pragma once

#include "account/widgets/ZMAccountButton.h"

#include <string>
#include <vector>

namespace ZM::Account {

/// The welcome page's buttons for one kind of account. They are hidden if the application uses another kind.
class ZMAccountUIPanelWelcomeButtonGroup : public engine::Component {
 public:
  engine::Event<std::string> OnBtnThirdPartyClicked;  // "Huawei" or "Xiaomi"

  virtual void Initialize() { Object().SetActive(false); }
  virtual void Enable(const std::vector<std::string>& /*supportedProviderIds*/) { Object().SetActive(true); }
};
ENGINE_DESCRIBE(ZMAccountUIPanelWelcomeButtonGroup, (engine::Component), ())

class ZMAccountUIPanelWelcomeEmailButtonGroup : public ZMAccountUIPanelWelcomeButtonGroup {
 public:
  engine::Ref<engine::Button> btnSignUp, btnLogin;

  engine::Event<>& OnBtnSignUpClicked() { return btnSignUp->onClick; }
  engine::Event<>& OnBtnLoginClicked() { return btnLogin->onClick; }
};
ENGINE_DESCRIBE(ZMAccountUIPanelWelcomeEmailButtonGroup, (ZMAccountUIPanelWelcomeButtonGroup), (btnSignUp, btnLogin))

class ZMAccountUIPanelWelcomeMobileButtonGroup : public ZMAccountUIPanelWelcomeButtonGroup {
 public:
  engine::Ref<engine::Button> loginSignUpButton, huaweiAccountButton, xiaomiAccountButton;

  engine::Event<>& OnBtnLoginSignUpClicked() { return loginSignUpButton->onClick; }

  void Initialize() override;
  void Enable(const std::vector<std::string>& supportedProviderIds) override;
};
ENGINE_DESCRIBE(ZMAccountUIPanelWelcomeMobileButtonGroup, (ZMAccountUIPanelWelcomeButtonGroup),
                (loginSignUpButton, huaweiAccountButton, xiaomiAccountButton))

/// On a welcome page of the usual kind.
class ZMAccountWelcomeUIButtons : public engine::Component {
 public:
  engine::Ref<engine::Button> btnSkip;  // hidden where nobody may go on without an account
  engine::Ref<ZMAccountUIPanelWelcomeEmailButtonGroup> emailButtonGroup;
  engine::Ref<ZMAccountUIPanelWelcomeMobileButtonGroup> mobileButtonGroup;

  engine::Event<> OnBtnSkipClicked;  // the button, and the back key

  void Initialize(engine::Color btnSkipDefaultColor, engine::Color btnSkipPressedColor);
  void ConfigureButtonsBaseOnLoginType(int loginType, const std::vector<std::string>& supportedProviderIds);
};
ENGINE_DESCRIBE(ZMAccountWelcomeUIButtons, (engine::Component), (btnSkip, emailButtonGroup, mobileButtonGroup))

/// Belongs on a button of a product's own welcome page. The class says what the button does; if there are several of a
/// class, the page uses the first.
class ZMAccountWelcomePageCustomButton : public engine::Component {
 public:
  engine::Event<> OnCustomButtonLogicTriggered;
  bool ShouldBeVisible = false;  // set when the page uses the button

  void Initialize();
};
ENGINE_DESCRIBE(ZMAccountWelcomePageCustomButton, (engine::Component), ())

class ZMAccountWelcomePageCustomSkipButton : public ZMAccountWelcomePageCustomButton {};
ENGINE_DESCRIBE(ZMAccountWelcomePageCustomSkipButton, (ZMAccountWelcomePageCustomButton), ())
class ZMAccountWelcomePageCustomLoginButton : public ZMAccountWelcomePageCustomButton {};
ENGINE_DESCRIBE(ZMAccountWelcomePageCustomLoginButton, (ZMAccountWelcomePageCustomButton), ())
class ZMAccountWelcomePageCustomSignUpButton : public ZMAccountWelcomePageCustomButton {};
ENGINE_DESCRIBE(ZMAccountWelcomePageCustomSignUpButton, (ZMAccountWelcomePageCustomButton), ())
class ZMAccountWelcomePageCustomLoginSignUpButton : public ZMAccountWelcomePageCustomButton {};
ENGINE_DESCRIBE(ZMAccountWelcomePageCustomLoginSignUpButton, (ZMAccountWelcomePageCustomButton), ())
class ZMAccountWelcomePageCustomHuaweiButton : public ZMAccountWelcomePageCustomButton {};
ENGINE_DESCRIBE(ZMAccountWelcomePageCustomHuaweiButton, (ZMAccountWelcomePageCustomButton), ())
class ZMAccountWelcomePageCustomXiaomiButton : public ZMAccountWelcomePageCustomButton {};
ENGINE_DESCRIBE(ZMAccountWelcomePageCustomXiaomiButton, (ZMAccountWelcomePageCustomButton), ())

}  // namespace ZM::Account
