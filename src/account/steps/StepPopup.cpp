#include "account/steps/StepPopup.h"

#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/ZMAccountFlowStep.h"
#include "framework/connection/ZMBaseConnectionLocalizedMessages.h"
#include "framework/proxies/ZMBasePopupsProxyManager.h"

namespace ZM::Account {
namespace {

void Open(ZMAccountUIGenericPopup& popup, const ZMAccountUIGenericPopupConfig& config) {
  popup.SetGenericPopupConfig(config);
  popup.OnPanelAndroidBackButtonTapped.Add(
      &popup, [&popup, last = config.ButtonTwo ? *config.ButtonTwo : config.ButtonOne.value()] {
        last.OnButtonClick();
        if (last.AutoClose) popup.Close();
      });
  popup.Open();
}

/// Repeats what this device's storage refuses, as long as the parent wants to try.
void Store(const char* refusal, bool (ZMAccountManager::*store)(), const engine::Callback<bool>& ended) {
  ZMAccountManager& account = ZMAccountManager::Instance();
  if ((account.*store)()) return ended(true);
  const auto closed = [=](bool isTriedAgain) { isTriedAgain ? Store(refusal, store, ended) : ended(false); };
  Base::ZMBasePopupsProxyManager::Instance().ShowPopup(
      {.message = ZMAccountMessages::GetLocalizedMessage(refusal),
       .rightButton = Base::ZMBaseConnectionLocalizedMessages::TryAgain(),
       .leftButton = ZMAccountMessages::GetLocalizedMessage(ZMAccountMessages::Cancel),
       .icon = "Fenno_Annoyed",
       .onClosed = Bind(&account, closed)});
}

}  // namespace

void OpenPopup(Visit& visit, const ZMAccountUIGenericPopupConfig& config) {
  Open(visit.Get<ZMAccountUIGenericPopup>(), config);
}

void AskParent(Visit& visit, ZMAccountUIGenericPopupConfig question, engine::Callback<> confirmed,
               engine::Callback<> canceled) {
  using M = ZMAccountMessages;
  question.ButtonOne = {M::GetLocalizedMessage(M::OK), std::move(confirmed), true};
  question.ButtonTwo = {M::GetLocalizedMessage(M::Cancel), std::move(canceled), true};
  OpenPopup(visit, question);
}

void FinishSignIn() { Store(ZMAccountMessages::SignInNotStored, &ZMAccountManager::StoreSignIn, {}); }

void FinishLogOut(const engine::Callback<bool>& ended) {
  Store(ZMAccountMessages::StorageFailed, &ZMAccountManager::EraseStoredData, ended);
}

void SayFarewell(Visit& visit, engine::Callback<> confirmed) {
  using M = ZMAccountMessages;
  ZMAccountManager::Instance().OnLogOut.RemoveAllOf(&visit);  // there is news to tell
  ZMAccountManager::Instance().LogOut();
  FinishLogOut(Bind(&visit, [&visit, confirmed](bool isErased) {
    if (!isErased) return confirmed();
    OpenPopup(visit, {.Message = M::GetLocalizedMessage(M::DeleteMobileNumberSuccessMessage),
                      .ButtonOne = {{M::GetLocalizedMessage(M::OK), confirmed, true}}});
  }));
}

void OpenPopupForNextPage(const ZMAccountUIGenericPopupConfig& config) {
  Open(ZMAccountUIManager::Instance().GetNewPanelInstance<ZMAccountUIGenericPopup>(), config);
}

}  // namespace ZM::Account
