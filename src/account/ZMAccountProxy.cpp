#include "account/ZMAccountProxy.h"

#include "account/ZMAccount.h"
#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMyCenterButton.h"
#include "account/ZMAccountWelcomeBackToast.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/ZMAccountFlowManager.h"
#include "common/timing/Later.h"
#include "framework/ZMBase.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ServiceEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "ui-services/popups/AccountPages.h"

namespace ZM::Account {
namespace {

constexpr const char* kTag = "ZMAccountService";

template <class Event>
Event& The() {
  return Base::ZMBaseEventAggregator::GetEvent<Event>();
}

}  // namespace

void ZMAccountProxy::Initialize() {
  if (std::exchange(isInitialized, true)) return;
  The<Base::OnAllServicesCanEnable>().Subscribe(this, [this] {
    canLoadAccountService = true;
    TryLoadAccountService();
  });
  The<Base::OnAllServicesDisabled>().Subscribe(this, [this] { canLoadAccountService = accountServiceLoaded = false; });
  The<Base::OnModuleScreenGrantedEvent>().Subscribe(this, [this](const std::string& key) {
    if (key == GetModuleKey()) isInBackground = false;
  });
  ZMAccountFlowManager::Instance().OnConnectedOnline.Add(this, &ZMAccountProxy::HandleConnectedOnline);
  ZMAccount::Instance().OnAccountModuleInitialized.Add(this, [this] { ReportInitialized(); });
  ZMAccount::Instance().Initialize();
}

void ZMAccountProxy::Launch() {
  TryLoadAccountService();
  const bool isFirst = !std::exchange(isLaunched, true);
  if (isFirst && ZMAccountFlowManager::Instance().IsOnline()) HandleConnectedOnline();
  ReportLaunched();
}

void ZMAccountProxy::HandleConnectedOnline() {
  if (isLaunched && ZMAccountManager::Instance().IsUserLoggedIn()) ZMAccountWelcomeBackToast::TryShowToast();
  TryLoadAccountService();
}

void ZMAccountProxy::TryLoadAccountService() {
  const bool isAlwaysShown = Base::ZMBase::Instance().RuntimeCoreData().accountInformationData.alwaysShowAccountEnabled;
  if (ZMAccountDataManager::Instance().AccountFlowType() == ZMAccountData::None && !isAlwaysShown) {
    return ZMAccountLogger::Log(kTag, "No Account Flow For My Center Button");
  }
  if (accountServiceLoaded || !canLoadAccountService) return;
  accountServiceLoaded = true;
  const auto open = [] {
    // An entry that is always shown is there even if the application was started offline.
    Inkleaf::DelayInvoker::Instance().Start(
        Inkleaf::AccountPages::Open(+[] { ZMAccount::Instance().OpenAccountModule("ZMMyCenter", {}); }));
  };
  if (auto* face = AddButton("MyCenterMenuItem/ZMAccountButtonContent", Bind(this, open))) {
    face->Need<ZMAccountMyCenterButton>().Initialize();
  }
}

bool ZMAccountProxy::IsModuleOnScreen() const { return ZMAccount::Instance().IsOnScreen(); }
bool ZMAccountProxy::TryMoveModuleToScreen() {
  isInBackground = false;
  return true;
}
bool ZMAccountProxy::TryMoveModuleToBackground() {
  isInBackground = true;
  return true;
}

}  // namespace ZM::Account
