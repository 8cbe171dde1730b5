#include "account/steps/ZMAccountFlowStepEditAccount.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountEventMessenger.h"
#include "account/ZMAccountHelper.h"
#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/PageAnswers.h"
#include "account/outside/ZMAccountBindingManager.h"
#include "account/outside/ZMAccountThirdPartyAccountServicesManager.h"
#include "account/panels/ZMAccountUIPanelEditAccount.h"
#include "account/steps/StepPopup.h"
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
  const auto leave = [this] { Report(Status::BtnCloseClicked); };
  if (!ZMAccountManager::Instance().IsUserLoggedIn()) return leave();
  ZMAccountManager::Instance().OnLogOut.Add(&visit, leave);
  auto& page = visit.Get<ZMAccountUIPanelEditAccount>();
  page.OnBtnCloseClicked.Add(&visit, leave);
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
  page.OnBtnThirdPartyBindUnbindClicked.Add(&visit, [&, this](const std::string& id) { LinkOrUnlink(visit, id); });

  const ZMAccountManager& account = ZMAccountManager::Instance();
  const std::string& identifier = account.Profile().userLoginIdentifier;
  if (account.GetAccountType() == ZMAccountData::Email) {
    page.SetEmailAccountComponents(identifier);
    ZMAccountManager::Instance().OnAccountDataRefreshSucceeded.Add(
        &visit, [&page, &identifier](bool) { page.SetEmailAccountComponents(identifier); });
  } else {
    page.SetMobileAccountComponents(identifier);
    page.ToggleThirdPartyBindUnbindButtons(
        ZMAccountThirdPartyAccountServicesManager::Instance().SupportedServiceProviderIds());
    page.SetThirdPartyBindUnbindButtonsState(account.Profile().boundPlatformDatas);
  }
  const ZMAccountBindingManager& binding = ZMAccountBindingManager::Instance();
  if (binding.IsAccountBindingEnabled) page.SetWechatBindingStatus(binding.IsBinding);
  page.Open();
  ZMAccountManager::Instance().RefreshAfterLetter();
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

void ZMAccountFlowStepEditAccount::LinkOrUnlink(Visit& visit, const std::string& providerId) {
  const bool isBound = ZMAccountHelper::IsLinked(ZMAccountManager::Instance().Profile().boundPlatformDatas, providerId);
  Inkleaf::ZMAnalytics::Instance().SensorsData.LogEvent(
      isBound ? "Account_ThirdParty_Unbind_Button" : "Account_ThirdParty_Bind_Button",
      Inkleaf::AnalyticsParameters{{"ThirdParty", providerId}});
  const auto goOn = [this, providerId, isBound] {
    ZMAccountEventMessenger::Instance().OnThirdPartyAccountServiceSelectedForAction(providerId);
    Report(isBound ? Status::BtnUnbindFromThirdPartyClicked : Status::BtnBindToThirdPartyClicked);
  };
  if (!isBound) return goOn();
  using Words = ZMAccountThirdPartyLocalizationHelper;
  AskParent(visit,
            {.Message = Words::GetLocalizationWithThirdPartyName(M::UnlinkWarning, providerId),
             .GenericPopupIconType = ZMAccountUIGenericPopupIconType::ZumoQuestion},
            Bind(&visit, goOn));
}

void ZMAccountFlowStepEditAccount::DeleteAccount(Visit& visit) {
  const auto goOn = [this] {
    ZMAccountAnalyticsHelper::LogAccountUIButtonClick("DeleteAccount");
    Report(Status::BtnDeleteAccountClicked);
  };
  if (ZMAccountManager::Instance().GetAccountType() == ZMAccountData::Email) return goOn();
  Inkleaf::ZMAnalytics::Instance().SensorsData.LogEvent("Account_DeleteTap");
  const bool isLandscape = Base::ZMBaseOrientationController::Instance().IsLandscape();
  AskParent(visit,
            {.Title = isLandscape ? "" : M::GetLocalizedMessage(M::DeleteAccountWarningTitle),
             .Message = M::GetLocalizedMessage(isLandscape ? M::DeleteMobileNumberWarningMessage
                                                           : M::DeleteAccountWarningMessage),
             .GenericPopupIconType = ZMAccountUIGenericPopupIconType::ZumoQuestion},
            Bind(&visit, goOn), Bind(&visit, [this] { ZMAccountLogger::Log(Label(), "Cancel to Delete account"); }));
}

}  // namespace ZM::Account
