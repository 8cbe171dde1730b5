#include "account/steps/ZMAccountFlowStepAccountSettings.h"
#include "account/steps/ZMAccountFlowStepDeleteAccount.h"
#include "account/steps/ZMAccountFlowStepDeleteAccountMobileNumber.h"
#include "account/steps/ZMAccountFlowStepEditAccount.h"
#include "account/steps/ZMAccountFlowStepForgotPassword.h"
#include "account/steps/ZMAccountFlowStepLoginWithEmail.h"
#include "account/steps/ZMAccountFlowStepProfile.h"
#include "account/steps/ZMAccountFlowStepSignUpWithEmail.h"
#include "account/steps/ZMAccountFlowStepUpdateEmail.h"

// Steps whose pages are on their way: each reports at once that it was closed. Who brings one takes its line away here.

namespace ZM::Account {

void ZMAccountFlowStepProfile::Begin(Visit&) { Report(Status::BtnCloseClicked); }
void ZMAccountFlowStepSignUpWithEmail::Begin(Visit&) { Report(Status::BtnCloseClicked); }
void ZMAccountFlowStepLoginWithEmail::Begin(Visit&) { Report(Status::BtnCloseClicked); }
void ZMAccountFlowStepForgotPassword::Begin(Visit&) { Report(Status::BtnCloseClicked); }
void ZMAccountFlowStepAccountSettings::Begin(Visit&) { Report(Status::BtnCloseClicked); }
void ZMAccountFlowStepEditAccount::Begin(Visit&) { Report(Status::BtnCloseClicked); }
void ZMAccountFlowStepUpdateEmail::Begin(Visit&) { Report(Status::BtnCloseClicked); }
void ZMAccountFlowStepDeleteAccount::Begin(Visit&) { Report(Status::BtnCloseClicked); }
void ZMAccountFlowStepDeleteAccountMobileNumber::Begin(Visit&) { Report(Status::BtnCloseClicked); }

}  // namespace ZM::Account
