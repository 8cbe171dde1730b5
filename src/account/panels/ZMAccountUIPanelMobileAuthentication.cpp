#include "account/panels/ZMAccountUIPanelMobileAuthentication.h"

#include <algorithm>

using namespace engine;

namespace ZM::Account {

void ZMAccountUIPanelMobileAuthentication::Initialize() {
  ZMAccountUIPanelMobileThirdPartyLoginBind::Initialize();
  const auto onClick = [this](const Ref<Button>& button, auto pressed) {
    if (button) button->onClick.Add(this, pressed);
  };
  onClick(Ways().BtnOverseasLoginSignUp, [this] { OnOverseasLoginSignUp(); });
  onClick(Ways().BtnOneClickLogin, [this] { OnOneClickLogin(); });
  onClick(Ways().BtnXiaomiLogin, [this] { OnBtnThirdPartyClicked("Xiaomi"); });
  onClick(Ways().BtnHuaweiLogin, [this] { OnBtnThirdPartyClicked("Huawei"); });
  ShowWay(Ways().BtnOverseasLoginSignUp, false);
  ShowWay(Ways().BtnOneClickLogin, false);
  if (Ways().multiInputFieldSupport) Ways().multiInputFieldSupport->Initialize();
}

void ZMAccountUIPanelMobileAuthentication::SetUpThirdPartyProviderIds(const std::vector<std::string>& ids) {
  const auto supports = [&ids](const char* id) { return std::ranges::find(ids, id) != ids.end(); };
  if (Ways().ThirdPartyButtonGroup) {
    Ways().ThirdPartyButtonGroup->SetActive(supports("Huawei") || supports("Xiaomi"));
  }
  if (supports("Huawei")) ShowWay(Ways().BtnHuaweiLogin, true);
  if (supports("Xiaomi")) ShowWay(Ways().BtnXiaomiLogin, true);
}

void ZMAccountUIPanelMobileAuthentication::SetupUIBaseOnBackendData(const std::string& mobileNumberOverseaButtonText) {
  const bool isShown = mobileNumberOverseaButtonText.find_first_not_of(' ') != std::string::npos;
  ShowWay(Ways().BtnOverseasLoginSignUp, isShown);
  if (!isShown || !Ways().BtnOverseasLoginSignUp) return;
  Ways().BtnOverseasLoginSignUp->Object().NeedBelow<Text>().SetText(mobileNumberOverseaButtonText);
}

void ZMAccountUIPanelMobileAuthentication::EnableOneClickLoginButton() { ShowWay(Ways().BtnOneClickLogin, true); }

void ZMAccountUIPanelMobileAuthentication::TryHideNativeKeyboard() const {
  if (Ways().multiInputFieldSupport) Ways().multiInputFieldSupport->TryDeactivateNativeInputField();
}

void ZMAccountUIPanelMobileAuthentication::ShowWay(const Ref<Button>& way, bool isShown) {
  if (way) way->Object().SetActive(isShown);
  if (!Ways().Or) return;
  const auto isThere = [](const auto& button) { return button && button->Object().IsActive(); };
  Ways().Or->SetActive(isThere(Ways().BtnOverseasLoginSignUp) || isThere(Ways().BtnOneClickLogin) ||
                       (Ways().ThirdPartyButtonGroup && Ways().ThirdPartyButtonGroup->IsActive()));
}

}  // namespace ZM::Account
