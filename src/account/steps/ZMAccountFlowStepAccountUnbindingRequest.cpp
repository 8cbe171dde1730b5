#include "account/steps/ZMAccountFlowStepAccountUnbindingRequest.h"

#include "account/ZMAccountAnalytics.h"
#include "account/family/ZMAccountManager.h"
#include "account/outside/ZMAccountBindingManager.h"
#include "account/panels/SmallPanels.h"
#include "account/steps/StepPopup.h"

namespace ZM::Account {
namespace {

ZMAccountBindingManager& Binding() { return ZMAccountBindingManager::Instance(); }
std::string TextOf(const char* key) { return Binding().GetLocalizedMessage(key); }

}  // namespace

void ZMAccountFlowStepAccountUnbindingRequest::Begin(Visit& visit) {
  OnScreen(true);
  if (!Binding().IsAccountBindingEnabled) return Report(Status::BtnCancelClicked);
  ZMAccountManager::Instance().OnLogOut.Add(&visit, [this] { Report(Status::BtnCancelClicked); });
  visit.Get<ZMAccountUIPanelWall>().Open();
  const auto unlink = [&visit] {
    visit.ShowLoading();
    Binding().Unbind();
    ZMAccountBindingAnalyticsEvents::SendAccountUnbindingPopupConfirmedEvent();
  };
  const auto cancel = [this] {
    Report(Status::BtnCancelClicked);
    ZMAccountBindingAnalyticsEvents::SendAccountUnbindingPopupCloseEvent();
  };
  Binding().OnAccountUnbindingRequestComplete.Add(&visit, [&, this](bool isUnbound) { ShowResult(visit, isUnbound); });
  OpenPopup(visit, {.Message = TextOf("UnbindingConfirmMessageTextKey"),
                    .ButtonOne = {{TextOf("AccountBindingOKButtonTextKey"), Bind(&visit, unlink), true}},
                    .ButtonTwo = {{TextOf("AccountBindingCancelButtonTextKey"), Bind(this, cancel)}},
                    .GenericPopupIconType = ZMAccountUIGenericPopupIconType::ZumoQuestion});
}

void ZMAccountFlowStepAccountUnbindingRequest::ShowResult(Visit& visit, bool isUnbound) {
  visit.CloseLoading();
  const Status status = isUnbound ? Status::UnbindSuccess : Status::UnbindFailed;
  OpenPopup(
      visit,
      {.Message = TextOf(isUnbound ? "UnbindingSuccessfulTextKey" : "UnbindingFailedTextKey"),
       .ButtonOne = {{TextOf("AccountBindingKnownButtonTextKey"), Bind(this, [this, status] { Report(status); })}}});
}

}  // namespace ZM::Account
