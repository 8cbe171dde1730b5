#include "account/steps/PhoneMakerStep.h"

#include "account/ZMAccountEventMessenger.h"
#include "account/ZMAccountMessages.h"
#include "account/flows/PageAnswers.h"
#include "account/outside/ZMAccountThirdPartyAccountServicesManager.h"
#include "account/panels/SmallPanels.h"
#include "account/steps/StepPopup.h"
#include "analytics/ZMAnalytics.h"

#include <algorithm>

namespace ZM::Account {
namespace {

using M = ZMAccountMessages;

constexpr PhoneMaker kMakers[] = {
    {AccountServiceProviderId::Huawei, "HW_Login", "Account_HuaweiLogin_Open", ZMAccountErrorPrefixes::BackendError},
    {AccountServiceProviderId::Xiaomi, "XM_Login", "Account_XiaomiLogin_Open", ""},
};

ZMAccountThirdPartyAccountServicesManager& Services() { return ZMAccountThirdPartyAccountServicesManager::Instance(); }

ZMAccountUIGenericPopupConfig News(const std::string& message, engine::Callback<> confirmed = {}) {
  return {.Message = message, .ButtonOne = {{M::GetLocalizedMessage(M::OK), std::move(confirmed), true}}};
}

}  // namespace

void PhoneMakerStep::PickMaker(Visit& visit) {
  visit.Get<ZMAccountUIPanelWall>().Open();
  visit.ShowLoading();
  const auto picked =
      std::ranges::find(kMakers, Services().SelectedThirdPartyAccountServiceId(), [](auto& one) { return one.id; });
  maker = picked == std::end(kMakers) ? kMakers : picked;
}

ThirdPartyAccountServiceProvider* PhoneMakerStep::Provider() const {
  return Services().GetSupportedAccountServiceProvider(maker->id);
}

void PhoneMakerStep::SignInAtMaker(Visit& visit, engine::Callback<const std::string&> answer) {
  ThirdPartyAccountServiceProvider* provider = Provider();
  if (!provider) return answer("");
  provider->OnLoginComplete.RemoveAllOf(&visit);
  provider->OnLoginComplete.Add(&visit, [&visit, provider, answer](const std::string& proof) {
    provider->OnLoginComplete.RemoveAllOf(&visit);
    answer(proof);
  });
  provider->TryLogIn();
}

void PhoneMakerStep::End() { ZMAccountEventMessenger::Instance().OnThirdPartyAccountServiceFlowCompleted(); }

void PhoneMakerStep::ShowNews(Visit& visit, const std::string& message, engine::Callback<> confirmed) {
  OpenPopup(visit, News(message, std::move(confirmed)));
}
void PhoneMakerStep::ShowNewsOverNextPage(const std::string& message) { OpenPopupForNextPage(News(message)); }

void PhoneMakerStep::ShowError(Visit& visit, const std::string& message, const std::string& errorCode,
                               engine::Callback<> confirmed, const char* prefix) {
  CountMessageSeen(errorCode);
  OpenPopup(visit, {.Message = message,
                    .ButtonOne = {{M::GetLocalizedMessage(M::Close), std::move(confirmed), true}},
                    .GenericPopupIconType = ZMAccountUIGenericPopupIconType::ZumoQuestion,
                    .ErrorCode = prefix + errorCode});
}

void PhoneMakerStep::SendBindStatus(bool isBound) const {
  Inkleaf::AnalyticsParameters parameters{{"ThirdParty", maker->id}, {"Status", isBound}};
  Inkleaf::ZMAnalytics::Instance().SensorsData.LogEvent("Account_ThirdParty_Bind_Status", parameters);
}

}  // namespace ZM::Account
