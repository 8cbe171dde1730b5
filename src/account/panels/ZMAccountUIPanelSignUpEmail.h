#pragma once

#include "account/panels/ZMAccountUIPanel.h"
#include "account/widgets/ZMAccountToggle.h"
#include "ui-services/text/UIClickableText.h"

namespace ZM::Account {

class ZMAccountUIPanelSignUpEmailOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Button> BtnNext;
  engine::Ref<engine::Toggle> NewsletterToggle;
  engine::Ref<ZMAccountToggle> AcceptToSInputToggle;
  engine::Ref<Base::UIClickableText> BtnSignIn, BtnAgreement;
  engine::Ref<ZMAccountUIInputFieldControllerEmail> EmailInputFieldController;
  engine::Ref<ZMAccountUIInputFieldController> PasswordInputFieldController;
};
ENGINE_DESCRIBE(ZMAccountUIPanelSignUpEmailOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (BtnNext, NewsletterToggle, AcceptToSInputToggle, BtnSignIn, BtnAgreement, EmailInputFieldController,
                 PasswordInputFieldController))

/// A new account with an e-mail address.
class ZMAccountUIPanelSignUpEmail : public ZMAccountUIPanel {
 public:
  static constexpr const char* TOSTextID = "\"tos\"";  // the link of the agreement, as it is written there

  engine::Event<std::string, std::string, bool> OnBtnContinueClicked;  // address, password, whether to send news
  engine::Event<> OnBtnSignInClicked, OnBtnTermsOfServiceClicked, OnBtnPrivacyPolicyClicked;
  engine::Event<bool> OnAgreementCheckBoxClicked;
  engine::Event<> OnEndEditEmail, OnEndEditPassword;
  bool IsToSAccepted = false;

  void Initialize() override;
  /// If the check box is hidden, continuing means agreeing. Call this before the panel opens.
  void SetVisibilityOfTos(bool isOn);
  void UpdateSignUpButtonStatus() { HandleOnInputChanged(); }

 protected:
  void HandleOnPanelOpened() override;

 private:
  ZMAccountUIPanelSignUpEmailOrientationComponent& Page() const {
    return Layout<ZMAccountUIPanelSignUpEmailOrientationComponent>();
  }
  void BtnNext();
};
ENGINE_DESCRIBE(ZMAccountUIPanelSignUpEmail, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
