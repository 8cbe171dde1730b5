#include "account/steps/ZMAccountFlowStepUpdateEmail.h"

#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/PageAnswers.h"
#include "account/panels/ZMAccountUIPanelCompletePopup.h"
#include "account/panels/ZMAccountUIPanelEmailUpdate.h"
#include "analytics/ZMAnalytics.h"

namespace ZM::Account {
namespace {

using M = ZMAccountMessages;

constexpr PageAnswer kAnswers[] = {
    {PasswordIncorrect, M::PasswordIncorrect, "", "Password"},
    {AccountAlreadyExists, M::EmailAlreadyExists, "", "Email"},
    {AccountDoesNotExist, M::EmailDoesNotExist, "", "Email"},
    {InvalidEmailOrMobileFormat, M::InvalidEmailFormat, "", "Email"},
    {UserIsNotActive, M::ActivateYourAccount},
    {kAnyOther, M::SomethingWentWrong},
};

}  // namespace

void ZMAccountFlowStepUpdateEmail::Begin(Visit& visit) {
  OnScreen(true);
  auto& page = visit.Get<ZMAccountUIPanelEmailUpdate>();
  const auto leave = [this] { Report(Status::BtnCloseClicked); };
  ZMAccountManager::Instance().OnLogOut.Add(&visit, leave);
  page.OnBtnCloseClicked.Add(&visit, leave);
  page.OnBtnConfirmClicked.Add(&visit, [&, this](const std::string& password, const std::string& newEmail) {
    visit.ShowLoading();
    ZMAccountManager::Instance().UpdateAccountEmail(newEmail, password, Bind(&visit, [&, this, newEmail](int code) {
                                                      visit.CloseLoading();
                                                      HandleAnswer(visit, page, code, newEmail);
                                                    }));
  });
  page.Open();
}

void ZMAccountFlowStepUpdateEmail::HandleAnswer(Visit& visit, ZMAccountUIPanel& page, int code,
                                                const std::string& email) {
  if (code != Success) {
    return ShowPageError(page, {nullptr, nullptr, ZMAccountErrorPrefixes::BackendError, kAnswers, true}, code);
  }
  Inkleaf::ZMAnalytics::Instance().EngineAnalytics.LogEvent("Account_UpdateEmail");
  ShowLetterNews(visit, M::UpdateEmailSuccessMessage, email, ZMAccountUIPanelCompletePopupIconType::ZumoAndFenno,
                 Bind(&visit, [this] { Report(Status::EmailUpdateFinished); }));
}

}  // namespace ZM::Account
