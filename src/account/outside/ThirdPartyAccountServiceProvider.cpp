#include "account/outside/ThirdPartyAccountServiceProvider.h"

#include "account/ZMAccountLogger.h"
#include "common/timing/Later.h"
#include "framework/proxies/ZMBaseHuaweiProxyManager.h"
#include "framework/proxies/ZMBaseXiaomiProxyManager.h"

#include <boost/algorithm/string/replace.hpp>

namespace ZM::Account {
namespace {

Base::IZMBaseHuaweiProxy& Huawei() { return Base::ZMBaseHuaweiProxyManager::Instance(); }
Base::IZMBaseXiaomiProxy& Xiaomi() { return Base::ZMBaseXiaomiProxyManager::Instance(); }

/// Calls are ignored until the maker's SDK is ready. The parent gets an error when the time is up.
template <class Proxy>
void Ask(Proxy& proxy, void (Proxy::*call)()) {
  if (proxy.IsReady()) (proxy.*call)();
}

/// The backend expects the maker's JSON as an escaped text.
std::string Escaped(std::string json) {
  boost::replace_all(json, "\"", "\\\"");
  boost::replace_all(json, "\\/", "/");
  return json;
}

}  // namespace

void ThirdPartyAccountServiceProvider::TryLogIn() {
  timeOut.Stop();
  const auto giveUp = [this] {
    ZMAccountLogger::Log(providerId, "OnLoginTimeOut");
    OnLoginComplete("");
    CancelSignIn();
  };
  timeOut = Base::ZMBaseInvokeHelper::InvokeRealTime(Bind(this, giveUp), LoginTimeOut);
  SignIn();
}

void ThirdPartyAccountServiceProvider::HandleOnAccountSignIn(const std::string& result, bool isSuccessful) {
  timeOut.Stop();
  ZMAccountLogger::Log(providerId, isSuccessful ? "Login success" : "Login failed");
  OnLoginComplete(isSuccessful ? Escaped(result) : "");
}

void HuaweiAccountServiceProvider::Initialize() {
  Huawei().OnAccountSignIn.Add(
      this, [this](const std::string& result, bool isSuccessful) { HandleOnAccountSignIn(result, isSuccessful); });
}
void HuaweiAccountServiceProvider::SignIn() { Ask(Huawei(), &Base::IZMBaseHuaweiProxy::AccountSignIn); }
void HuaweiAccountServiceProvider::CancelSignIn() { Ask(Huawei(), &Base::IZMBaseHuaweiProxy::AccountCancelSignIn); }
void HuaweiAccountServiceProvider::LogOut() { Ask(Huawei(), &Base::IZMBaseHuaweiProxy::AccountSignOut); }
void HuaweiAccountServiceProvider::RevokeAccountAccess() {
  Ask(Huawei(), &Base::IZMBaseHuaweiProxy::RevokeAccountAccess);
}

void XiaomiAccountServiceProvider::Initialize() {
  Xiaomi().OnAccountSignIn.Add(
      this, [this](const std::string& result, bool isSuccessful) { HandleOnAccountSignIn(result, isSuccessful); });
}
void XiaomiAccountServiceProvider::SignIn() { Ask(Xiaomi(), &Base::IZMBaseXiaomiProxy::AccountSignIn); }

}  // namespace ZM::Account
