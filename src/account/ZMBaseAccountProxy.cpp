#include "account/ZMBaseAccountProxy.h"

namespace ZM::Account {

ZMBaseAccountProxy::ZMBaseAccountProxy() {
  manager.OnLoginComplete.Add(this, [this] {
    OnInitialUserDataReceived();
    OnUserLoginStateChanged(true);
  });
  manager.OnRegistrationComplete.Add(this, [this] {
    OnInitialUserDataReceived();
    OnUserLoginStateChanged(true);
  });
  manager.OnLogOut.Add(this, [this] { OnUserLoginStateChanged(false); });
}

std::string ZMBaseAccountProxy::GetUserAccountType() const {
  static constexpr const char* kNames[] = {"None", "Email", "PhoneNumber"};
  return kNames[GetUserAccountTypeInt()];
}

int ZMBaseAccountProxy::GetUserAccountTypeInt() const {
  if (!manager.Profile().email.empty()) return 1;
  return manager.Profile().phoneNumber.empty() ? 0 : 2;
}

}  // namespace ZM::Account
