#include "account/steps/ZMAccountFlowStepWelcome.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountEventMessenger.h"
#include "account/ZMAccountHelper.h"
#include "account/ZMAccountLoginGuidance.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/outside/ZMAccountThirdPartyAccountServicesManager.h"
#include "account/panels/ZMAccountUIPanelWelcome.h"
#include "analytics/ZMAnalytics.h"
#include "ui-services/lock/ZMParentsLockManager.h"

#include <utility>

namespace ZM::Account {

void ZMAccountFlowStepWelcome::Begin(Visit& visit) {
  OnScreen(true);
  auto& page = visit.Get<ZMAccountUIPanelWelcome>();
  page.ConfigureForLoginType(ZMAccountDataManager::Instance().AccountFlowType(),
                             ZMAccountThirdPartyAccountServicesManager::Instance().SupportedServiceProviderIds());
  if (const auto& buttons = page.AccountWelcomeUiButtons) {
    const auto goTo = [&](Status status) { return [&, this, status] { Leave(visit, page, status); }; };
    const auto goToMaker = [&, this](const std::string& id) {
      Leave(visit, page, Status::BtnThirdPartyAccountClicked, id);
    };
    buttons->emailButtonGroup->OnBtnSignUpClicked().Add(&visit, goTo(Status::BtnSignUpClicked));
    buttons->emailButtonGroup->OnBtnLoginClicked().Add(&visit, goTo(Status::BtnLogInClicked));
    buttons->emailButtonGroup->OnBtnThirdPartyClicked.Add(&visit, goToMaker);
    buttons->mobileButtonGroup->OnBtnLoginSignUpClicked().Add(&visit, goTo(Status::BtnLogInSignUpClicked));
    buttons->mobileButtonGroup->OnBtnThirdPartyClicked.Add(&visit, goToMaker);
    buttons->OnBtnSkipClicked.Add(&visit, [&, this] { Skip(page); });
  }
  WireCustomButtons(visit, page);
  page.OnCustomButtonSetup.Add(&visit, [&, this] { WireCustomButtons(visit, page); });
  page.Open();
  if (const std::string from = std::exchange(ZMAccountHelper::Instance().WelcomePagePointFrom, ""); !from.empty()) {
    Inkleaf::ZMAnalytics::Instance().SensorsData.LogEvent("Account_WeclomeScreen_Display", {{{"Source", from}}});
  }
}

void ZMAccountFlowStepWelcome::WireCustomButtons(Visit& visit, ZMAccountUIPanelWelcome& page) {
  const struct {
    const engine::Ref<ZMAccountWelcomePageCustomButton>& button;
    Status status;
    const char* providerId = "";
  } rows[] = {
      {page.CustomSkipButton, Status::BtnSkipClicked},
      {page.CustomLoginButton, Status::BtnLogInClicked},
      {page.CustomSignUpButton, Status::BtnSignUpClicked},
      {page.CustomLoginSignUpButton, Status::BtnLogInSignUpClicked},
      {page.CustomXiaomiButton, Status::BtnThirdPartyAccountClicked, "Xiaomi"},
      {page.CustomHuaweiButton, Status::BtnThirdPartyAccountClicked, "Huawei"},
  };
  for (const auto& row : rows) {
    if (!row.button) continue;
    row.button->OnCustomButtonLogicTriggered.RemoveAllOf(&visit);
    row.button->OnCustomButtonLogicTriggered.Add(&visit, [&, this, status = row.status, id = row.providerId] {
      if (status == Status::BtnSkipClicked) {
        Skip(page);
      } else {
        Leave(visit, page, status, id);
      }
    });
  }
}

void ZMAccountFlowStepWelcome::Leave(Visit& visit, ZMAccountUIPanelWelcome& page, Status status,
                                     const std::string& providerId) {
  if (std::exchange(page.IsReceivingInputBlocked, true)) return;
  const auto go = [this, status, providerId] {
    if (!providerId.empty()) {
      ZMAccountEventMessenger::Instance().OnThirdPartyAccountServiceSelectedForAction(providerId);
    }
    Complete(status);
  };
  if (ZMAccountHelper::Instance().CanSkipParentsLock) return go();
  Inkleaf::ZMParentsLockManager::Show(Bind(&visit, [&page, go](bool isPassed) {
    if (isPassed) return go();
    page.IsReceivingInputBlocked = false;
  }));
}

void ZMAccountFlowStepWelcome::Skip(ZMAccountUIPanelWelcome& page) {
  if (std::exchange(page.IsReceivingInputBlocked, true)) return;
  ZMAccountAnalyticsHelper::ReportEvent("Account_WelcomeScreen_Skipped");
  Complete(Status::BtnSkipClicked);
}

void ZMAccountFlowStepWelcome::Complete(Status status) {
  ZMAccountLoginGuidance::StopGuidanceRequiredSFX();
  Report(status);
}

}  // namespace ZM::Account
