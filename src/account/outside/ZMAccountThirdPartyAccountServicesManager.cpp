#include "account/outside/ZMAccountThirdPartyAccountServicesManager.h"

#include "account/ZMAccountEventMessenger.h"
#include "account/ZMAccountLogger.h"
#include "engine/scene/World.h"
#include "framework/platform/ZMBaseRuntimePlatformHelper.h"

namespace ZM::Account {

using Manager = ZMAccountThirdPartyAccountServicesManager;

Manager& Manager::Instance() { return engine::World::Get().Part<Manager>(); }

void Manager::Initialize() {
  ZMAccountEventMessenger& messenger = ZMAccountEventMessenger::Instance();
  messenger.OnThirdPartyAccountServiceSelectedForAction.Add(this, [this](const std::string& id) { selectedId = id; });
  messenger.OnThirdPartyAccountServiceFlowCompleted.Add(this, [this] { selectedId.clear(); });
  messenger.OnThirdPartyAccountLoginSuccessful.Add(
      this, [this](const std::string& id, const std::string& loginData) { latestLoginData = {id, loginData}; });
  messenger.OnLoginOrSignupFlowCompleted.Add(this, [this] { latestLoginData = {}; });

  const std::string platform = Base::ZMBaseRuntimePlatformHelper::GetTargetPlatformString();
  if (platform == AccountServiceProviderId::Huawei) provider = std::make_unique<HuaweiAccountServiceProvider>();
  if (platform == AccountServiceProviderId::Xiaomi) provider = std::make_unique<XiaomiAccountServiceProvider>();
  if (!provider) return;
  ZMAccountLogger::Log("ZMAccountThirdPartyAccountServicesManager",
                       "Enabling third party login provider: " + provider->ProviderId());
  provider->Initialize();
}

std::vector<std::string> Manager::SupportedServiceProviderIds() const {
  return provider ? std::vector{provider->ProviderId()} : std::vector<std::string>();
}

ThirdPartyAccountServiceProvider* Manager::GetSupportedAccountServiceProvider(const std::string& providerId) const {
  return provider && provider->ProviderId() == providerId ? provider.get() : nullptr;
}

void Manager::LogOut(const std::vector<std::string>& providerIds) {
  latestLoginData = {};
  for (const std::string& id : providerIds) {
    if (auto* known = GetSupportedAccountServiceProvider(id)) known->LogOut();
  }
}

}  // namespace ZM::Account
