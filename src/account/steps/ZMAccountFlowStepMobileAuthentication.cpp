#include "account/steps/ZMAccountFlowStepMobileAuthentication.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountEventMessenger.h"
#include "account/ZMAccountHelper.h"
#include "account/ZMAccountLoginGuidance.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/family/ZMAccountSystemManager.h"
#include "account/outside/ZMAccountThirdPartyAccountServicesManager.h"
#include "account/panels/ZMAccountUIPanelMobileAuthentication.h"
#include "account/steps/CarrierVerifier.h"
#include "framework/ZMBase.h"
#include "ui-services/lock/ZMParentsLockManager.h"

#include <fmt/format.h>

namespace ZM::Account {

std::string ZMAccountFlowStepMobileAuthentication::AccessPoint() const {
  return ZMAccountHelper::Instance().LoginStartPointFrom;
}
std::string ZMAccountFlowStepMobileAuthentication::LayoutName() const {
  return ZMAccountHelper::Instance().ShowMicroLoginPage ? "Half" : "Full";
}

void ZMAccountFlowStepMobileAuthentication::Begin(Visit& visit) {
  OnScreen(true);
  auto& page = ZMAccountHelper::Instance().ShowMicroLoginPage ? visit.Get<ZMAccountUIPanelMobileAuthenticationMicro>()
                                                              : visit.Get<ZMAccountUIPanelMobileAuthentication>();
  LogToSensorsData("Account_Login_SignUp_Open");
  Wire(visit, page);
  WireAgreement(visit, page);
  ShowOtherWays(visit, page);
  page.OnBtnCloseClicked.Add(&visit, [&, this] {
    LogToSensorsData("Account_Login_SignUp_Close");
    Count("HomeButton", AccessPoint());
    Report(Status::BtnCloseClicked);
  });
  page.SetToSAgreementToggle(!Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.reviewMode &&
                             !ZMAccountDataManager::Instance().Data().uiConfig.toSAgreementUnchecked);
  page.Open();
  ZMAccountAnalyticsHelper::LogAccountFlowPageshow(PanelName());
}

void ZMAccountFlowStepMobileAuthentication::ShowOtherWays(Visit& visit, ZMAccountUIPanelMobileAuthentication& page) {
  const ZMAccountUIConfig& config = ZMAccountDataManager::Instance().Data().uiConfig;
  if (config.mobileNumberOverseaButtonEnabled) page.SetupUIBaseOnBackendData(config.mobileNumberOverseaButtonText);
  page.OnOverseasLoginSignUp.Add(&visit, [this] {
    Count("OverseaUserLogin", AccessPoint());
    Report(Status::OverseaLogin);
  });
  if (ZMAccountSystemManager::IsQdsEnabled() && ZMAccountSystemManager::Instance().IsOneClickLoginEligible() &&
      Base::ZMBase::Instance().RuntimeCoreData().accountInformationData.enableQDSOneClickLogin) {
    page.EnableOneClickLoginButton();
  }
  page.OnOneClickLogin.Add(&visit, [&, this, carrier = std::make_shared<CarrierVerifier>()] {
    Count("Oneclick_LoginSignUp", AccessPoint());
    visit.ShowLoading();
    carrier->FetchPhoneInfo(Bind(&visit, [&, this](int code, const std::string& message) {
      visit.CloseLoading();
      if (code == Success) return Report(Status::OneClickLogin);
      ShowPageMessage(page, message, std::to_string(code));
      ZMAccountAnalyticsHelper::LogAccountUIError(fmt::format("{}-{}", message, code), PanelName());
    }));
  });
  page.SetUpThirdPartyProviderIds(ZMAccountThirdPartyAccountServicesManager::Instance().SupportedServiceProviderIds());
  page.OnBtnThirdPartyClicked.Add(
      &visit, [&, this](const std::string& providerId) { GoToThirdParty(visit, page, providerId); });
}

void ZMAccountFlowStepMobileAuthentication::GoToThirdParty(Visit& visit, ZMAccountUIPanelMobileAuthentication& page,
                                                           const std::string& providerId) {
  if (page.IsReceivingInputBlocked) return;
  if (!page.IsToSAccepted()) return AskToAccept(page);
  const auto go = [this, providerId] {
    ZMAccountLoginGuidance::StopGuidanceRequiredSFX();
    ZMAccountEventMessenger::Instance().OnThirdPartyAccountServiceSelectedForAction(providerId);
    Report(Status::ThirdPartyAccountLogin);
  };
  if (ZMAccountHelper::Instance().CanSkipParentsLock) return go();
  page.PutInputBlocker();
  Inkleaf::ZMParentsLockManager::Show(Bind(&visit, [&page, go](bool isPassed) {
    if (isPassed) return go();
    page.RemoveInputBlocker();
  }));
}

void ZMAccountFlowStepMobileAuthentication::GoOn(bool isNewAccount) {
  Report(isNewAccount ? Status::OnNewAccountCreated : Status::OnAccountLoggedIn);
}

}  // namespace ZM::Account
