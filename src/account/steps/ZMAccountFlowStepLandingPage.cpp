#include "account/steps/ZMAccountFlowStepLandingPage.h"

#include "account/ZMAccount.h"
#include "account/ZMAccountEventMessenger.h"
#include "account/ZMAccountHelper.h"
#include "account/panels/ZMAccountUIManager.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"

namespace ZM::Account {

void ZMAccountFlowStepLandingPage::Begin(Visit& visit) {
  const auto hide = [this] {
    ZMAccountUIManager::Instance().ToggleCamera(false);
    OnScreen(false);
  };
  if (!ZMAccount::Instance().IsAccountSuspendedPopupVisible) hide();
  ZMAccountEventMessenger& messenger = ZMAccountEventMessenger::Instance();
  messenger.OnInitialAccountModuleIsOutOffScreen();
  messenger.OnOpenAccountModule.Add(
      &visit, [this](const std::string& accessPoint, const ZMAccountOpenConfig& config) { Open(accessPoint, config); });
  messenger.OnCloseSuspendedPopup.Add(&visit, hide);
  ZMAccountHelper::Instance().EmailInForms.clear();
  ZMAccountHelper::Instance().NumberInForms.clear();
  ZMAccountHelper::Instance().IsOpenFromMyCenter = false;
  ZMAccountHelper::Instance().CanSkipParentsLock = false;
  Base::Account::ZMBaseAccountProxyManager::Instance().OnAccountLandingPageShown();
}

void ZMAccountFlowStepLandingPage::Open(const std::string& accessPoint, const ZMAccountOpenConfig& config) {
  ZMAccountHelper& helper = ZMAccountHelper::Instance();
  static_cast<ZMAccountOpenConfig&>(helper) = config;
  helper.SetStartPoint(accessPoint);
  helper.IsOpenFromMyCenter = accessPoint == "ZMMyCenter";
  helper.CanSkipParentsLock = !config.ShowParentsLock;
  if (accessPoint.ends_with("MyCenter")) ZMAccountUIManager::Instance().NotePageLeft();  // the centre has the same wall
  Base::ZMBaseEventAggregator::GetEvent<Base::OnModuleScreenRequestEvent>().Publish("ZMAccount");
  OnScreen(true);
  Report(Status::BtnAccountSettingsClicked);
}

void ZMAccountFlowStepLandingPage::End() { ZMAccountUIManager::Instance().ToggleCamera(true); }

}  // namespace ZM::Account
