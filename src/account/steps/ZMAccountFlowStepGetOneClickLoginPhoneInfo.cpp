#include "account/steps/ZMAccountFlowStepGetOneClickLoginPhoneInfo.h"

#include "account/family/AccountCodes.h"
#include "account/panels/SmallPanels.h"

namespace ZM::Account {

void ZMAccountFlowStepGetOneClickLoginPhoneInfo::Begin(Visit& visit) {
  visit.Get<ZMAccountUIPanelWall>().Open();
  visit.ShowLoading();
  carrier = std::make_unique<CarrierVerifier>();
  carrier->FetchPhoneInfo(Bind(
      &visit, [this](int code, const std::string&) { Report(code == Success ? Status::Success : Status::Failure); }));
}

}  // namespace ZM::Account
