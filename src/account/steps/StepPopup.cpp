#include "account/steps/StepPopup.h"

#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/ZMAccountFlowStep.h"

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

void SayFarewell(Visit& visit, engine::Callback<> confirmed) {
  using M = ZMAccountMessages;
  OpenPopup(visit, {.Message = M::GetLocalizedMessage(M::DeleteMobileNumberSuccessMessage),
                    .ButtonOne = {{M::GetLocalizedMessage(M::OK), std::move(confirmed), true}}});
  ZMAccountManager::Instance().OnLogOut.RemoveAllOf(&visit);  // the news stays
  ZMAccountManager::Instance().LogOut();
}

void OpenPopupForNextPage(const ZMAccountUIGenericPopupConfig& config) {
  Open(ZMAccountUIManager::Instance().GetNewPanelInstance<ZMAccountUIGenericPopup>(), config);
}

}  // namespace ZM::Account
