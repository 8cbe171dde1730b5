#include "account/steps/MobileNumberStep.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountEventMessenger.h"
#include "account/ZMAccountHelper.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"

#include <fmt/format.h>

namespace ZM::Account {
namespace {

using M = ZMAccountMessages;

constexpr PageAnswer kCodeAnswers[] = {
    {NoInternet, M::NoInternet},
    {InvalidEmailOrMobileFormat, M::InvalidMobileNumberFormat, "Unknown", "MobileNumber"},
    {kAnyOther, M::SomethingWentWrong},
};

}  // namespace

void MobileNumberStep::Wire(Visit& visit, ZmAccountUIPanelMobileSignInBase& page) {
  verifier = MobileVerifier::Make();
  page.Share("MobileNumber", ZMAccountHelper::Instance().NumberInForms);
  page.OnRequestSMSValidationCode.Add(&visit, [&](const std::string& number, const std::string& dialCode) {
    visit.ShowLoading();
    RequestCode(visit, page, number, dialCode);
    Count("GetSMSCode", AccessPoint());
  });
  page.OnGetMobileNumberAndValidationCode.Add(
      &visit, [&](const std::string& number, const std::string& dialCode, const std::string& code) {
        Count(SignInButton(), AccessPoint());
        SignIn(visit, page, {number, dialCode, code});
      });
  page.OnEndEditMobileNumber.Add(&visit, [this] { Count("InputPhoneNumber", AccessPoint()); });
  page.OnEndEditSmsCode.Add(&visit, [this] { Count("InputSMSCode", AccessPoint()); });
  ZMAccountManager::Instance().OnAccountIsSuspended.Add(&visit, [&visit] { visit.CloseLoading(); });
}

void MobileNumberStep::WireAgreement(Visit& visit, ZMAccountUIPanelMobileThirdPartyLoginBind& page) {
  page.OnTermsOfServiceClicked.Add(&visit, OpenTermsOfService);
  page.OnPrivacyPolicyClicked.Add(&visit, OpenPrivacyPolicy);
  page.OnAgreementCheckBoxClicked.Add(
      &visit, [this](bool isOn) { Count(isOn ? "ClickPPBox" : "UnClickPPBox", AccessPoint()); });
}

void MobileNumberStep::End() {
  verifier.reset();
  ZMAccountEventMessenger::Instance().OnLoginOrSignupFlowCompleted();
}

void MobileNumberStep::RequestCode(Visit& visit, ZmAccountUIPanelMobileSignInBase& page, const std::string& number,
                                   const std::string& dialCode) {
  verifier->SendCode(number, dialCode, page.CodeType(), Bind(&visit, [&, this](int code, const std::string& message) {
                       visit.CloseLoading();
                       HandleCodeAnswer(page, code, message);
                       page.FocusAfterRequest();
                     }));
}

void MobileNumberStep::HandleCodeAnswer(ZMAccountUIPanel& page, int code, const std::string& message) {
  if (code == Success) return ReportCode(true, "");
  if (!message.empty()) return ShowCarrierError(page, CarrierErrors(false), code, message);
  ShowCodeError(page, code);
  ReportCode(false, AnswerFor(kCodeAnswers, code).message);
}

PageErrors MobileNumberStep::CarrierErrors(bool) const {
  return {.panelName = nullptr, .errorEvent = "SendSMSCodeFailed"};
}

void MobileNumberStep::ShowCarrierError(ZMAccountUIPanel& page, const PageErrors& errors, int code,
                                        const std::string& message) {
  ShowPageMessage(page, message, errors.codePrefix + std::to_string(code));
  if (code == InvalidEmailOrMobileFormat) page.Blame("MobileNumber");
  if (code == ValidationCodeExpired || code == ValidationCodeIncorrect) page.Blame("SmsCode");
  ZMAccountAnalyticErrorController::SendAnalyticsErrorEvent(errors.errorEvent, code);
  if (errors.panelName)
    ZMAccountAnalyticsHelper::LogAccountUIError(fmt::format("{}-{}", message, code), errors.panelName);
  ReportCode(false, message);
}

void MobileNumberStep::ShowCodeError(ZMAccountUIPanel& page, int code) {
  ShowPageError(page, {nullptr, "SendSMSCodeFailed", "", kCodeAnswers}, code);
}

void MobileNumberStep::SignIn(Visit& visit, ZmAccountUIPanelMobileSignInBase& page, const MobileSignIn& signIn) {
  const auto* withTerms = dynamic_cast<const ZMAccountUIPanelMobileThirdPartyLoginBind*>(&page);
  if (withTerms && !withTerms->IsToSAccepted()) return AskToAccept(page);
  visit.ShowLoading();
  page.ClearSMSCodeText();
  verifier->SignIn(signIn, Bind(&visit, [&, this](int code, const std::string& message) {
                     if (message.empty()) return HandleSignInAnswer(visit, page, code);
                     visit.CloseLoading();
                     ShowCarrierError(page, CarrierErrors(true), code, message);
                   }));
}

void MobileNumberStep::ReportCode(bool isSent, const std::string& message) {
  Inkleaf::AnalyticsParameters parameters{{"Status", isSent}};
  if (!isSent) parameters.emplace_back("ErrorMessage", message);
  LogToSensorsData("Account_Login_SignUp_PhoneInput", std::move(parameters));
}

}  // namespace ZM::Account
