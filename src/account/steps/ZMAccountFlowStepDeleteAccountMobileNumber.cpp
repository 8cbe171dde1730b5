#include "account/steps/ZMAccountFlowStepDeleteAccountMobileNumber.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/PageAnswers.h"
#include "account/panels/ZMAccountUIPanelValidateMobileNumberCode.h"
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
  const std::string countDown = fmt::format("{} {}", Label(), ZMAccountManager::Instance().Profile().id);
  const auto sendCode = [&visit, &page, number, countDown] {
    ZMAccountAnalyticsHelper::LogAccountUIButtonClick("ConfirmDeleteAccount");
    ZMAccountCountDown::Restart(countDown, ZMAccountSMSCodeButton::DefaultCountdownTime);  // the parent may leave now
    ZMAccountManager::Instance().SendValidationCode(number, ZMAccountAPIValidationCodeType::DeleteAccountByPhoneNumber,
                                                    Bind(&visit, [&page, countDown](int code) {
                                                      if (code == Success) return;
                                                      ZMAccountCountDown::Restart(countDown, 0);
                                                      if (code == NoInternet)
                                                        page.StartRetryCountdownWithCountdownTime(0);
                                                      ShowError(page, code);
                                                    }));
  };
  const auto leave = [this] { Report(Status::BtnCloseClicked); };
  ZMAccountManager::Instance().OnLogOut.Add(&visit, leave);
  page.OnBtnCloseClicked.Add(&visit, leave);
  page.OnBtnSendCodeClicked.Add(&visit, sendCode);
  page.OnCodeEntered.Add(&visit, [&, this](const std::string& code) {
    visit.ShowLoading();
    ZMAccountManager::Instance().DeleteAccountMobileNumber(code, Bind(&visit, [&, this](int answer) {
                                                             visit.CloseLoading();
                                                             HandleAnswer(visit, page, answer);
                                                           }));
    page.ClearAllText();
  });
  page.Open();
  page.SetMobileNumber(number, M::MobileCodeValidation);
  // Who comes back soon has a code that still holds, and the backend would refuse another.
  const int left = ZMAccountCountDown::GetCountDownByAccessPoint(countDown);
  left > 0 ? page.StartRetryCountdownWithCountdownTime(left) : sendCode();
}

void ZMAccountFlowStepDeleteAccountMobileNumber::HandleAnswer(Visit& visit, ZMAccountUIPanel& page, int code) {
  ReportDeletion(code == Success ? "Success" : "Fail");
  if (code != Success) return ShowError(page, code);
  ZMAccountManager::Instance().OnLogOut.RemoveAllOf(&visit);  // there is news to tell
  ZMAccountManager::Instance().LogOut();
  FinishLogOut(Bind(&visit, [&, this](bool isErased) {
    const auto leave = [this] { Report(Status::InfoPage); };
    if (!isErased) return leave();
    OpenPopup(visit, {.Message = M::GetLocalizedMessage(M::DeleteMobileNumberSuccessMessage),
                      .ButtonOne = {{M::GetLocalizedMessage(M::OK), Bind(&visit, leave), true}}});
  }));
}

}  // namespace ZM::Account
