#include "account/steps/StepPopup.h"

#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/ZMAccountFlowStep.h"
#include "engine/scene/World.h"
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

/// The popup about a sign-in that wasn't stored.
struct SignInPopup {
  std::int64_t id = 0;
};
struct LockedTokenPopup {
  std::int64_t id = 0;
};

/// Tells what this device's storage refuses. Calls back with true if it shall be tried again.
std::int64_t TellRefusal(const char* refusal, engine::Callback<bool> closed) {
  return Base::ZMBasePopupsProxyManager::Instance().ShowPopup(
      {.message = ZMAccountMessages::GetLocalizedMessage(refusal),
       .rightButton = Base::ZMBaseConnectionLocalizedMessages::TryAgain(),
       .leftButton = ZMAccountMessages::GetLocalizedMessage(ZMAccountMessages::Cancel),
       .icon = "Fenno_Annoyed",
       .onClosed = std::move(closed)});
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

void FinishSignIn() {
  ZMAccountManager& account = ZMAccountManager::Instance();
  std::int64_t& popup = engine::World::Get().Part<SignInPopup>().id;
  Base::ZMBasePopupsProxyManager::Instance().ClosePopup(std::exchange(popup, 0));  // that family may have signed out
  if (account.StoreSignIn()) return;
  popup = TellRefusal(ZMAccountMessages::SignInNotStored, Bind(&account, [](bool isTriedAgain) {
                        if (isTriedAgain) FinishSignIn();
                      }));
}

void AskForLockedToken() {
  ZMAccountManager& account = ZMAccountManager::Instance();
  std::int64_t& popup = engine::World::Get().Part<LockedTokenPopup>().id;
  if (!account.IsTokenMissing()) return Base::ZMBasePopupsProxyManager::Instance().ClosePopup(std::exchange(popup, 0));
  if (popup != 0) return;
  popup = TellRefusal(ZMAccountMessages::CredentialsLocked, Bind(&account, [&account, &popup](bool isTriedAgain) {
                        popup = 0;
                        if (isTriedAgain) account.RefreshAccountData();
                      }));
}

void TellEndOfSignIn(int code) {
  using M = ZMAccountMessages;
  Base::ZMBasePopupsProxyManager::Instance().ShowPopup(
      {.message = M::GetLocalizedMessage(code == UserAlreadyDeactivated ? M::AccountIsGone : M::SignInEnded),
       .rightButton = M::GetLocalizedMessage(M::OK),
       .icon = "Fenno_Annoyed"});
}

void FinishLogOut(const engine::Callback<bool>& ended) {
  ZMAccountManager& account = ZMAccountManager::Instance();
  if (account.EraseStoredData()) return ended(true);
  TellRefusal(ZMAccountMessages::StorageFailed,
              Bind(&account, [ended](bool isTriedAgain) { isTriedAgain ? FinishLogOut(ended) : ended(false); }));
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
