#pragma once

#include "account/panels/ZMAccountUIPanelMobileThirdPartyLoginBind.h"
#include "account/widgets/ZMAccountUIMultiInputFieldSupport.h"

namespace ZM::Account {

/// Other products' layouts may lack any of these.
class ZMAccountUIPanelMobileAuthenticationOrientationComponent
    : public ZMAccountUIPanelMobileThirdPartyLoginBindOrientationComponent {
 public:
  engine::Ref<engine::SceneObject> Or;  // visible if there is another way to sign in
  engine::Ref<engine::SceneObject> ThirdPartyButtonGroup;
  engine::Ref<engine::Button> BtnXiaomiLogin, BtnHuaweiLogin, BtnWechatLogin, BtnOverseasLoginSignUp, BtnOneClickLogin;
  engine::Ref<ZMAccountUIMultiInputFieldSupport> multiInputFieldSupport;
};
ENGINE_DESCRIBE(ZMAccountUIPanelMobileAuthenticationOrientationComponent,
                (ZMAccountUIPanelMobileThirdPartyLoginBindOrientationComponent),
                (Or, ThirdPartyButtonGroup, BtnXiaomiLogin, BtnHuaweiLogin, BtnWechatLogin, BtnOverseasLoginSignUp,
                 BtnOneClickLogin, multiInputFieldSupport))

/// Signs in and up with a mobile number, and leads to the other ways.
class ZMAccountUIPanelMobileAuthentication : public ZMAccountUIPanelMobileThirdPartyLoginBind {
 public:
  engine::Event<std::string> OnBtnThirdPartyClicked;  // "Huawei" or "Xiaomi"
  engine::Event<> OnOverseasLoginSignUp, OnOneClickLogin;

  void Initialize() override;
  /// Shows the buttons of these phone makers.
  void SetUpThirdPartyProviderIds(const std::vector<std::string>& ids);
  /// Shows the way to e-mail with that text; a blank one hides it.
  void SetupUIBaseOnBackendData(const std::string& mobileNumberOverseaButtonText);
  void EnableOneClickLoginButton();
  void PutInputBlocker() { IsReceivingInputBlocked = true; }
  void RemoveInputBlocker() { IsReceivingInputBlocked = false; }

 protected:
  void TryHideNativeKeyboard() const;

 private:
  ZMAccountUIPanelMobileAuthenticationOrientationComponent& Ways() const {
    return Layout<ZMAccountUIPanelMobileAuthenticationOrientationComponent>();
  }
  void ShowWay(const engine::Ref<engine::Button>& way, bool isShown);
};
ENGINE_DESCRIBE(ZMAccountUIPanelMobileAuthentication, (ZMAccountUIPanelMobileThirdPartyLoginBind), ())

/// The same as a card, over the page that opened it.
class ZMAccountUIPanelMobileAuthenticationMicro : public ZMAccountUIPanelMobileAuthentication {
 protected:
  void HandleOnClickLoginSignUpButton() override {
    TryHideNativeKeyboard();
    ZMAccountUIPanelMobileAuthentication::HandleOnClickLoginSignUpButton();
  }
};
ENGINE_DESCRIBE(ZMAccountUIPanelMobileAuthenticationMicro, (ZMAccountUIPanelMobileAuthentication), ())

}  // namespace ZM::Account
