#include "account/steps/ZMAccountFlowStepDeleteAccount.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/PageAnswers.h"
#include "account/panels/ZMAccountUIPanelCompletePopup.h"
#include "account/panels/ZMAccountUIPanelDeleteAccount.h"
#include "account/steps/StepPopup.h"
#include "analytics/ZMAnalytics.h"

namespace ZM::Account {
namespace {

using M = ZMAccountMessages;

constexpr PageAnswer kAnswers[] = {
    {PasswordIncorrect, M::PasswordIncorrect, "", "Password"},
    {AccountAlreadyExists, M::EmailAlreadyExists},
    {AccountDoesNotExist, M::EmailDoesNotExist},
    {UserIsNotActive, M::ActivateYourAccount},
    {StorageFailed, M::StorageFailed},
    {kAnyOther, M::SomethingWentWrong},
};

}  // namespace

void ZMAccountFlowStepDeleteAccount::Begin(Visit& visit) {
  OnScreen(true);
  auto& page = visit.Get<ZMAccountUIPanelDeleteAccount>();
  const auto leave = [this] { Report(Status::BtnCloseClicked); };
  ZMAccountManager::Instance().OnLogOut.Add(&visit, leave);
  page.OnBtnCloseClicked.Add(&visit, leave);
  page.OnBtnConfirmClicked.Add(&visit, [&, this](const std::string& password) {
    visit.ShowLoading();
    ZMAccountAnalyticsHelper::LogAccountUIButtonClick("ConfirmDeleteAccount");
    ZMAccountManager::Instance().DeleteAccount(password, Bind(&visit, [&, this](int code) {
                                                 visit.CloseLoading();
                                                 HandleAnswer(visit, page, code);
                                               }));
  });
  // Without a confirmed address there is no letter: the password alone deletes the account.
  page.AnnounceLetter(!ZMAccountManager::Instance().Profile().isEmailUnconfirmed);
  page.Open();
  ZMAccountManager::Instance().RefreshAfterLetter();  // the next letter is announced by its address
}

void ZMAccountFlowStepDeleteAccount::HandleAnswer(Visit& visit, ZMAccountUIPanel& page, int code) {
  const auto leave = Bind(&visit, [this] { Report(Status::InfoPage); });
  const bool isGone = code == UserAlreadyDeactivated;
  if (code != Success && !isGone) {
    return ShowPageError(page, {nullptr, nullptr, ZMAccountErrorPrefixes::BackendError, kAnswers, true}, code);
  }
  Inkleaf::ZMAnalytics::Instance().EngineAnalytics.LogEvent("Account_DeleteAccount");
  if (isGone) return SayFarewell(visit, leave);
  const std::string email = ZMAccountManager::Instance().Profile().email;
  ZMAccountManager::Instance().OnLogOut.RemoveAllOf(&visit);  // there is news to tell
  ZMAccountManager::Instance().LogOut();
  FinishLogOut(Bind(&visit, [&visit, email, leave](bool) {
    ShowLetterNews(visit, M::DeleteEmailSuccessMessage, email, ZMAccountUIPanelCompletePopupIconType::ZumoQuestion,
                   leave);
  }));
}

}  // namespace ZM::Account
