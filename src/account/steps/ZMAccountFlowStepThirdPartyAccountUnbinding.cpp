#include "account/steps/ZMAccountFlowStepThirdPartyAccountUnbinding.h"

#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"

namespace ZM::Account {

using M = ZMAccountMessages;

void ZMAccountFlowStepThirdPartyAccountUnbinding::Begin(Visit& visit) {
  PickMaker(visit);
  ZMAccountManager::Instance().OnLogOut.Add(&visit, [this] { Report(Status::Failed); });
  ZMAccountManager::Instance().UnbindFromThirdPartyLoginProvider(
      Maker().id, Bind(&visit, [&, this](int code) {
        ZMAccountLogger::Log(Label(), fmt::format("OnThirdPartyUnbindingRequestComplete responseCode : {}", code));
        visit.CloseLoading();
        if (code != Success) {
          return ShowError(visit, M::GetLocalizedMessage(M::UnbindingFailed), std::to_string(code),
                           Bind(this, [this] { Report(Status::Failed); }));
        }
        if (auto* provider = Provider()) provider->RevokeAccountAccess();
        SendBindStatus(false);
        ShowNewsOverNextPage(M::GetLocalizedMessage(M::UnbindingSuccess));
        Report(Status::Unbound);
      }));
}

}  // namespace ZM::Account
