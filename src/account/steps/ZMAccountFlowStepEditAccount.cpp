#include "account/steps/ZMAccountFlowStepEditAccount.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/PageAnswers.h"
#include "account/outside/ZMAccountBindingManager.h"
#include "account/panels/ZMAccountUIGenericPopup.h"
#include "account/panels/ZMAccountUIPanelEditAccount.h"
#include "analytics/ZMAnalytics.h"
#include "engine/native/Desktop.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

namespace ZM::Account {
namespace {

using M = ZMAccountMessages;

constexpr PageAnswer kPasswordAnswers[] = {
    {LinkExpired, M::UpdatePasswordUrlExpired},
    {UserIsNotActive, M::ActivateYourAccount},
    {kAnyOther, M::SomethingWentWrong},
};

}  // namespace

void ZMAccountFlowStepEditAccount::Begin(Visit& visit) {
  OnScreen(true);
  auto& page = visit.Get<ZMAccountUIPanelEditAccount>();
  page.OnBtnCloseClicked.Add(&visit, [this] { Report(Status::BtnCloseClicked); });
  page.OnBtnUpdateEmailClicked.Add(&visit, [this] { Report(Status::BtnUpdateEmailClicked); });
  page.OnBtnUpdatePasswordClicked.Add(&visit, [&, this] { UpdatePassword(visit, page); });
  page.OnBtnDeleteAccountClicked.Add(&visit, [&, this] { DeleteAccount(visit); });
  page.OnBtnAccountBindingClicked.Add(&visit, [this] {
    Report(Status::BtnAccountBindingClicked);
    ZMAccountBindingAnalyticsEvents::SendAccountBindingButtonTapEvent();
  });
  page.OnBtnAccountUnBindingClicked.Add(&visit, [this] {
    Report(Status::BtnAccountUnBindingClicked);
    ZMAccountBindingAnalyticsEvents::SendUnbindingButtonTapEvent();
  });

  const ZMAccountManager& account = ZMAccountManager::Instance();
  const std::string& identifier = account.Profile().userLoginIdentifier;
  account.GetAccountType() == ZMAccountData::Email ? page.SetEmailAccountComponents(identifier)
                                                   : page.SetMobileAccountComponents(identifier);
  const ZMAccountBindingManager& binding = ZMAccountBindingManager::Instance();
  if (binding.IsAccountBindingEnabled) page.SetWechatBindingStatus(binding.IsBinding);
  page.Open();
}

void ZMAccountFlowStepEditAccount::UpdatePassword(Visit& visit, ZMAccountUIPanelEditAccount& page) {
  visit.ShowLoading();
  ZMAccountManager::Instance().UpdatePassword(Bind(&visit, [&, this](int code, const std::string& url) {
    ZMAccountLogger::Log(Label(), "OnPasswordUpdateResult called");
    visit.CloseLoading();
    if (code != Success) {
      return ShowPageError(page, {nullptr, nullptr, ZMAccountErrorPrefixes::BackendError, kPasswordAnswers, true},
                           code);
    }
    Inkleaf::ZMAnalytics::Instance().EngineAnalytics.LogEvent("Account_UpdatePass");
    engine::Desktop::OpenAddress(url);
  }));
}

void ZMAccountFlowStepEditAccount::DeleteAccount(Visit& visit) {
  const auto goOn = [this] {
    ZMAccountAnalyticsHelper::LogAccountUIButtonClick("DeleteAccount");
    Report(Status::BtnDeleteAccountClicked);
  };
  if (ZMAccountManager::Instance().GetAccountType() == ZMAccountData::Email) return goOn();
  Inkleaf::ZMAnalytics::Instance().SensorsData.LogEvent("Account_DeleteTap");
  const bool isLandscape = Base::ZMBaseOrientationController::Instance().IsLandscape();
  visit.Get<ZMAccountUIGenericPopup>().Ask(
      {.Title = isLandscape ? "" : M::GetLocalizedMessage(M::DeleteAccountWarningTitle),
       .Message =
           M::GetLocalizedMessage(isLandscape ? M::DeleteMobileNumberWarningMessage : M::DeleteAccountWarningMessage),
       .GenericPopupIconType = ZMAccountUIGenericPopupIconType::ZumoQuestion},
      Bind(&visit, goOn), Bind(&visit, [this] { ZMAccountLogger::Log(Label(), "Cancel to Delete account"); }));
}

}  // namespace ZM::Account
