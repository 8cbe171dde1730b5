#include "account/steps/ZMAccountFlowStepNonSkippable.h"

#include "account/ZMAccount.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/panels/ZMAccountUIGenericPopup.h"

namespace ZM::Account {

void ZMAccountFlowStepNonSkippable::Begin(Visit& visit) {
  OnScreen(true);
  if (ZMAccountManager::Instance().IsUserLoggedIn()) {
    Report(Status::UserLoggedIn);
    return ZMAccount::Instance().OnNonSkippableFlowActivateGameRewards();
  }
  using Messages = ZMAccountMessages;
  auto& popup = visit.Get<ZMAccountUIGenericPopup>();
  popup.SetGenericPopupConfig(
      {.Message = Messages::GetLocalizedMessage(Messages::PleaseCheckInternetAndTryAgain),
       .ButtonOne =
           ZMAccountUIGenericPopupButtonConfig{Messages::GetLocalizedMessage(Messages::OK),
                                               engine::Bind(&visit, [this] { Report(Status::UserNotLoggedIn); })},
       .GenericPopupIconType = ZMAccountUIGenericPopupIconType::ZumoQuestion});
  popup.Open();
}

}  // namespace ZM::Account
