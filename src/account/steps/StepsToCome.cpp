#include "account/steps/AccountBindingSteps.h"
#include "account/steps/ZMAccountFlowStepAccountUnbindingRequest.h"
#include "account/steps/ZMAccountFlowStepGetOneClickLoginPhoneInfo.h"
#include "account/steps/ZMAccountFlowStepOneClickLogin.h"
#include "account/steps/ZMAccountFlowStepThirdPartyAccountBinding.h"
#include "account/steps/ZMAccountFlowStepThirdPartyAccountLogin.h"
#include "account/steps/ZMAccountFlowStepThirdPartyAccountUnbinding.h"
#include "account/steps/ZMAccountFlowStepThirdPartyLoginBind.h"

// Steps whose pages are on their way: each reports at once that it was closed. Who brings one takes its line away here.

namespace ZM::Account {

void ZMAccountFlowStepAccountUnbindingRequest::Begin(Visit&) { Report(Status::BtnCloseClicked); }
void ZMAccountFlowStepThirdPartyAccountBinding::Begin(Visit&) { Report(Status::Failed); }
void ZMAccountFlowStepThirdPartyAccountUnbinding::Begin(Visit&) { Report(Status::Failed); }
void ZMAccountFlowStepThirdPartyAccountLogin::Begin(Visit&) { Report(Status::Canceled); }
void ZMAccountFlowStepThirdPartyLoginBind::Begin(Visit&) { Report(Status::BtnCloseClicked); }
void ZMAccountFlowStepOneClickLogin::Begin(Visit&) { Report(Status::Close); }
void ZMAccountFlowStepGetOneClickLoginPhoneInfo::Begin(Visit&) { Report(Status::Failure); }
void ZMAccountFlowStepAccountBindingPage::Begin(Visit&) { Report(Status::BtnSkipClicked); }
void ZMAccountFlowStepAccountBindingRequest::Begin(Visit&) { Report(Status::AccountBindingCanceled); }
void ZMAccountFlowStepAccountBindingQRCodePage::Begin(Visit&) { Report(Status::BtnCloseClicked); }
void ZMAccountFlowStepAccountBindingSucceed::Begin(Visit&) { Report(Status::BtnCloseClicked); }

}  // namespace ZM::Account
