/*
 * Passes the clicks and finished edits of an e-mail sign-in form on to the panel's events. The
 * main button reads both fields at the moment of the click and hands their texts over as
 * arguments. Logging hangs on the same events as a separate listener, so the two don't depend on
 * each other.
 */
#include "account/panels/ZMAccountUIPanelSignInEmail.h"

#include "account/ZMAccountLogger.h"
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

  // The lambda accepts any arguments and ignores them, so one helper serves events with and
  // without data. For OnBtnLoginClicked this also keeps the address and password out of the log.
  const auto log = [this](auto& event, const char* button) {
    // Only the pointer is captured. Pass string literals, as below, because the text must live as
    // long as the handler.
    event.Add(this, [button](const auto&...) {
      ZMAccountLogger::Log("ZMAccountUIPanelSignInEmail", fmt::format("{} Clicked", button));
    });
  };
  log(OnBtnCloseClicked, "ButtonHome");
  log(OnBtnForgotPasswordClicked, "ButtonForgotPassword");
  log(OnBtnLoginClicked, "ButtonSignIn");
  log(OnBtnCreateAccountClicked, "ButtonCreateNewAccount");
  log(OnBtnPhoneNumberLoginClicked, "ButtonPhoneNumberLogin");
}

void ZMAccountUIPanelSignInEmail::SetupUIBaseOnBackendData(const std::string& emailOverseaButtonText) {
  SceneObject& way = Page().BtnMobileLogin->Object();
  way.SetActive(!Inkleaf::IsBlank(emailOverseaButtonText));
  way.NeedBelow<Text>().SetText(emailOverseaButtonText);
}

void ZMAccountUIPanelSignInEmail::SetCreateAccountText(const std::string& text) {
  Page().BtnCreateNewAccount->Object().NeedBelow<Text>().SetText(text);
}

}  // namespace ZM::Account
