#include "account/steps/ZMAccountFlowStepOneClickLogin.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountHelper.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/family/ZMAccountManager.h"
#include "account/outside/ZMQDS.h"
#include "engine/native/Desktop.h"
#include "framework/ZMBase.h"
#include "ui-services/popups/ZMLoadingPopup.h"

namespace ZM::Account {
namespace {

constexpr double kTimeDelayToShowLoadingPopupUI = 2;  // most sign-ins are over by then

const std::string& AccessPoint() { return ZMAccountHelper::Instance().LoginStartPointFrom; }

}  // namespace

std::string ZMAccountFlowStepOneClickLogin::LayoutName() const {
  return ZMAccountHelper::Instance().ShowMicroLoginPage ? "Half" : "Full";
}

void ZMAccountFlowStepOneClickLogin::Begin(Visit& visit) {
  const std::optional<ZMQDSMaskPhoneInfo> info = ZMQDS::Instance().MaskPhoneInfo;
  if (!info) return Report(Status::DifferentLoginMethod);
  OnScreen(true);
  carrier = std::make_unique<CarrierVerifier>();
  auto& page = ZMAccountHelper::Instance().ShowOneClickLoginMicroPage ? visit.Get<ZMAccountUIPanelOneClickLoginMicro>()
                                                                      : visit.Get<ZMAccountUIPanelOneClickLogin>();
  page.SetupOneClickLoginInfo(info->Number, info->PrivacyName);
  page.OnBtnCarrierPrivacyClicked.Add(&visit, [address = info->PrivacyUrl] { engine::Desktop::OpenAddress(address); });
  Wire(visit, page);
  page.SetAgreementToggle(!Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.reviewMode &&
                          !ZMAccountDataManager::Instance().Data().uiConfig.toSAgreementUnchecked);
  page.Open();
  ZMAccountAnalyticsHelper::LogAccountFlowPageshow(PanelName());
}

void ZMAccountFlowStepOneClickLogin::Wire(Visit& visit, ZMAccountUIPanelOneClickLogin& page) {
  // The loading ring appears late. Until then the page's other buttons must be ignored, or the sign-in would end on
  // another page.
  const auto unlessWaiting = [](auto pressed) {
    return [pressed] {
      if (!Base::Utilities::ZMLoadingPopup::IsShowing()) pressed();
    };
  };
  page.OnBtnContinueClicked.Add(&visit, unlessWaiting([&, this] { Continue(visit, page); }));
  page.OnBtnDifferentLoginMethodClicked.Add(&visit, unlessWaiting([this] { Report(Status::DifferentLoginMethod); }));
  page.OnBtnCloseClicked.Add(&visit, unlessWaiting([this] {
    Count("HomeButton", AccessPoint());
    Report(Status::Close);
  }));
  page.OnBtnTermsOfServiceClicked.Add(&visit, OpenTermsOfService);
  page.OnBtnPrivacyPolicyClicked.Add(&visit, OpenPrivacyPolicy);
  page.OnAgreementCheckBoxClicked.Add(
      &visit, [this](bool isOn) { Count(isOn ? "ClickPPBox" : "UnClickPPBox", AccessPoint()); });
  ZMAccountManager::Instance().OnAccountIsSuspended.Add(&visit, [&visit] { visit.CloseLoading(); });
}

void ZMAccountFlowStepOneClickLogin::Continue(Visit& visit, ZMAccountUIPanelOneClickLogin& page) {
  Count("OneClick_Login", AccessPoint());
  if (!page.IsToSAccepted()) return AskToAccept(page);
  visit.ShowLoading(kTimeDelayToShowLoadingPopupUI);
  carrier->SignInWithOneTap(Bind(&visit, [&, this](int code, const std::string& message) {
    if (message.empty()) return HandleSignInAnswer(visit, page, code);
    visit.CloseLoading();
    ShowPageMessage(page, message, std::to_string(code));
  }));
}

void ZMAccountFlowStepOneClickLogin::GoOn(bool isNewAccount) {
  Report(isNewAccount ? Status::OnNewAccountCreated : Status::OnAccountLoggedIn);
}

}  // namespace ZM::Account
