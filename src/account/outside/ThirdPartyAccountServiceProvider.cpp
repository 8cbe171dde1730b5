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

/// The backend wants the maker's JSON as the inside of a text.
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
void HuaweiAccountServiceProvider::SignIn() { Huawei().AccountSignIn(); }
void HuaweiAccountServiceProvider::CancelSignIn() { Huawei().AccountCancelSignIn(); }
void HuaweiAccountServiceProvider::LogOut() { Huawei().AccountSignOut(); }
void HuaweiAccountServiceProvider::RevokeAccountAccess() { Huawei().RevokeAccountAccess(); }

void XiaomiAccountServiceProvider::Initialize() {
  Xiaomi().OnAccountSignIn.Add(
      this, [this](const std::string& result, bool isSuccessful) { HandleOnAccountSignIn(result, isSuccessful); });
}
void XiaomiAccountServiceProvider::SignIn() { Xiaomi().AccountSignIn(); }

}  // namespace ZM::Account
