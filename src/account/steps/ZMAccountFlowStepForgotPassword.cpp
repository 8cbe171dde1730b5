#include "account/steps/ZMAccountFlowStepForgotPassword.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountHelper.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/PageAnswers.h"
#include "account/panels/ZMAccountUIPanelCompletePopup.h"
#include "account/panels/ZMAccountUIPanelForgotPassword.h"
#include "account/steps/StepPopup.h"
#include "analytics/ZMAnalytics.h"

namespace ZM::Account {
namespace {

using M = ZMAccountMessages;

constexpr PageAnswer kAnswers[] = {
    {AccountDoesNotExist, M::EmailDoesNotExist},
    {InvalidEmailOrMobileFormat, M::InvalidEmailFormat},
    {kAnyOther, M::SomethingWentWrong},
};

}  // namespace

void ZMAccountFlowStepForgotPassword::Begin(Visit& visit) {
  OnScreen(true);
  auto& page = visit.Get<ZMAccountUIPanelForgotPassword>();
  page.OnBtnCloseClicked.Add(&visit, [this] { Report(Status::BtnCloseClicked); });
  page.OnBtnConfirmClicked.Add(&visit, [&, this](const std::string& email) {
    ZMAccountAnalyticsHelper::LogAccountUIButtonClick("ResetPassword");
    visit.ShowLoading();
    ZMAccountManager::Instance().ForgotPasswordWithEmail(email, Bind(&visit, [&, this, email](int code) {
                                                           visit.CloseLoading();
                                                           if (code == Success) {
                                                             HandleSent(visit, email);
                                                           } else {
                                                             ShowError(visit, page, code);
                                                           }
                                                         }));
  });
  page.Share("Email", ZMAccountHelper::Instance().EmailInForms);
  page.Open();
}

void ZMAccountFlowStepForgotPassword::HandleSent(Visit& visit, const std::string& email) {
  Inkleaf::ZMAnalytics::Instance().EngineAnalytics.LogEvent("Account_ForgotPass");
  ShowLetterNews(visit, M::ForgotPasswordSuccessMessage, email, ZMAccountUIPanelCompletePopupIconType::ZumoAndFenno,
                 Bind(&visit, [this] {
                   ZMAccountAnalyticsHelper::LogAccountUIButtonClick("ChangePassword");
                   Report(Status::InstructionsSentToEmail);
                 }));
}

void ZMAccountFlowStepForgotPassword::ShowError(Visit& visit, ZMAccountUIPanelForgotPassword& page, int code) {
  CountMessageSeen(std::to_string(code));
  const auto correct = Bind(&visit, [&page, code] {
    if (code == AccountDoesNotExist || code == InvalidEmailOrMobileFormat) page.Blame("Email");
  });
  OpenPopup(visit, {.Message = TextFor(kAnswers, code),
                    .ButtonOne = {{M::GetLocalizedMessage(M::Close), correct, true}},
                    .GenericPopupIconType = ZMAccountUIGenericPopupIconType::ZumoQuestion});
}

}  // namespace ZM::Account
