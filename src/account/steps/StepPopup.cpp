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

void FinishLogOut(engine::Callback<bool> ended) {
  ZMAccountManager& account = ZMAccountManager::Instance();
  if (account.EraseStoredData()) return ended(true);
  const auto closed = [ended](bool isTriedAgain) { isTriedAgain ? FinishLogOut(ended) : ended(false); };
  Base::ZMBasePopupsProxyManager::Instance().ShowPopup(
      {.message = ZMAccountMessages::GetLocalizedMessage(ZMAccountMessages::StorageFailed),
       .rightButton = Base::ZMBaseConnectionLocalizedMessages::TryAgain(),
       .leftButton = ZMAccountMessages::GetLocalizedMessage(ZMAccountMessages::Cancel),
       .icon = "Fenno_Annoyed",
       .onClosed = Bind(&account, closed)});
}

void OpenPopupForNextPage(const ZMAccountUIGenericPopupConfig& config) {
  Open(ZMAccountUIManager::Instance().GetNewPanelInstance<ZMAccountUIGenericPopup>(), config);
}

}  // namespace ZM::Account
