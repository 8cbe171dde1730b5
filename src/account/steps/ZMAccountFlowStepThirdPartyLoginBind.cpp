#include "account/steps/ZMAccountFlowStepThirdPartyLoginBind.h"

#include "account/ZMAccountMessages.h"
#include "account/steps/StepPopup.h"

namespace ZM::Account {

using M = ZMAccountMessages;

void ZMAccountFlowStepThirdPartyLoginBind::Begin(Visit& visit) {
  OnScreen(true);
  auto& page = visit.Get<ZMAccountUIPanelMobileThirdPartyLoginBind>();
  LogToSensorsData("Account_Login_SignUp_Open");
  Wire(visit, page);
  WireAgreement(visit, page);
  page.OnBtnCloseClicked.Add(&visit, [&, this] {
    Count("HomeButton");
    AskToStay(visit);
  });
  page.Open();
}

void ZMAccountFlowStepThirdPartyLoginBind::AskToStay(Visit& visit) {
  OpenPopup(visit, {.Message = M::GetLocalizedMessage(M::CloseThirdPartyLoginBindMessage),
                    .ButtonOne = {{.ButtonText = M::GetLocalizedMessage(M::ContinueBinding), .AutoClose = true}},
                    .ButtonTwo = {{.ButtonText = M::GetLocalizedMessage(M::Exit),
                                   .OnButtonClick = Bind(this, [this] { Report(Status::BtnCloseClicked); }),
                                   .AutoClose = true}}});
}

void ZMAccountFlowStepThirdPartyLoginBind::GoOn(bool isNewAccount) {
  Report(isNewAccount ? Status::OnNewAccountCreated : Status::OnAccountLoggedIn);
}

}  // namespace ZM::Account
