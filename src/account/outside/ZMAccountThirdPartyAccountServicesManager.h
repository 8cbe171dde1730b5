#pragma once

#include "account/outside/ThirdPartyAccountServiceProvider.h"

#include <memory>
#include <vector>

namespace ZM::Account {

/// The last sign-in with a phone maker's account. Both are empty if there is none.
struct ThirdPartyAccountServiceLoginData {
  std::string ProviderId, ProviderLoginData;
};

/// The phone makers whose accounts sign in here: that of the store which this build is for, if it has any. Also keeps
/// what one step leaves for the next about it.
class ZMAccountThirdPartyAccountServicesManager : public engine::Owner {
 public:
  static ZMAccountThirdPartyAccountServicesManager& Instance();
  void Initialize();

  std::vector<std::string> SupportedServiceProviderIds() const;
  /// Null for one that this build doesn't have.
  ThirdPartyAccountServiceProvider* GetSupportedAccountServiceProvider(const std::string& providerId) const;

  /// Picked for what is under way: signing in, linking or unlinking.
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
