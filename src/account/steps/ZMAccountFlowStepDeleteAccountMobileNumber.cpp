#include "account/steps/ZMAccountFlowStepDeleteAccountMobileNumber.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/PageAnswers.h"
#include "account/panels/ZMAccountUIPanelValidateMobileNumberCode.h"
#include "account/steps/MobileVerifier.h"
#include "account/steps/StepPopup.h"
#include "analytics/ZMAnalytics.h"

namespace ZM::Account {
namespace {

using M = ZMAccountMessages;

constexpr PageAnswer kAnswers[] = {
    {ValidationCodeExpired, M::ValidationCodeExpired, "", "NumberValidation"},
    {ValidationCodeIncorrect, M::IncorrectValidationCode, "", "NumberValidation"},
    {kAnyOther, M::SomethingWentWrong},
};

void ShowError(ZMAccountUIPanel& page, int code) {
  ShowPageError(page, {nullptr, nullptr, ZMAccountErrorPrefixes::BackendError, kAnswers, true}, code);
}

void ReportDeletion(const char* status) {
  Inkleaf::ZMAnalytics::Instance().SensorsData.LogEvent("Account_DeleteAccount",
                                                        Inkleaf::AnalyticsParameters{{"Status", std::string(status)}});
}

}  // namespace

void ZMAccountFlowStepDeleteAccountMobileNumber::Begin(Visit& visit) {
  OnScreen(true);
  const std::string number = ZMAccountManager::Instance().Profile().userLoginIdentifier;
  auto& page = visit.Get<ZMAccountUIPanelValidateMobileNumberCode>();
  const auto askForCode = [&visit, &page, number] {
    ZMAccountAnalyticsHelper::LogAccountUIButtonClick("ConfirmDeleteAccount");
    page.ToggleCodeButton(false);
    SendValidationCode(number, ZMAccountAPIValidationCodeType::DeleteAccountByPhoneNumber,
                       Bind(&visit, [&page, number](int code) {
                         page.ToggleCodeButton(true);
                         if (page.IsCountingDown()) return page.SetMobileNumber(number);
                         ShowError(page, code);
                       }));
  };
  const auto leave = [this] { Report(Status::BtnCloseClicked); };
  ZMAccountManager::Instance().OnLogOut.Add(&visit, leave);
  page.OnBtnCloseClicked.Add(&visit, leave);
  page.OnBtnSendCodeClicked.Add(&visit, askForCode);
  page.OnCodeEntered.Add(&visit, [&, this](const std::string& code) {
    visit.ShowLoading();
    ZMAccountManager::Instance().DeleteAccountMobileNumber(code, Bind(&visit, [&, this](int answer) {
                                                             visit.CloseLoading();
                                                             HandleAnswer(visit, page, answer);
                                                           }));
    page.ClearAllText();
  });
  page.Open();
  page.SetMobileNumber(number);
  if (page.IsCountingDown()) return;  // the previous code is still valid
  page.SetMobileNumber(number, ZMAccountUIPanelValidateMobileNumberCode::MobileNumberKey);
  askForCode();
}

void ZMAccountFlowStepDeleteAccountMobileNumber::HandleAnswer(Visit& visit, ZMAccountUIPanel& page, int code) {
  const bool isGone = code == Success || code == UserAlreadyDeactivated;  // the first answer may have been lost
  ReportDeletion(isGone ? "Success" : "Fail");
  if (!isGone) return ShowError(page, code);
  SayFarewell(visit, Bind(&visit, [this] { Report(Status::InfoPage); }));
}

}  // namespace ZM::Account
