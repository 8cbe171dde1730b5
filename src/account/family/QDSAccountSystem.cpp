#include "account/family/QDSAccountSystem.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountLogger.h"
#include "account/family/ZMAccountSystemManager.h"
#include "account/outside/ZMQDS.h"
#include "common/timing/Later.h"

namespace ZM::Account {
namespace {

constexpr const char* kTag = "QDSAccountSystem";
constexpr int kFetchMaskPhoneRequestMaxTime = 3;
constexpr double kFetchMaskPhoneRequestBaseTimeOut = 2, kOneClickLoginInitializationTimeOut = 2;  // real seconds

ZMQDS& Carrier() { return ZMQDS::Instance(); }

}  // namespace

bool QDSAccountSystem::IsUserLoggedIn() const { return Carrier().IsUserLoggedIn(); }
std::string QDSAccountSystem::GetAccountToken() const { return Carrier().GetToken(); }
bool QDSAccountSystem::SetAccountToken(const std::string& newToken) {
  return ZMAccountSystemManager::IsCarrierAsked() && !IsUserLoggedIn() && Carrier().SetToken(newToken);
}
void QDSAccountSystem::ClearAccountToken() {
  if (ZMAccountSystemManager::IsCarrierAsked()) Carrier().ClearToken();
}

void QDSAccountSystem::CheckOneClickLoginEligibility(engine::Callback<> onOneClickLoginEligibilityChecked) {
  if (IsUserLoggedIn()) {
    ZMAccountLogger::Log(kTag, "The user is logged in, and sent event onOneClickLoginEligibilityChecked directly");
    Carrier().IsAllowedToFetchOneClickLoginPhoneInfo = true;
    return onOneClickLoginEligibilityChecked();
  }
  eligibilityCallback = std::move(onOneClickLoginEligibilityChecked);
  fetchRequestTime = 0;
  const engine::Callback<> ask(this, &QDSAccountSystem::SendGetMaskPhoneInfoRequest);
  Carrier().OnOneClickLoginEligibilityChecked.RemoveAllOf(this);
  Carrier().OnOneClickLoginEligibilityChecked.Add(this, &QDSAccountSystem::HandleEligibilityChecked);
  if (Carrier().IsOneClickLoginInitialized) return ask();
  Carrier().OnOneClickLoginInitialized.Add(ask);
  waiting = Base::ZMBaseInvokeHelper::InvokeRealTime(ask, kOneClickLoginInitializationTimeOut);
}

void QDSAccountSystem::SendGetMaskPhoneInfoRequest() {
  Carrier().OnOneClickLoginInitialized.RemoveAllOf(this);
  waiting.Stop();
  Carrier().SendGetMaskPhoneInfoRequest();
}

void QDSAccountSystem::HandleEligibilityChecked() {
  ++fetchRequestTime;
  ZMAccountLogger::Log(kTag, fmt::format("ZMQDS_OnOneClickLoginEligibilityChecked time = {}", fetchRequestTime));
  const bool hasPhoneInfo = Carrier().HasOneClickLoginPhoneInfo();
  ReportOneClickLoginRequest(hasPhoneInfo, "Appstart");
  if (fetchRequestTime < kFetchMaskPhoneRequestMaxTime && !Carrier().IsOneClickLoginEligible) {
    waiting = Base::ZMBaseInvokeHelper::InvokeRealTime(Bind(this, [] { Carrier().SendGetMaskPhoneInfoRequest(); }),
                                                       fetchRequestTime * kFetchMaskPhoneRequestBaseTimeOut);
    return;
  }
  ZMAccountLogger::Log(kTag, fmt::format("ZMQDS_OnOneClickLoginEligibilityChecked time = {} | "
                                         "ZMQDS.Instance.IsOneClickLoginEligible={}",
                                         fetchRequestTime, Carrier().IsOneClickLoginEligible));
  ReportOneClickLoginResult(hasPhoneInfo, fetchRequestTime, "Appstart");
  Carrier().OnOneClickLoginEligibilityChecked.RemoveAllOf(this);
  ZMAccountLogger::Log(kTag, fmt::format("QDS IsOneClickLoginInitialized = {}", Carrier().IsOneClickLoginInitialized));
  std::exchange(eligibilityCallback, {})();
}

void QDSAccountSystem::ReportOneClickLoginRequest(bool hasPhoneInfo, const std::string& accessPoint) {
  ZMAccountAnalyticsHelper::LogAccountGetOneClickInfoQDSRequest(
      hasPhoneInfo, Carrier().FetchOneClickLoginPhoneInfoErrorCode, Carrier().FetchOneClickLoginPhoneInfoErrorMessage,
      accessPoint);
}

void QDSAccountSystem::ReportOneClickLoginResult(bool hasPhoneInfo, int times, const std::string& accessPoint) {
  ZMAccountAnalyticsHelper::LogAccountGetOneClickInfoResult(
      hasPhoneInfo, Carrier().FetchOneClickLoginPhoneInfoErrorCode, Carrier().FetchOneClickLoginPhoneInfoErrorMessage,
      times, accessPoint);
}

}  // namespace ZM::Account
