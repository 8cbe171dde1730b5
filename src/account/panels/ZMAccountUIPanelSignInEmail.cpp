#include "account/panels/ZMAccountUIPanelSignInEmail.h"

#include "common/text/TextTools.h"

using namespace engine;

namespace ZM::Account {

void ZMAccountUIPanelSignInEmail::Initialize() {
  ZMAccountUIPanel::Initialize();
  SetMainButton(*Page().BtnSignIn, [this] {
    OnBtnLoginClicked(Page().EmailInputFieldController->GetText(), Page().PasswordInputFieldController->GetText());
  });
  RaiseOnClick(*Page().BtnForgotPassword, OnBtnForgotPasswordClicked);
  RaiseOnClick(*Page().BtnCreateNewAccount, OnBtnCreateAccountClicked);
  RaiseOnClick(*Page().BtnMobileLogin, OnBtnPhoneNumberLoginClicked);
  Page().EmailInputFieldController->OnEndEdit.Add(this, [this] { OnEndEditEmail(); });
  Page().PasswordInputFieldController->OnEndEdit.Add(this, [this] { OnEndEditPassword(); });
  SetupUIBaseOnBackendData("");
}

void ZMAccountUIPanelSignInEmail::SetupUIBaseOnBackendData(const std::string& emailOverseaButtonText) {
  SceneObject& way = Page().BtnMobileLogin->Object();
  way.SetActive(!Inkleaf::IsBlank(emailOverseaButtonText));
  way.GetBelow<Text>(Include::Inactive)->SetText(emailOverseaButtonText);
}

void ZMAccountUIPanelSignInEmail::SetCreateAccountText(const std::string& text) {
  Page().BtnCreateNewAccount->Object().GetBelow<Text>(Include::Inactive)->SetText(text);
}

}  // namespace ZM::Account
