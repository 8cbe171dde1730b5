#pragma once

#include "account/outside/ThirdPartyAccountServiceProvider.h"

#include <memory>
#include <vector>

namespace ZM::Account {

/// The last sign-in with a phone maker's account. Both are empty if there is none.
struct ThirdPartyAccountServiceLoginData {
  std::string ProviderId, ProviderLoginData;
};

/// The phone makers whose accounts can be used to sign in: at most one, the owner of the store for which this build is
/// made. Also keeps data that one step passes to the next.
class ZMAccountThirdPartyAccountServicesManager : public engine::Owner {
 public:
  static ZMAccountThirdPartyAccountServicesManager& Instance();
  void Initialize();

  std::vector<std::string> SupportedServiceProviderIds() const;
  /// Returns null for a maker that this build doesn't support.
  ThirdPartyAccountServiceProvider* GetSupportedAccountServiceProvider(const std::string& providerId) const;

  /// The maker that was selected for the current action: signing in, linking or unlinking.
  const std::string& SelectedThirdPartyAccountServiceId() const { return selectedId; }
  bool HasSelectedThirdPartyAccountServiceForAction() const { return !selectedId.empty(); }
  const ThirdPartyAccountServiceLoginData& LatestLoginData() const { return latestLoginData; }

  void LogOut(const std::vector<std::string>& providerIds);

 private:
  std::unique_ptr<ThirdPartyAccountServiceProvider> provider;
  std::string selectedId;
  ThirdPartyAccountServiceLoginData latestLoginData;
};

}  // namespace ZM::Account
