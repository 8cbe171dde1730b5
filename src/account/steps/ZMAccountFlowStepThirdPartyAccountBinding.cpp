#include "account/steps/ZMAccountFlowStepThirdPartyAccountBinding.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/PageAnswers.h"
#include "account/steps/MobileVerifier.h"

namespace ZM::Account {
namespace {

using M = ZMAccountMessages;

constexpr PageAnswer kCodeAnswers[] = {
    {ValidationCodeExpired, M::ValidationCodeExpired, "ValidationExpired", "SmsCode"},
    {ValidationCodeIncorrect, M::IncorrectValidationCode, "WrongCode", "SmsCode"},
    {NoInternet, M::NoInternet, "InternetError"},
    {kAnyOther, M::SomethingWentWrong},
};
constexpr const char* kNoProof = "100";  // the error code if the maker returns no proof

void ShowCodeError(ZMAccountUIPanel& page, const char* event, int code) {
  ShowPageError(page, {"Binding_Phone_Page", event, ZMAccountErrorPrefixes::BackendError, kCodeAnswers}, code);
}

}  // namespace

void ZMAccountFlowStepThirdPartyAccountBinding::Begin(Visit& visit) {
  PickMaker(visit);
  ZMAccountManager::Instance().OnLogOut.Add(&visit, [this] { Report(Status::Failed); });
  ZMAccountAnalyticEvents::SendAccountThirdPartyLoginOpenEvent(Maker().openEvent);
  TryLogInWithValidationCode(visit, "");
}

void ZMAccountFlowStepThirdPartyAccountBinding::TryLogInWithValidationCode(Visit& visit,
                                                                           const std::string& validationCode) {
  SignInAtMaker(visit, Bind(&visit, [&, this, validationCode](const std::string& proof) {
                  if (!proof.empty()) {
                    return ZMAccountManager::Instance().BindToThirdParty(
                        Maker().id, proof, validationCode,
                        Bind(&visit, [&, this](int code) { HandleBindingAnswer(visit, code); }));
                  }
                  visit.CloseLoading();
                  ShowError(visit, M::GetLocalizedMessage(M::AccountAuthorizationFailed), kNoProof,
                            Bind(this, [this] { Report(Status::Failed); }));
                }));
}

void ZMAccountFlowStepThirdPartyAccountBinding::HandleBindingAnswer(Visit& visit, int code) {
  ZMAccountLogger::Log(Label(), fmt::format("OnThirdPartyBindingRequestComplete responseCode : {}", code));
  visit.CloseLoading();
  if (code == NeedVerificationCode) return AskForCode(visit);
  if (codePage && (code == ValidationCodeExpired || code == ValidationCodeIncorrect)) {
    return ShowCodeError(*codePage, "ZMAccount_Mobile_TryToBindError", code);
  }
  if (code == Success) {
    return ShowNews(visit, M::GetLocalizedMessage(M::BindingSuccess), Bind(this, [this] {
                      SendBindStatus(true);
                      Report(Status::Bound);
                    }));
  }
  using Named = ZMAccountThirdPartyLocalizationHelper;
  const std::string message =
      code == SMSCodeLimitReached     ? TextFor(kCodeAnswers, code)
      : code == ZMAccountAlreadyBound ? Named::GetLocalizationWithThirdPartyName(M::ZMAccountAlreadyBound, Maker().id)
      : code == ThirdPartyAccountAlreadyBound
          ? Named::GetLocalizationWithThirdPartyName(M::ThirdPartyAccountAlreadyBound, Maker().id)
          : M::GetLocalizedMessage(M::BindingFailed_Generic);
  ShowError(visit, message, std::to_string(code), Bind(this, [this] { Report(Status::Failed); }));
}

void ZMAccountFlowStepThirdPartyAccountBinding::AskForCode(Visit& visit) {
  const std::string& number = ZMAccountManager::Instance().AccountUserData().MobileNumber;
  auto& page = visit.Get<ZMAccountUIPanelValidateThirdPartyBindCode>();
  codePage = &page;
  page.SetMobileNumber(number);
  page.OnBtnCheckValidationCode.Add(&visit, [&, this] {
    visit.ShowLoading();
    const std::string code = page.GetValidationCode();
    page.ClearAllText();
    TryLogInWithValidationCode(visit, code);
  });
  page.OnBtnSendCodeClicked.Add(&visit, [&, number] {
    page.ToggleCodeButton(false);
    SendValidationCode(number, ZMAccountAPIValidationCodeType::AuthCodeForQDS, Bind(&visit, [&page](int code) {
                         page.ToggleCodeButton(true);
                         if (code != Success) ShowCodeError(page, "SendSMSCodeFailed", code);
                       }));
  });
  page.OnBtnCloseClicked.Add(&visit, [this] { Report(Status::Failed); });
  page.Open();
  // The backend has already sent a code, unless the previous one was sent just before.
  ZMAccountCountDown::GetCountDownByAccessPoint(
      ZMAccountCountDown::AccessPointOf(ZMAccountAPIValidationCodeType::AuthCodeForQDS, number),
      ZMAccountAuthenticationSMSCodeButton::DefaultCountdownTime);
}

}  // namespace ZM::Account
